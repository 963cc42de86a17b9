import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/** Tells analytics that a deposit was begun from the bet slip. */
export interface BetSlipDepositMarker {
  /** In lower case, without a leading "dep". */
  pendingPaymentSystemId?: string
  onPendingCleared?: () => void
}

const markerKey = defineScoped('money/bet-slip-deposit', (): BetSlipDepositMarker => ({}))

export function useBetSlipDepositMarker(): BetSlipDepositMarker {
  return useScoped(markerKey)
}

export function resetBetSlipDepositPending(): void {
  const marker = useBetSlipDepositMarker()
  if (!marker.pendingPaymentSystemId) return
  marker.pendingPaymentSystemId = undefined
  marker.onPendingCleared?.()
}

/** Uses the marker up: only one deposit counts as made from the slip. */
export function getBetSlipDepositMadeFrom(paymentSystemId: string): 'Slip' | 'Standard' {
  const id = paymentSystemId.toLowerCase().replace(/^dep/, '')
  if (useBetSlipDepositMarker().pendingPaymentSystemId !== id) return 'Standard'
  resetBetSlipDepositPending()
  return 'Slip'
}
