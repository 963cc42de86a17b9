/*
 * Derives a page's favourites from the shared favourites service and filters them by a selected
 * sport and region. The page's own `prepareEventsList` narrows the list first, then the two
 * selections apply to the result. The selections belong to each call of the composable, while the
 * favourites and their loading state are shared. `onInit` has to be called for selections to be
 * dropped when their sport or region leaves the list.
 */
import { computed, type Ref, ref, watch } from 'vue'
import type { SportElement } from '@/sportline/data/model/elements'
import { isSportFamiliesIncludes, sportElementEqualsTo } from '@/sportline/data/model/catalogIdentity'
import { filterSportListRegions } from '@/sportline/data/model/treeTransforms'
import type { CustomerBasedIdsBackgroundUpdateKey } from './CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerFavoritesService } from './useCustomerFavoritesService'

interface SportlineFavoritesOptions {
  backgroundFavoritesId: CustomerBasedIdsBackgroundUpdateKey
  /** Narrows the customer's favourites to those that the page is about. */
  prepareEventsList: (sports: readonly SportElement[]) => readonly SportElement[]
}

/** The favourites tab of a page's store, with its own choice of a sport and a region. */
export function useSportlineFavoritesStoreComposable(options: SportlineFavoritesOptions) {
  const { backgroundFavoritesId, prepareEventsList } = options
  const service = useCustomerFavoritesService()

  const sportFamily = ref<string | null>(null)
  const regionFamily = ref<string | null>(null)

  // A list that has not loaded looks like an empty one here. `isLoaded` tells them apart.
  const fullList = computed(() => prepareEventsList(service.fullCustomerSportEventsList.value ?? []))

  const favoriteEventsListForDisplay = computed((): readonly SportElement[] => {
    // The region filter below works on this result, so with both selections set a region has to
    // lie within the chosen sport.
    const sports = sportFamily.value ? fullList.value.filter(sportElementEqualsTo(sportFamily.value)) : fullList.value
    return regionFamily.value
      ? filterSportListRegions(sports, ({ region }) => region.regionFamily === regionFamily.value)
      : sports
  })

  /** Only a change of the list drops a selection: one made ahead of the list waits for it. */
  function dropWhenGone(selection: Ref<string | null>, getFamilies: () => string[], has: (family: string) => boolean) {
    // Joined into a string, so that a rebuilt list with the same families in the same order does
    // not trigger the check. New events in a known sport therefore leave the selection alone.
    watch(
      () => getFamilies().join(','),
      () => {
        if (selection.value && !has(selection.value)) selection.value = null
      },
      { immediate: true },
    )
  }

  function onInit(): void {
    const getSports = () => fullList.value.map(({ sport }) => sport)
    // Collected across all sports, not just the selected one: a region stays selected as long as
    // some sport in the full list still has it.
    const getRegionFamilies = () =>
      fullList.value.flatMap(({ regions }) => regions.map(({ region }) => region.regionFamily))

    dropWhenGone(
      sportFamily,
      () => getSports().map(({ family }) => family),
      (family) => isSportFamiliesIncludes(getSports(), family),
    )
    dropWhenGone(regionFamily, getRegionFamilies, (family) => getRegionFamilies().includes(family))
  }

  return {
    favoriteEventsFullList: fullList,
    favoriteEventsListForDisplay,
    favoriteSelectedSportFamily: sportFamily,
    favoriteSelectedRegionFamily: regionFamily,
    isLoaded: service.isFavoritesLoaded,
    setFavoriteSelectedSportFamily: (family?: string | null) => void (sportFamily.value = family ?? null),
    setFavoriteSelectedRegionFamily: (family?: string | null) => void (regionFamily.value = family ?? null),
    // An empty list gives `null`, which means no filter by sport.
    selectFirstAvailableFavoriteSportFamily: () => void (sportFamily.value = fullList.value[0]?.sport.family ?? null),
    initialRequests: service.initialRequests,
    setBackgroundUpdateEnabled: (isEnabled: boolean) =>
      service.setIsBackgroundIdsUpdateAvailable(backgroundFavoritesId, isEnabled),
    onInit,
  }
}
