/*
 * Finds the sport, region and league elements that match a page identifier, as computed values
 * that follow both the identifier and the tree. Each level searches only inside the one above it,
 * so a sport that is not found leaves the region and league undefined too. Callers await
 * initialRequests before they rely on the elements.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import {
  leagueElementNavigationEqualsTo,
  regionElementNavigationEqualsTo,
  sportElementEqualsTo,
} from '@/sportline/data/model/catalogIdentity'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import {
  useFullSportsListIsLoadedRef,
  useFullSportsListIsLoadingErrorOccurredRef,
} from '@/sportline/data/sports-tree/sportsTreeAccessors'
import { useSportsTreeStore } from '@/sportline/data/sports-tree/useSportsTreeStore'

/** The branch of the full sports tree that a page is about. An id holds over a url name. */
export function useSportlineTreeElementForPageIdentifier({
  pageIdentifier,
}: {
  pageIdentifier: OptionalSource<SportEventsPageIdentifier>
}) {
  const tree = useSportsTreeStore()

  const sportElement = computed(() =>
    tree.fullSportsList?.find(sportElementEqualsTo(toValue(pageIdentifier)?.sportFamily)),
  )
  // An id that matches nothing does not end the search, as the url name is tried next. If the id
  // fits one region and the name another, the id's region is taken.
  const regionElement = computed(() => {
    const { regionId, regionUrlName } = toValue(pageIdentifier) ?? {}
    const regions = sportElement.value?.regions ?? []
    return (
      regions.find(regionElementNavigationEqualsTo(regionId)) ??
      regions.find(regionElementNavigationEqualsTo(regionUrlName))
    )
  })
  // A known league id is not enough by itself: without a region element the list is empty and no
  // league is found.
  const leagueElement = computed(() => {
    const { leagueId, leagueUrlName } = toValue(pageIdentifier) ?? {}
    const leagues = regionElement.value?.leagues ?? []
    return (
      leagues.find(leagueElementNavigationEqualsTo(leagueId)) ??
      leagues.find(leagueElementNavigationEqualsTo(leagueUrlName))
    )
  })

  async function initialRequests(): Promise<void> {
    // A loaded tree is used as it is, without a new request. A failed reload rejects to the
    // caller, which has to handle it.
    if (!tree.isLoaded) await tree.reloadFullSportsList({ silent: true, invalidateAfterInterval: 0 })
  }

  return {
    sportElement,
    regionElement,
    leagueElement,
    isLoaded: useFullSportsListIsLoadedRef(),
    isLoadingErrorOccurred: useFullSportsListIsLoadingErrorOccurredRef(),
    initialRequests,
  }
}
