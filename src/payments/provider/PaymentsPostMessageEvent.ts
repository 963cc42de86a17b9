import type { PaymentsDepositFailAction } from '@/payments/core/paymentsEnums'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'

/** What a result page tells the window that shows it. */
export class PaymentsPostMessageEvent extends PostMessageEvent {
  /** With a true `status` it means "leave the frame", however the payment ended. `path` is the result page's own. */
  static readonly depositok = new PostMessageEvent<{ status: boolean; path?: string }>('depositok')
  static readonly depositFailShown = new PostMessageEvent('depositFailShown')
  static readonly depositFailAction = new PostMessageEvent<{ action: PaymentsDepositFailAction }>('depositFailAction')
}
