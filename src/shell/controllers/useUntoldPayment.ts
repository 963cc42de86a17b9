import { watch } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { importComponent } from '@/routing/lazy/importComponent'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useIsFirstContentShown } from '@/stores/first-content/useIsFirstContentShown'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'

/** Tells the customer of a payment whose outcome the app did not live to hear. Few starts have one, and load the code. */
export function useUntoldPayment(): void {
  const customer = useCustomerDataStore()
  const isFirstContentShown = useIsFirstContentShown()

  async function tell() {
    if (!useLocalStorageManager().getItem(UNTOLD_PAYMENT_KEY)) return
    const { tellUntoldPayment } = await importComponent(() => import('@/payments/core/submit/untoldPayment'))
    await tellUntoldPayment()
  }

  // Before the customer's record has come, the session may be anybody's.
  watch(
    () => isFirstContentShown.value && customer.isLoaded,
    () => void tell().catch(reportQuietly),
    { once: true },
  )
}
