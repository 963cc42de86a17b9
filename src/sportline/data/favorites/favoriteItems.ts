/*
 * Gives components reactive answers about the favourite star: whether an event or league is
 * starred, whether an event may be starred, and what a tap does. The ids come from the favourites
 * service as optimistic lists, so an answer can change before the server confirms it. A tap reads
 * the current answer, asks the service for the opposite state and sends a guest on to the login
 * page.
 */
import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { IdList } from './optimisticIds'
import { useCustomerFavoritesService } from './useCustomerFavoritesService'

/**
 * A missing or empty id gives false, so a star can be set up before its event or league is known.
 */
function useIsAmong(ids: Readonly<Ref<IdList>>, source: OptionalSource<string>) {
  return computed(() => {
    const id = toValue(source)
    return !!id && ids.value.includes(id)
  })
}

export function useIsFavoriteEvent(eventId: OptionalSource<string>) {
  return useIsAmong(useCustomerFavoritesService().customerOptimisticFavoriteSportEventsIds, eventId)
}

export function useIsFavoriteLeague(leagueId: OptionalSource<string>) {
  return useIsAmong(useCustomerFavoritesService().customerOptimisticFavoriteLeaguesIds, leagueId)
}

export function useFavoriteLeagueData() {
  const { isLoggedIn } = useIsLoggedIn()
  const { pendingToFavoriteLeaguesList, changeFavoriteLeagueState } = useCustomerFavoritesService()
  return {
    isOnlyAddToPendingFavoriteLeagues: computed(() => !isLoggedIn.value),
    pendingToFavoriteLeaguesList,
    changeFavoriteLeagueState,
  }
}

interface EventTypeSource {
  sportlineEventType: OptionalSource<SportlineType>
}

/** A live event can always be starred, a prematch one where the site allows it. */
export function useCanFavoriteSportlineEvent({ sportlineEventType }: EventTypeSource) {
  const settings = useSportlineSettingsStore()
  return computed(() => {
    const type = toValue(sportlineEventType)
    // A prematch event gives true only with the setting on, a live one regardless of it, and an
    // unknown type false.
    return !!type && (type === SportlineType.Live || settings.isPrematchFavoriteEnabled)
  })
}

export function createIsFavoritesTabAvailableRef(
  gate: MaybeRefOrGetter<boolean>,
  condition: MaybeRefOrGetter<boolean>,
) {
  return computed(() => toValue(gate) && toValue(condition))
}

/** The star of one event. A guest's tap is remembered, and leads to the login page. */
export function useFavoriteSportEventData(
  event: EventTypeSource & { sportlineEventId: OptionalSource<string> },
  { beforeToggle }: { beforeToggle?: (willBeFavorite: boolean) => void } = {},
) {
  const { isLoggedIn } = useIsLoggedIn()
  const { toggleCustomerSportEvent } = useCustomerFavoritesService()
  const isFavorite = useIsFavoriteEvent(event.sportlineEventId)

  async function emitChangeFavoriteState(): Promise<void> {
    const id = toValue(event.sportlineEventId)
    if (!id) return
    // Read before the toggle, because the optimistic list changes with the tap and would then give
    // the opposite answer.
    const state = !isFavorite.value
    beforeToggle?.(state)
    await toggleCustomerSportEvent({ id, state })
    // Comes after the toggle, so the guest's star is already stored when the page changes. If the
    // toggle throws, there is no navigation.
    if (!isLoggedIn.value) await useAppRouter().push({ name: RouteName.LOGIN })
  }

  return { isFavorite, canFavorite: useCanFavoriteSportlineEvent(event), emitChangeFavoriteState }
}
