/*
 * Takes one press of the deposit button from the form output to the end of the payment step. If
 * the system has a deposit bonus, the bonus questions come first and decide which values are sent,
 * or that none are. The submit then goes through the deposit store, whose state afterwards tells
 * whether the step has finished. Failures pass through the store's error handler, which is given
 * the dialogs for refusals the customer can act on.
 */
import { onScopeDispose, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { mapFormData } from '@/forms/server/formParams'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { setDepositAmount } from '@/payments/bonus/setDepositAmount'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentFormFieldName, PaymentsFormStep, PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { getSubmitPaymentPayload } from '@/payments/core/submit/submitRequest'
import { reportDepositProceed } from '@/payments/system/reportDepositProceed'
import { useAppRouter } from '@/routing/useAppRouter'
import { usePress } from '@/stores/press/usePress'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { processPhoneLogo } from './phoneLogo'
import { DepositSubmitModalActions, useDepositBonusModalsFlow } from './useDepositBonusModalsFlow'
import { useDepositErrorModals } from './useDepositErrorModals'

/** The deposit button: the bonus questions, the submit and its ending. A press is ignored until the last has ended. */
export function useDepositPress(onPaid: () => void) {
  const router = useAppRouter()
  const deposit = useDepositStore()
  const bonuses = useBonusStore()
  const { validateDepositBonus, selectedBonusMinAmountWithSuggestions } = useDepositBonusModalsFlow()
  const { showDepositError } = useDepositErrorModals()

  // A question can stay open after its form has gone, and its answer must then pay nothing.
  const form = createLatestGuard()
  // Changing to another system drops a pending question just as leaving the page does, so an
  // answer meant for one system cannot pay through the next.
  watch(() => deposit.paymentSystemId, form.cancel)
  onScopeDispose(form.cancel)

  /** The values to send, or nothing when the customer has decided not to pay yet. */
  async function settleBonus(output: FormOutput): Promise<FormDataObject | undefined> {
    const { formData } = output
    switch (await form.wait(validateDepositBonus(output))) {
      case DepositSubmitModalActions.CONTINUE_SUBMIT:
        return formData
      case DepositSubmitModalActions.WITHOUT_BONUS:
        // The filter builds a new object without the bonus code and leaves the form's own data
        // unchanged.
        return Object.fromEntries(Object.entries(formData).filter(([key]) => key !== PaymentFormFieldName.CUST_BCODES))
      case DepositSubmitModalActions.SELECTED_BONUS_MIN_AMOUNT:
        // The store is set first and read back on the next line, so the sent amount is the one the
        // store holds. With 50 typed and a minimum of 99.5, '100' is sent.
        setDepositAmount(selectedBonusMinAmountWithSuggestions.value)
        return { ...formData, [PaymentFormFieldName.AMOUNT]: deposit.amount }
      case DepositSubmitModalActions.BONUS_LIST:
        // The void in this and the following branches turns the result into undefined, which the
        // press handler takes as nothing to send.
        return void bonuses.setChoosingBonusBeforeDeposit(true)
      case DepositSubmitModalActions.DEPOSITS_LIST:
        return void router.push({ name: RouteName.DEPOSITS })
      case DepositSubmitModalActions.CANCEL_SUBMIT:
        return void deposit.setSelectedBonusModalStatus(false)
      default:
        return undefined
    }
  }

  async function send(formData: FormDataObject, action: PaymentsSubmitAction) {
    const { id, paymentSystemId, schemaId } = deposit.paymentSystemData ?? {}
    // Later steps of the same payment submit through here too, and the click is counted only for
    // the first.
    if (deposit.formStep === PaymentsFormStep.INITIAL) {
      useAnalyticsService().push(YandexEvent.Z_CLICK_DEPOSIT, { deposits: { clickDeposit: id } })
    }
    const request = getSubmitPaymentPayload({
      paymentSystemId: paymentSystemId ?? '',
      schemaId: schemaId ?? '',
      formParams: mapFormData(formData),
      action,
    })
    // After a rejection the answer is whatever the error handler returns, and an empty one ends
    // the press here.
    const answer = await deposit
      .submitDeposit(request)
      .catch((error) => deposit.handlePaymentError(error, showDepositError))
    if (!answer) return
    // The next step may arrive with a phone number already filled in, which no input event would
    // announce.
    if (answer.uiFormSchema) processPhoneLogo(answer.uiFormSchema, deposit.changePhoneLogo)
    // An answer alone does not count as finished: onPaid runs only when the store holds a payment
    // message after the submit.
    if (deposit.paymentMessage) onPaid()
  }

  const { press } = usePress(async (output: FormOutput, action: PaymentsSubmitAction) => {
    // Reported before any question, so a press that is later cancelled is counted as well.
    reportDepositProceed(deposit.submitButton.label)
    // A system without a deposit bonus skips the questions and sends the form's values as they
    // are.
    const formData = deposit.hasDepositBonus ? await settleBonus(output) : output.formData
    if (formData) await send(formData, action)
  })

  return { onSubmit: press }
}
