import { shallowRef } from 'vue'
import { registerAuthHooks } from '@/auth/authHooks'
import { setterOf } from '@/kernel/values/setterOf'
import type { PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useAppRouter } from '@/routing/useAppRouter'
import { onLogout } from '@/stores/auth/logoutHooks'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The request that waits while the customer confirms something, or proves who they are. */
export function useHeldWithdrawal() {
  const submitData = shallowRef<PaymentSubmitRequest | null>(null)
  const drop = () => void (submitData.value = null)

  registerAuthHooks({
    getWithdrawalSubmitData: () => submitData.value?.payload ?? null,
    hasSubmitDataForGTM(route, { paymentSystemId }) {
      const { name, params } = typeof route === 'object' && 'name' in route ? route : useAppRouter().resolve(route)
      return name === RouteName.WITHDRAWALS_DETAILS && params?.name === paymentSystemId
    },
    dropWithdrawalSubmitData: drop,
  })
  onLogout(drop)

  return { submitData, setSubmitData: setterOf(submitData) }
}
