import { watch } from 'vue'
import { isArray, isNumber } from '@/kernel/guards/guards'
import { keepReadable, optional, recordOf } from '@/kernel/guards/readAnswer'
import { arrayEquals } from '@/kernel/values/equality'
import { reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import type { IdList } from '@/sportline/data/favorites/optimisticIds'
import { useCustomerAnswerGuard } from '@/sportline/data/favorites/useCustomerAnswerGuard'
import { type RunOptions, useFavoritesUpdates, useUncachedLogin } from '@/sportline/data/favorites/useFavoritesUpdates'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useFavoriteLeaguesSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useSyncSportline } from '@/sportline/data/polling/useSyncSportline'
import { getFavoritesLeaguesIdsRequest, toggleFavoriteLeagueRequest } from '@/sportline/data/queries/customerRequests'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { HeldFavoriteLeagues, PendingFavoriteLeagues } from './favoriteLeaguesState'

const hasLeagueList = recordOf({ leagues: optional(isArray) })

/** The loads of the favourite leagues and their poll, which also sends what was starred before the login. */
export function useFavoriteLeaguesBackgroundUpdates(
  { customerLeaguesIds, rawFavoriteLeaguesEventsResponse: response }: HeldFavoriteLeagues,
  pending: PendingFavoriteLeagues,
) {
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()
  const { isLoggedIn } = useIsLoggedIn()
  const getLogin = useUncachedLogin()
  const currentIds = useCustomerAnswerGuard()
  const currentEvents = useCustomerAnswerGuard()
  const { timeout: period } = useFavoriteLeaguesSportlineUpdateTimeout()

  async function loadIds({ silent }: SilentInput): Promise<boolean> {
    if (!isLoggedIn.value) {
      customerLeaguesIds.value = []
      return false
    }
    const answer = await currentIds(getFavoritesLeaguesIdsRequest({ dateFrom: null, dateTo: null }, { silent }))
    if (!answer) return false
    // Unreadable ids count as not loaded: taken for "none", they would let a toggle remove what it was meant to add.
    const { myLeagues } = answer
    if (myLeagues !== null && !hasLeagueList(myLeagues)) return false
    const ids = keepReadable(myLeagues?.leagues, { leaguesId: isNumber }).map(({ leaguesId }) => String(leaguesId))
    customerLeaguesIds.value = reuseUnchanged<IdList>(customerLeaguesIds.value, ids)
    return true
  }

  async function loadEvents({ silent }: SilentInput): Promise<boolean> {
    if (!isLoggedIn.value) {
      response.value = null
      return false
    }
    try {
      const vTag = response.value ? response.value.vtag : undefined
      const answer = await currentEvents(api.loadFavoriteLeaguesEvents({ login: getLogin(), vTag, silent }))
      if (!answer) return false
      response.value = reuseEventsResponse(response.value || null, answer)
    } catch (error) {
      response.value = false
      throw error
    }
    broadcast.updateDataInStorageByResponse({ response: response.value })
    return true
  }

  const updates = useFavoritesUpdates({
    idsAction: 'favoriteLeaguesIds',
    eventsAction: 'favoriteLeaguesEvents',
    actions: { favoriteLeaguesIds: loadIds, favoriteLeaguesEvents: loadEvents },
    period,
    getEvents: () => (response.value ? response.value.events : []),
  })

  async function sendPendingLeagues(): Promise<boolean> {
    // Without fresh ids there is no telling what a toggle would do.
    if (!(await loadIds({ silent: true }))) return false
    const toggles = pending.setupPendingLeagues().map((league) => toggleFavoriteLeagueRequest(league, { silent: true }))
    // A failure must not end the sending while other toggles are still on their way.
    await Promise.allSettled(toggles)
    await Promise.all(toggles)
    return true
  }

  let sending: Promise<boolean> | undefined

  /** One sending at a time: a league that is sent twice is added and removed again. */
  function tryToAddPendingLeagues(): Promise<boolean> {
    return (sending ??= sendPendingLeagues().finally(() => (sending = undefined)))
  }

  async function poll(silent?: boolean): Promise<void> {
    const leagues = pending.pendingToFavoriteLeaguesList
    if (leagues.value.length === 0) return updates.runWanted({ silent })

    const isEventsPolled = updates.isEventsPolled()
    // Also after a failure: one league that cannot be saved must not freeze the odds of all the others.
    const isSent = await tryToAddPendingLeagues().finally(
      () => isEventsPolled && updates.run('favoriteLeaguesEvents', { silent }),
    )
    // The ids were loaded before the toggles went out, so it is the next tick that confirms those.
    if (isSent && leagues.value.every(({ leagueId }) => pending.isListed(leagueId))) pending.clearPendingLeagues()
  }

  useSyncSportline(poll, period)
  watch(customerLeaguesIds, (ids, before) => {
    if (!arrayEquals(before ?? [], ids ?? [])) updates.onIdsChanged()
  })

  return {
    switches: updates.switches,
    synchronizeLeaguesIds: (options?: RunOptions) => updates.run('favoriteLeaguesIds', options),
    whenPendingSendingEnds: () => Promise.allSettled([sending]),
  }
}
