import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { AuthEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

const SCREEN = 'Registration missing details'

const isDeposit = (action?: CustomerCompletionAction) => action === CustomerCompletionAction.Deposit
const getPaymentLabel = (action?: CustomerCompletionAction) => (isDeposit(action) ? 'Pre deposit' : 'Pre withdrawal')

function report(event: CommonEvent | AuthEvent, fields: object): void {
  useAnalyticsService().pushDL(event, { ...fields, reg_form_name: 'default' })
}

export function reportPaymentSaveClick(action?: CustomerCompletionAction): void {
  report(CommonEvent.CTA_BUTTON, {
    click_text: 'Save',
    event_action: `${SCREEN} clicks`,
    event_label: getPaymentLabel(action),
  })
}

export function reportAnotherMethodClick(action: CustomerCompletionAction | undefined, text: string): void {
  report(CommonEvent.ACTION_BUTTON, {
    click_text: text,
    event_action: isDeposit(action)
      ? EventActionGoogleAnalytics.DEPOSIT_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS
      : EventActionGoogleAnalytics.WITHDRAWAL_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS,
    event_label: `${SCREEN} | ${getPaymentLabel(action)}`,
  })
}

export function reportCompletionError(message: string, code: string): void {
  report(AuthEvent.REGISTRATION_MISSING_DETAILS_ERROR, { event_action: `${SCREEN} error`, message, error_code: code })
}
