/*
 * Merges the stores of favourite events and favourite leagues into one service for the screens.
 * The central list is a computed: it combines the raw responses of both stores and builds the
 * sport tree from them, so it follows each new answer or change of settings. Requests, background
 * switches and toggles are passed on to the stores, which own the state. The optimistic ids come
 * straight from the stores and may run ahead of the built list.
 */
import { computed } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { SportElement } from '@/sportline/data/model/elements'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { CustomerBasedIdsBackgroundUpdateKey } from './CustomerBasedIdsBackgroundUpdateKey'
import { useFavoritesEventsStore } from './events/useFavoritesEventsStore'
import { useCustomerLeaguesStore } from './leagues/useCustomerLeaguesStore'

function createCustomerFavoritesService() {
  const events = useFavoritesEventsStore()
  const leagues = useCustomerLeaguesStore()
  const parseSettings = useParseSportlineSettingsRef()
  const { isLoggedIn } = useIsLoggedIn()

  /** The single favourites, then the favourite leagues. An event that is in both stands once, under its league. */
  const fullCustomerSportEventsList = computed<readonly SportElement[] | null>((previous) => {
    const { rawFavoriteEventsResponse: ofEvents, favoritesIdsList } = events
    const ofLeagues = leagues.rawFavoriteLeaguesEventsResponse
    // `null` means that something is still missing or nobody is logged in. A customer without
    // favourites gets a built, empty list instead.
    if (!isLoggedIn.value || !ofEvents || !favoritesIdsList || !ofLeagues) return null

    // Taken from the leagues' events, so a favourite league that has no events at the moment hides
    // no single event.
    const leagueIds = new Set(ofLeagues.events.map(({ league }) => league.id))
    // Say events 1 (league 10) and 2 (league 20) are starred, and the leagues' response covers
    // league 10: only 2 stays here, as 1 comes with its league. The check against the ids drops an
    // event whose star went after the response came. Those ids are strings, hence the conversion.
    const singles = ofEvents.events.filter(
      ({ id, league }) => !leagueIds.has(league.id) && favoritesIdsList.includes(String(id)),
    )
    // Everything besides the events is taken from the leagues' response.
    const response = { ...ofLeagues, events: [...singles, ...ofLeagues.events] }
    return new SportlineFactory(response, parseSettings.value).build(previous)
  })

  async function initialRequests(): Promise<void> {
    // Both start together. The promise rejects with the first failure, while the other request
    // runs on.
    await Promise.all([events.fetchFavoriteEventsIdsList(), leagues.initialRequests()])
  }

  /** For a screen that shows stars. */
  function setIsBackgroundIdsUpdateAvailable(key: CustomerBasedIdsBackgroundUpdateKey, isEnabled: boolean): void {
    events.setIsBackgroundIdsUpdateAvailable({ [key]: isEnabled })
    leagues.setIsBackgroundIdsUpdateAvailable({ [key]: isEnabled })
  }

  /** For a screen that lists the favourites themselves. */
  function setFavoriteEventsBackgroundUpdateEnabled(isEnabled: boolean): void {
    events.setIsEventsBackgroundUpdateAvailable(isEnabled)
    leagues.setIsEventsBackgroundUpdateAvailable(isEnabled)
  }

  return {
    fullCustomerSportEventsList,
    pendingToFavoriteLeaguesList: computed(() => leagues.pendingToFavoriteLeaguesList),
    customerOptimisticFavoriteSportEventsIds: computed(() => events.optimisticFavoritesSportEventsIdsList),
    customerOptimisticFavoriteLeaguesIds: computed(() => leagues.optimisticCustomerLeaguesIds),
    hasFavoritesOptimistic: computed(
      () => events.optimisticFavoritesSportEventsIdsList.length > 0 || leagues.optimisticCustomerLeaguesIds.length > 0,
    ),
    isFavoritesIdsLoaded: computed(() => events.favoritesIdsList !== null && leagues.customerLeaguesIds !== null),
    /** A failed load of the leagues' events counts as an end to the waiting. */
    isFavoritesLoaded: computed(
      () =>
        events.isFavoritesEventsListLoaded && (!isLoggedIn.value || leagues.rawFavoriteLeaguesEventsResponse !== null),
    ),
    initialRequests,
    changeFavoriteLeagueState: leagues.toggleCustomerLeague,
    toggleCustomerSportEvent: events.toggleCustomerSportEvent,
    setIsBackgroundIdsUpdateAvailable,
    setFavoriteEventsBackgroundUpdateEnabled,
  }
}

/**
 * Defined once at module level, so that all callers ask for the same instance.
 */
const serviceKey = defineScoped('sportline/customer-favorites-service', createCustomerFavoritesService)

/** Favourite events and leagues as one. There is one for the application, so every row of a list may ask for it. */
export function useCustomerFavoritesService() {
  return useScoped(serviceKey)
}
