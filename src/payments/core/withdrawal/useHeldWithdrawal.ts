/*
 * Keeps one withdrawal request in memory during an identity check and exposes it to the auth code
 * through registered hooks. The order is setSubmitData, release, one navigation, then
 * takeReleasedSubmitData; storing another request withdraws the release.
 */
import { shallowRef } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import type { PaymentSubmitRequest } from '@/payments/core/submit/submitRequest'
import { useAppRouter } from '@/routing/useAppRouter'
import { registerAuthHooks, type WithdrawalSubmitData } from '@/stores/auth/authHooks'
import { onLogout } from '@/stores/auth/logoutHooks'
import { RouteName } from '@/vocabulary/routes/routeNames'

function isItsPage(route: RouteLocationRaw, { paymentSystemId }: WithdrawalSubmitData): boolean {
  const { name, params } = typeof route === 'object' && 'name' in route ? route : useAppRouter().resolve(route)
  return name === RouteName.WITHDRAWALS_DETAILS && params?.name === paymentSystemId
}

/** The request that waits while the customer proves who they are. It goes out only on the direct way back. */
export function useHeldWithdrawal() {
  const submitData = shallowRef<PaymentSubmitRequest | null>(null)
  let isReleased = false

  function setSubmitData(request: PaymentSubmitRequest | null) {
    submitData.value = request
    isReleased = false
  }

  const drop = () => setSubmitData(null)

  function release() {
    const request = submitData.value
    if (!request) return
    isReleased = true
    // The listener removes itself first, so only the next navigation decides. If that fails or
    // ends on any page but this system's, the request is dropped.
    const stop = useAppRouter().afterEach((to, _from, failure) => {
      stop()
      if (failure || !isItsPage(to, request.payload)) drop()
    })
  }

  /** Empties the store, and gives the request if it may now be sent to this system. */
  function takeReleasedSubmitData(paymentSystemId?: string): PaymentSubmitRequest | null {
    const request = isReleased ? submitData.value : null
    // The request has to be read before this line. Dropping is unconditional: a request for
    // 'paywallet' that is asked for with 'paycard' gives null and is gone.
    drop()
    return request && request.payload.paymentSystemId === paymentSystemId ? request : null
  }

  registerAuthHooks({
    getWithdrawalSubmitData: () => submitData.value?.payload ?? null,
    hasSubmitDataForGTM: isItsPage,
    dropWithdrawalSubmitData: drop,
    releaseWithdrawalSubmitData: release,
  })
  onLogout(drop)

  return { submitData, setSubmitData, takeReleasedSubmitData }
}
