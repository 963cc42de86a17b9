/*
 * Asks for confirmation before a withdrawal is cancelled and reports the steps to analytics. The
 * returned handler opens the dialog and logs its view. 'Yes' logs the answer and hands the
 * withdrawal to `cancel`, while 'No' just logs.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import type { HistoryRow } from '@/api/types/finance/history'
import { getItemRequest } from '@/history/items/itemRequests'
import { useWithdrawalCancel } from '@/history/items/useWithdrawalCancel'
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
  const { dialogs, cancel } = useWithdrawalCancel({
    cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM,
    failureLook: { height: ModalHeight.SMALL_MINUS },
    reload,
  })

  return (row: HistoryRow) => {
    const withdrawal = getItemRequest(row)
    // A row that gives no request opens no dialog and reports no view.
    if (!withdrawal) return
    dialogs.ask(
      () => {
        // Logged before the cancellation starts, so the answer is recorded even if the request
        // then fails.
        reportAnswer('Yes')
        return cancel(withdrawal)
      },
      () => reportAnswer('No'),
    )
    useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_POPUP_VIEW,
      event_label: 'History modal',
    })
  }
}
