import type { Ref } from 'vue'
import type { ListedPaymentSystem, PaymentSystemsList } from '@/api/types/finance/payments'
import { type Guard, isNumber, isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { onVerificationChange } from './onVerificationChange'
import { readCategories, usePaymentsCategories } from './usePaymentsCategories'
import { usePaymentSystemRequestTime } from './usePaymentSystemRequestTime'

export function resolvePaymentSystemsListError<Code>(
  { errorCode, message }: PaymentSystemsList<unknown>,
  isKnownCode: Guard<Code>,
): { errorCode: Code | null; errorMessage: string | null } {
  if (!errorCode || !message) return { errorCode: null, errorMessage: null }
  return { errorCode: isKnownCode(errorCode) ? errorCode : null, errorMessage: message }
}

/**
 * The payment systems of one direction. A failed load rejects, and leaves the list as it was. `refusal` is what the server
 * last said against the whole list.
 */
export function usePaymentSystemsList<System extends ListedPaymentSystem>(refusal: Readonly<Ref<string | null>>) {
  const finance = useCustomerFinanceStore()
  const { categories, paymentSystems, setCategories } = usePaymentsCategories<System>()
  const requestTime = usePaymentSystemRequestTime()
  let latestLoad: Promise<void> | undefined

  const list = useCustomerLoad(
    async (request: () => Promise<PaymentSystemsList<System>>) => {
      const answer = readRecord(await request(), {
        message: optional(isString),
        availableForWithdraw: optional(isNumber),
      })
      return { ...answer, paymentCategories: readCategories<System>(answer) }
    },
    { rejects: true },
  )

  async function run<Answer extends PaymentSystemsList<System>>(
    answer: Promise<Answer>,
    apply: (answer: Answer) => void,
  ) {
    const read = await list.refresh(() => answer)
    if (!read) return
    setCategories(read.paymentCategories)
    finance.setTotalAvailableForWithdraw(read.availableForWithdraw ?? 0)
    requestTime.setLastPaymentSystemRequestTime()
    apply(await answer)
  }

  /** A call that was overtaken ends with the one that overtook it, so that every caller finds a list. */
  async function loadList<Answer extends PaymentSystemsList<System>>(
    answer: Promise<Answer>,
    apply: (answer: Answer) => void,
  ): Promise<void> {
    latestLoad = run(answer, apply)
    for (let awaited; awaited !== latestLoad;) await (awaited = latestLoad)
  }

  /** A refusal may have been lifted since, by a verification or by the support. */
  const isReadyToRequest = () => !!refusal.value || requestTime.isReadyToRequest()

  // What the server offers depends on it.
  onVerificationChange(() => (requestTime.lastPaymentSystemRequestTime.value = null))
  onLogout(() => setCategories([]))

  return { categories, paymentSystems, listStatus: list.status, isReadyToRequest, loadList }
}
