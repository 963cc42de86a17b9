import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import type { HistoryFields } from '@/api/types/history'
import { useWithdrawalCancelDialogs } from '@/history/items/useWithdrawalCancelDialogs'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { ModalHeight } from '@/stores/dialogs/dialogEnums'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

function reportAnswer(answer: 'Yes' | 'No') {
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
    event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_POPUP_CLICKS,
    event_label: 'Cancellation popup modal',
    click_text: answer,
  })
}

/** Gives the handler of a withdrawal's cancel button. */
export function useListWithdrawalCancel(reload: () => Promise<void>) {
  const history = useCustomerHistoryStore()
  const dialogs = useWithdrawalCancelDialogs()

  async function cancel(paymentId: number) {
    reportAnswer('Yes')
    try {
      await history.doWithdrawalCancel({ paymentId, cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM })
      dialogs.showSuccess()
    } catch (error) {
      dialogs.showFailure(error, { height: ModalHeight.SMALL_MINUS })
    }
    // A refusal as a rule means that the withdrawal has moved on.
    await reload()
  }

  return ({ objectId }: HistoryFields) => {
    dialogs.ask(
      () => cancel(Number(objectId)),
      () => reportAnswer('No'),
    )
    useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_POPUP_VIEW,
      event_label: 'History modal',
    })
  }
}
