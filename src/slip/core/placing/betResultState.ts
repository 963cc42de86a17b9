import { computed, ref, shallowRef } from 'vue'
import { BetErrorCode } from '@/api/enums/bets'
import type { BetResult } from '@/api/types/bets/placeBet'
import type { SlipEntry } from '@/api/types/bets/slip'
import { useDepositReturn } from '@/slip/core/deposit/useDepositReturn'
import { hasErrorCode } from '@/slip/core/results/betResults'
import type { PlacedTerms } from '@/slip/core/results/placedTerms'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { BetSlipResultState, LeaveSlipResultChoice } from './resultEnums'

export type BetResultState = ReturnType<typeof createBetResultState>

/** What the screens show of a placement, and the ways out of it that keep the slip as it is. */
export function createBetResultState() {
  const slip = useSlipInfoStore()

  const resultState = ref(BetSlipResultState.INITIAL)
  const placeBetErrorText = ref('')
  /** The bets that the server has refused, with its codes for why. */
  const refusals = shallowRef<readonly BetResult[]>([])
  const isRefusedFor = (code: BetErrorCode) => refusals.value.some((refusal) => hasErrorCode(refusal, code))
  const isTotalHandicapReplacedInResult = ref(false)
  const totalEntriesInSlip = ref(0)
  const totalBetsAccepted = ref(0)
  /** The ids of the entries that were sent and not accepted. */
  const slipUnsettledSingles = shallowRef<readonly string[] | null>(null)
  /** Why some of several singles are no bets, beside their names. */
  const missingBets = shallowRef<readonly { label: string; value: string }[]>([])
  const leaveBetResultChoice = ref(LeaveSlipResultChoice.CLEAR_ALL)
  /** Set when exactly one bet was accepted. */
  const lastBetId = ref<number | null>(null)
  const placedTerms = shallowRef<PlacedTerms | null>(null)
  /** The odds that the customer had agreed to, when the bet was accepted at others. */
  const otherOdds = shallowRef<{ agreed: string; odds: string } | null>(null)
  /** The bet was accepted at another tax than the slip showed. */
  const isTaxOther = ref(false)
  /** Set when several were. */
  const lastPlacedSingleEntries = shallowRef<readonly SlipEntry[]>([])
  /** The slip went out under this stamp before, perhaps on other terms. The server's result may be of that attempt. */
  const mayBeEarlierAttempt = ref(false)
  /** The customer has pressed before, on the same terms and without a verdict. All these presses make one bet. */
  const isSameBetAgain = ref(false)
  /** The error says nothing of the bet, which may stand. */
  const isUnanswered = ref(false)
  const depositReturn = useDepositReturn({
    totalEntriesInSlip,
    totalBetsAccepted,
    placeBetErrorText,
    markPlaceBetError,
  })

  function resetPlacedBetsCounters() {
    totalEntriesInSlip.value = 0
    totalBetsAccepted.value = 0
  }

  function resumeUpdates() {
    if (slip.slipEventsCount > 0) slip.enableUpdates()
  }

  /** With the stamp kept, the next press repeats this placement instead of making another. */
  function markPlaceBetError({ keepsTimeStamp = false } = {}) {
    resumeUpdates()
    if (!keepsTimeStamp) slip.setLastBetTimeStamp(null)
    isUnanswered.value = keepsTimeStamp
    resultState.value = BetSlipResultState.ERROR
  }

  function markPlaceBetErrorState(text?: string, options?: { keepsTimeStamp: boolean }) {
    if (text) placeBetErrorText.value = text
    markPlaceBetError(options)
  }

  function returnToCoupon() {
    resultState.value = BetSlipResultState.INITIAL
    missingBets.value = []
    refusals.value = []
    isTotalHandicapReplacedInResult.value = false
    depositReturn.clearDepositReturnError()
    resetPlacedBetsCounters()
    resumeUpdates()
  }

  return {
    resultState,
    placeBetErrorText,
    refusals,
    isRefusedFor,
    limitsExceeded: computed(() => isRefusedFor(BetErrorCode.LIMIT_EXCEEDED)),
    isSelfExcluded: computed(() => isRefusedFor(BetErrorCode.SELF_EXCLUDED)),
    isTotalHandicapReplacedInResult,
    totalEntriesInSlip,
    totalBetsAccepted,
    slipUnsettledSingles,
    missingBets,
    leaveBetResultChoice,
    lastBetId,
    placedTerms,
    otherOdds,
    isTaxOther,
    lastPlacedSingleEntries,
    mayBeEarlierAttempt,
    isSameBetAgain,
    isUnanswered,
    /** Resends and last-result checks included. */
    isPlacing: computed(
      () => resultState.value === BetSlipResultState.PENDING || resultState.value === BetSlipResultState.WAIT_FOR_RETRY,
    ),
    resetPlacedBetsCounters,
    markPlaceBetError,
    markPlaceBetErrorState,
    returnToCoupon,
    ...depositReturn,
  }
}
