import type { ListedPaymentSystem, PaymentSystemsList } from '@/api/types/finance/payments'
import { type Guard, isNumber, isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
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

/** The payment systems of one direction. A failed load rejects, and leaves the list as it was. */
export function usePaymentSystemsList<System extends ListedPaymentSystem>() {
  const finance = useCustomerFinanceStore()
  const { categories, paymentSystems, setCategories } = usePaymentsCategories<System>()
  const { isReadyToRequest, lastPaymentSystemRequestTime, setLastPaymentSystemRequestTime } =
    usePaymentSystemRequestTime()
  const verification = createLatestGuard()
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
    const isUnchanged = verification.start()
    const read = await list.refresh(() => answer)
    if (!read) return
    setCategories(read.paymentCategories)
    finance.setTotalAvailableForWithdraw(read.availableForWithdraw ?? 0)
    if (isUnchanged()) setLastPaymentSystemRequestTime()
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

  // What the server offers, or refuses, depends on it. An answer that is under way may be from before.
  onVerificationChange(() => {
    verification.cancel()
    lastPaymentSystemRequestTime.value = null
  })
  onLogout(() => setCategories([]))

  return { categories, paymentSystems, listStatus: list.status, isReadyToRequest, loadList }
}
