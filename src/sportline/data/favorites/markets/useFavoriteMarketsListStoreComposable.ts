/*
 * Holds the market type states that the server has confirmed for a logged-in customer, and sends
 * additions and removals. A write first makes sure that the list is loaded, then asks the server,
 * and touches the states after acceptance. Loads and accepted writes share one change log, so that
 * a load under way during a write does not undo it. The owner has to clear the states at logout,
 * which makes the next write load afresh.
 */
import { ref } from 'vue'
import { isNumber } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { logger } from '@/kernel/logging/logger'
import { safeParseInt } from '@/kernel/values/numbers'
import { useCustomerAnswerGuard } from '@/sportline/data/favorites/useCustomerAnswerGuard'
import {
  addFavoriteMarketRequest,
  getFavoriteMarketIdsRequest,
  removeFavoriteMarketRequest,
} from '@/sportline/data/queries/customerEventRequests'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { type FavoriteMarketToggle, useFavoriteMarketStates } from './favoriteMarketStates'

/** The market types that the server lists for the customer. An entry changes only once the server has accepted. */
export function useFavoriteMarketsListStoreComposable() {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const currentIds = useCustomerAnswerGuard()
  const changes = createChangeLog()
  const { states, setFavoriteMarketState, updateFavoriteMarketIdsState } = useFavoriteMarketStates()
  const isStateReady = ref(false)

  function isGuest(operation: string): boolean {
    if (!isLoggedIn.value) logger.info(`FavoriteMarketsListStore [${operation}]: User is not logged in`)
    return !isLoggedIn.value
  }

  async function loadIds(silent?: boolean): Promise<void> {
    const answer = await currentIds(getFavoriteMarketIdsRequest({ silent }))
    // An answer dropped for a logout or a newer answer leaves both the states and the readiness as
    // they were.
    if (!answer) return
    updateFavoriteMarketIdsState(keepReadable(answer.favoriteMarkets, isNumber))
    isStateReady.value = true
  }

  async function fetchFavoriteMarketIds({ silent }: SilentInput = { silent: true }): Promise<void> {
    if (!isGuest('fetchFavoriteMarketIds')) await changes.keepThrough(loadIds(silent))
  }

  /** False for a guest, and when the customer logged out during the load. */
  async function ensureLoaded(operation: string): Promise<boolean> {
    if (isGuest(operation)) return false
    // By the time of the answer the next customer's list may be ready.
    if (!isStateReady.value && !(await unlessLoggedOut(fetchFavoriteMarketIds({ silent: false }).then(() => true)))) {
      return false
    }
    // Read again after the wait, since a load whose answer was dropped resolves without making the
    // list ready.
    return isStateReady.value
  }

  async function save(marketTypeId: number, state: boolean): Promise<void> {
    const send = state ? addFavoriteMarketRequest : removeFavoriteMarketRequest
    // Mapped to `true` so that success differs from the `undefined` of a logout. A refusal
    // rejects, skips the change and reaches the caller.
    const isSaved = await unlessLoggedOut(send({ marketTypeId }).then(() => true))
    if (isSaved) changes.change(() => setFavoriteMarketState(marketTypeId, state))
  }

  async function toggleState({ marketTypeId, state }: FavoriteMarketToggle): Promise<void> {
    const id = safeParseInt(marketTypeId)
    // An id that parses to nothing usable, such as 'abc' or '0', sends no request.
    if ((await ensureLoaded('toggleState')) && id) await save(id, state)
  }

  /** A type that the server refuses is left out, without a report. */
  async function bulkAddFavorites(marketTypeIds: readonly string[]): Promise<void> {
    if (!(await ensureLoaded('bulkAddFavorites'))) return
    // Unusable ids fall out first, then those already starred: with 5 and 6 on the server, '5' and
    // '17' leave just 17 to send. This needs the loaded list.
    const ids = marketTypeIds.flatMap((id) => safeParseInt(id) || []).filter((id) => !states.value[id])
    await Promise.allSettled(ids.map((id) => save(id, true)))
  }

  function clearFavoriteStates(): void {
    changes.forget()
    updateFavoriteMarketIdsState([])
    // Without this reset the next customer's first write would skip the load and work from an
    // empty list.
    isStateReady.value = false
  }

  return { favoriteMarketStates: states, fetchFavoriteMarketIds, toggleState, bulkAddFavorites, clearFavoriteStates }
}
