/*
 * Reports two clicks of the completion form to the data layer: saving, and choosing another
 * payment method. Both take their wording from whether the action is a deposit.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const isDeposit = (action?: CustomerCompletionAction) => action === CustomerCompletionAction.Deposit

/**
 * Whatever is not a deposit gets the withdrawal label, an undefined action included, so the action
 * has to be checked before the call.
 */
function getPaymentLabel(action?: CustomerCompletionAction): string {
  return isDeposit(action) ? RegistrationLabel.PRE_DEPOSIT : RegistrationLabel.PRE_WITHDRAWAL
}

/**
 * The caller makes sure that the action is a payment: onSubmit calls this only when
 * getPaymentsListName finds a list.
 */
export function reportPaymentSaveClick(action?: CustomerCompletionAction): void {
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
    click_text: 'Save',
    event_action: `${RegistrationLabel.REGISTRATION_MISSING_DETAILS} clicks`,
    event_label: getPaymentLabel(action),
    reg_form_name: RegistrationLabel.DEFAULT,
  })
}

/**
 * The text is that of the clicked control, passed in by the caller, whereas the save click has a
 * fixed one.
 */
export function reportAnotherMethodClick(action: CustomerCompletionAction | undefined, text: string): void {
  useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
    click_text: text,
    event_action: isDeposit(action)
      ? RegistrationLabel.DEPOSIT_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS
      : RegistrationLabel.WITHDRAWAL_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS,
    event_label: `${RegistrationLabel.REGISTRATION_MISSING_DETAILS} | ${getPaymentLabel(action)}`,
    reg_form_name: RegistrationLabel.DEFAULT,
  })
}
