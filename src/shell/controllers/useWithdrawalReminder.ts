import { onMounted } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { importComponent } from '@/routing/lazy/importComponent'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Starts the reminder of waiting withdrawals, which from then on follows the routes by itself. Most sites have none. */
export function useWithdrawalReminder(isAppInit: boolean): void {
  async function start() {
    const module = await importComponent(() => import('@/payments/cancellation/useWithdrawalCancellationPopupStore'))
    const popups = module.useWithdrawalCancellationPopupStore()
    // A store that is created after a login has not seen that login.
    if (!isAppInit || popups.isWithdrawalCancelEnabled) await popups.handlePopupDisplay()
  }

  onMounted(() => {
    if (useSiteConfigStore().payments?.paymentsWithdrawalCancelPopupRoutes?.length) start().catch(reportQuietly)
  })
}
