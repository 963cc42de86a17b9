import { computed, ref, type Ref } from 'vue'
import type { BatchMakeBetRequest } from '@/api/types/bets/placeBet'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { SlipDepositReturnErrorKind } from './SlipDepositReturnErrorKind'

/** No screen starts a deposit from the slip. One that does switches it on here. */
export const isDepositPaymentFlowActive = computed(() => false)

/** For a placement that is made on the return from a deposit. */
export interface DepositReturnOptions {
  depositReturnPlaceBet: boolean
  /** How many singles were waiting for the deposit. */
  depositReturnPlacedEntriesCount?: number
}

/** What the screens show of a placement. */
interface ShownResult {
  totalEntriesInSlip: Ref<number>
  totalBetsAccepted: Ref<number>
  placeBetErrorText: Ref<string>
  markPlaceBetError(): void
}

/**
 * A bet that had to wait for a deposit fails in more ways than another: the customer has paid for it, and finds it
 * changed. Any other placement passes through here untouched.
 */
export function useDepositReturn(result: ShownResult) {
  const slip = useSlipInfoStore()

  const depositReturnErrorKind = ref<SlipDepositReturnErrorKind | null>(null)
  const depositReturnPaymentSystemId = ref<string | null>(null)
  const depositReturnStakeAmount = ref<number | null>(null)

  function markDepositReturnErrorState(kind: SlipDepositReturnErrorKind) {
    depositReturnErrorKind.value = kind
    result.placeBetErrorText.value = ''
    result.markPlaceBetError()
  }

  function clearDepositReturnError() {
    depositReturnErrorKind.value = null
    depositReturnStakeAmount.value = null
  }

  /** Null unless several singles are placed on the return from a deposit. */
  function countSinglesAfterDeposit(
    requestPayload: BatchMakeBetRequest,
    options: DepositReturnOptions | undefined,
  ): number | null {
    if (!options?.depositReturnPlaceBet || !slip.isMultiSinglesMode) return null
    return options.depositReturnPlacedEntriesCount ?? requestPayload.entries.length
  }

  /** Shows the failure when fewer singles were accepted than were waiting, and tells whether it did. */
  function failSinglesAfterDeposit(waiting: number | null, accepted: number): boolean {
    if (waiting === null || (accepted > 0 && accepted >= waiting)) return false
    result.totalEntriesInSlip.value = waiting
    result.totalBetsAccepted.value = accepted
    markDepositReturnErrorState(SlipDepositReturnErrorKind.MULTI_UNACCEPTED)
    return true
  }

  /** Shows the failure when the bet has changed while it waited, and tells whether it did. */
  function failBetAfterDeposit(
    options: DepositReturnOptions | undefined,
    change: SlipDepositReturnErrorKind | undefined,
  ): boolean {
    if (!options?.depositReturnPlaceBet || !change) return false
    markDepositReturnErrorState(change)
    return true
  }

  return {
    depositReturnErrorKind,
    depositReturnPaymentSystemId,
    depositReturnStakeAmount,
    isDepositReturnError: computed(() => depositReturnErrorKind.value !== null),
    setDepositReturnPaymentSystemId: (id: string | null) => void (depositReturnPaymentSystemId.value = id),
    markDepositReturnErrorState,
    clearDepositReturnError,
    countSinglesAfterDeposit,
    failSinglesAfterDeposit,
    failBetAfterDeposit,
  }
}
