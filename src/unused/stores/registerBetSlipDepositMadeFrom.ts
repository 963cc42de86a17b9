import { useBetSlipDepositMarker } from '@/stores/balance/betSlipDeposit'

/** Replaces the callback that hears of the marker's clearing. */
export function registerBetSlipDepositMadeFrom(callback: () => void): void {
  useBetSlipDepositMarker().onPendingCleared = callback
}
