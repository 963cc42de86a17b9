/*
 * Loads the favourite ids and events and keeps both fresh by polling. A run of the ids first sends
 * the stars that a guest has left and then reads the list, while a run of the events asks with the
 * version tag of the held answer. The loads write into `held`, and a change of the held ids is
 * passed on to the updates. An answer that comes back empty from its guard is not stored.
 */
import { watch } from 'vue'
import { ApiConnectionError, ApiRequestAbortedError, ApiServiceUnavailableError } from '@/api/errors/transportErrors'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isNumber } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useCustomerAnswerGuard } from '@/sportline/data/favorites/useCustomerAnswerGuard'
import { useFavoritesUpdates, useUncachedLogin } from '@/sportline/data/favorites/useFavoritesUpdates'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useFavoriteEventsSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useSyncSportline } from '@/sportline/data/polling/useSyncSportline'
import { addFavoriteEventsRequest, getFavoritesEventsIdsRequest } from '@/sportline/data/queries/customerRequests'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { CustomerBasedLiveMatchesApiErrorCode } from './CustomerBasedLiveMatchesApiErrorCode'
import type { HeldFavoriteEvents, PendingFavoriteEvents } from './favoriteEventsState'

/** False for a failure in which the server has not judged the request. */
function isRefusal(error: unknown): boolean {
  // An error of a kind not listed counts as a refusal. A lost connection thus keeps the waiting
  // stars, while a full list of favourites lets them go.
  return ![ApiConnectionError, ApiServiceUnavailableError, ApiRequestAbortedError].some((kind) => error instanceof kind)
}

function logPendingFailure(caught: unknown): void {
  const error = toAbstractError(caught)
  if (CustomerBasedLiveMatchesApiErrorCode.LIMIT_EXCEEDED.equals(error.code)) {
    // A full list is an expected answer, so it is logged as a warning and not as an error.
    logger.warn('doCustomerLiveMatchesAdd limit exceeded', error)
  } else {
    logger.error(error)
  }
}

/** The loads of the favourite events and their poll. */
export function useFavoriteEventsBackgroundUpdatesStoreComposable(
  held: HeldFavoriteEvents,
  pending: PendingFavoriteEvents,
) {
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()
  const { isLoggedIn } = useIsLoggedIn()
  const getLogin = useUncachedLogin()
  const unlessLoggedOut = useUnlessLoggedOut()
  const currentIds = useCustomerAnswerGuard()
  const currentEvents = useCustomerAnswerGuard()
  const { timeout: period } = useFavoriteEventsSportlineUpdateTimeout()

  /** Tells whether a customer's ids were loaded. */
  async function fetchFavoriteEventsIdsList(silent?: boolean): Promise<boolean> {
    // A guest gets an empty list instead of null, so the ids count as loaded without a request.
    if (!isLoggedIn.value) {
      held.setFavoritesIdsList([])
      return false
    }
    const answer = await currentIds(getFavoritesEventsIdsRequest({ silent }))
    // Sorting gives equal ids the same order whatever order the server used, so
    // `setFavoritesIdsList` can keep the held array. The order is that of strings: 10 comes before
    // 9.
    if (answer) held.setFavoritesIdsList(keepReadable(answer.ids, isNumber).map(String).sort())
    return !!answer
  }

  // The fixed `true` lets the caller tell a finished save from the falsy result that it takes for
  // a logout.
  async function savePendingIds(silent?: boolean): Promise<true> {
    const eventIds = pending.pendingToFavoritesList.value.map((id) => Number.parseInt(id, 10))
    await addFavoriteEventsRequest({ eventIds }, { silent })
    // The ids are read after the stars are added, so that the list includes them before the
    // waiting ones are cleared.
    await fetchFavoriteEventsIdsList(silent)
    return true
  }

  async function synchronizeIds({ silent }: SilentInput): Promise<boolean> {
    if (!isLoggedIn.value || pending.pendingToFavoritesList.value.length === 0) {
      return fetchFavoriteEventsIdsList(silent)
    }
    try {
      // Returns ahead of the clearing below, as the waiting list is not this run's to touch after
      // a logout.
      if (!(await unlessLoggedOut(savePendingIds(silent)))) return false
    } catch (error) {
      logPendingFailure(error)
      // Adding an event twice does no harm, so the stars can wait for the next run.
      if (!isRefusal(error)) return false
    }
    // Reached after a success and after a refusal alike. Refused stars are dropped too, or each
    // later run would send them again.
    pending.clearPendingToFavoritesList()
    return true
  }

  async function loadEvents({ silent }: SilentInput): Promise<boolean> {
    if (!isLoggedIn.value) return false
    const vTag = held.rawFavoriteEventsResponse.value?.vtag
    const answer = await currentEvents(api.loadFavoriteEvents({ login: getLogin(), vTag, silent }))
    // With no answer to store, the held events stay as they are.
    if (!answer) return false
    held.setRawFavoriteEventsResponse(answer)
    // Passes on the merged response from the store and not the raw answer, so the broadcast data
    // is updated from the records that the store holds.
    broadcast.updateDataInStorageByResponse({ response: held.rawFavoriteEventsResponse.value })
    return true
  }

  const updates = useFavoritesUpdates({
    idsAction: 'favoriteEventsIds',
    eventsAction: 'favoriteEvents',
    actions: { favoriteEventsIds: synchronizeIds, favoriteEvents: loadEvents },
    period,
    // A function, so that the events are read at the time of the call and not once at setup.
    getEvents: () => held.rawFavoriteEventsResponse.value?.events,
  })
  useSyncSportline((silent) => updates.runWanted({ silent }), period)
  // Runs only when the array itself is replaced, which `setFavoritesIdsList` avoids for equal ids.
  watch(held.favoritesIdsList, updates.onIdsChanged)

  return { fetchFavoriteEventsIdsList, ...updates.switches }
}
