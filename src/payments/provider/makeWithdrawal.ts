import { logger } from '@/kernel/logging/logger'
import { createPaymentTab, describeEvent, type PaymentRunOptions } from './createPaymentTab'
import { readWebPath } from './paymentAddresses'

export interface WithdrawalRunOptions extends PaymentRunOptions {
  /** Gets the event, in words, when the provider sent the customer back to the list; nothing after a load error. */
  onError?(event?: string): unknown
}

/** Shows the provider's pages, and reports through the callbacks how the withdrawal ended. Rejects when nothing opened. */
export async function makeWithdrawal(options: WithdrawalRunOptions): Promise<void> {
  const { onSuccess, onError } = options

  const tab = createPaymentTab(options, {
    loadstart(event) {
      const [, page] = /^\/withdrawal(ok2?|s)\b/.exec(readWebPath(event.url)) ?? []
      if (!page) return
      tab.end()
      if (page !== 's') tab.report(onSuccess)
      else if (onError) tab.report(() => onError(describeEvent(event)))
      else logger.error(`WITHDRAWAL ERROR: ${describeEvent(event)}`)
    },
    loaderror() {
      tab.end()
      tab.report(onError)
    },
  })
  await tab.open()
}
