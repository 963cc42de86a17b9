import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { useRouterStore } from '@/routing/useRouterStore'

export function useDepositsNavigation() {
  const routerStore = useRouterStore()
  const payments = usePaymentsStore()

  /** Remembers the page that the customer returns to after a deposit. */
  function setPreviousPageUrl() {
    const url = routerStore.previousRouteUrl
    if (url && !/^\/deposit[a-z]/.test(url)) payments.setPreviousPageUrl(url)
  }

  return { setPreviousPageUrl }
}
