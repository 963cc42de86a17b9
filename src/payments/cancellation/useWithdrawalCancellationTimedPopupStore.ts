/*
 * Tells whether the reminder is due: before the first showing by the age of the oldest request,
 * afterwards by the time since the last one. lastShownAt decides between the two; markAsShown sets
 * it, and reset or a logout clears it.
 */
import { defineStore } from 'pinia'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'

/** When the reminder of the waiting withdrawals is due. */
export const useWithdrawalCancellationTimedPopupStore = defineStore('timed-popup-store', () => {
  const stats = useWithdrawalStatsStore()
  const { paymentsWithdrawalCancelPopupDelay: delay, paymentsWithdrawalCancelPopupInterval: interval } =
    usePaymentsConfig()
  let lastShownAt: number | null = null

  function isTimeToShowPopup(): boolean {
    const { minPaymentCreatedAt, requestedCount } = stats.withdrawalStatsData ?? {}
    // Until the figures have loaded, the answer is no.
    if (!minPaymentCreatedAt || (requestedCount ?? 0) <= 0) return false
    // With a delay of 3600 and an interval of 600, a request made at 10:00 is due at 11:00; if
    // shown then, it is due again at 11:10.
    return lastShownAt === null
      ? ServerDate.now() - minPaymentCreatedAt >= delay.value * SECOND_MS
      : ServerDate.now() - lastShownAt >= interval.value * SECOND_MS
  }

  const reset = () => void (lastShownAt = null)

  onLogout(reset)
  if (useIsLoggedIn().isLoggedIn.value) stats.loadWithdrawalStats().catch(reportQuietly)

  return { isTimeToShowPopup, markAsShown: () => void (lastShownAt = ServerDate.now()), reset }
})
