/*
 * Loads the cashback campaign and works out where its current round stands. getCashback drops
 * answers that a later load or a logout has made stale, then hands the rest to hold, which stores
 * the campaign first and compares its dates with the server's clock after that. The round is a
 * snapshot taken at that moment, while the dates are computed from the campaign. A login clears
 * the state for the next customer.
 */
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { getCashback as requestCashback } from '@/api/operations/bonuses/cashback'
import type { CashbackResult } from '@/api/types/bonuses/cashback'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { DateTime } from '@/kernel/time/DateTime'
import { ServerDate } from '@/kernel/time/ServerDate'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

const NO_ROUND = { isBeforeStart: false, isRunning: false, isSuspended: false, countsDownTo: 0 }

/** The campaign as it was last loaded. The flags of its round do not follow the clock: screens load it again. */
export function useCashbackCampaign() {
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()

  const cashback = shallowRef<CashbackResult>({})
  const round = shallowRef(NO_ROUND)
  /** A campaign has been loaded since a screen last switched this off. */
  const isCashbackActive = ref(false)

  const actualRoundStartDate = computed(() => cashback.value.cashback?.actualRoundStartDate ?? '')
  const actualRoundEndDate = computed(() => cashback.value.cashback?.actualRoundEndDate ?? '')
  // Not numbers for a missing date, so that every comparison with them is false.
  const timestampStartDate = computed(() => DateTime.toTimestamp(actualRoundStartDate.value))
  const timestampEndDate = computed(() => DateTime.toTimestamp(actualRoundEndDate.value))
  const isRunning = computed(() => round.value.isRunning)

  function hold(answer: CashbackResult | null) {
    // An answer that is not an object is logged and then treated as an empty campaign.
    if (!isRecord(answer)) logger.error(`Unexpected type: cashback is not object=${Json.stringify(answer)}`)
    cashback.value = isRecord(answer) ? answer : {}
    if (Object.keys(cashback.value).length === 0) return

    // The dates are computed from cashback, so they are read only after it has been assigned
    // above.
    const [now, start, end] = [ServerDate.now(), timestampStartDate.value, timestampEndDate.value]
    // The start belongs to the round and the end does not. For a round from 100 to 200, a load at
    // 100 is running and counts down to 200, while one at 200 is not running and countsDownTo is
    // the start again.
    const isWithin = now >= start && now < end
    isCashbackActive.value = true
    round.value = {
      isBeforeStart: now < start,
      isRunning: isWithin,
      isSuspended: cashback.value.cashback?.suspended ?? false,
      countsDownTo: isWithin ? end : start,
    }
  }

  async function getCashback(silent = false) {
    if (!isLoggedIn.value) return
    try {
      const answer = await unlessLoggedOut(unlessOvertaken(requestCashback(useGraphqlClient(), {}, { silent })))
      // undefined means that a guard has dropped the answer. null is a real answer and goes on to
      // hold.
      if (answer !== undefined) hold(answer)
    } catch (error) {
      // Technical failures are logged and a missing campaign is passed over, both without touching
      // what was loaded. Other errors reach the caller.
      const { code } = toAbstractError(error)
      if (code.equals(ApiErrorCode.API_TECH)) logger.error('Failed to load the cashback', error)
      else if (!code.equals('NO_CAMPAIGN')) throw error
    }
  }

  onLogin(() => {
    cashback.value = {}
    round.value = NO_ROUND
    isCashbackActive.value = false
  })

  return {
    cashback,
    isCashbackActive,
    actualRoundStartDate,
    actualRoundEndDate,
    timestampStartDate,
    timestampEndDate,
    isCashbackRoundActiveNow: isRunning,
    isCurrentCashback: isRunning,
    isCashbackBeforeStart: computed(() => round.value.isBeforeStart),
    isCashbackSuspended: computed(() => round.value.isSuspended),
    cashbackCounterTimestamp: computed(() => round.value.countsDownTo),
    getCashback,
    // Replaces the campaign only: the dates follow it, but the round stays as the last load left
    // it.
    setCashback: (value: CashbackResult) => void (cashback.value = value),
    setCashbackActive: (value: boolean) => void (isCashbackActive.value = value),
  }
}
