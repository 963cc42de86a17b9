/*
 * Builds everything the deposit page needs from the opened payment system: its loaded data, its
 * bonuses and the finished form props. The shared payment form loads the system and owns the
 * amount and card fields; the bonus part reads its refs and adds the limits of the chosen bonus.
 * Both flow into configure, which writes them into the server's form schema widget by widget. The
 * result merges all of these into one object, which the bet slip's deposit also works with.
 */
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getDepositsSystemInfo } from '@/api/operations/finance/deposit'
import type { DepositSystemInfo, SubmitDepositResult } from '@/api/types/finance/payments'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { setterOf } from '@/kernel/values/setterOf'
import { useCardNumberError } from '@/payments/core/cards/cardChecks'
import { paymentsCreditCardLogoMapper } from '@/payments/core/cards/paymentsCreditCardLogoMapper'
import { buildPaymentFormProps } from '@/payments/core/form/buildPaymentFormProps'
import { usePaymentSystemData } from '@/payments/core/form/usePaymentSystemData'
import { PaymentFormFieldName, PaymentsCardField, PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { mergePaymentCustomErrors } from '@/payments/core/submit/paymentFieldErrors'
import { onLogout } from '@/stores/auth/logoutHooks'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useDepositBonusManagement } from './useDepositBonusManagement'

/** The form of the opened deposit system, with its bonuses. */
export function useDepositForm() {
  const themeStore = useThemeStore()
  const { isPaymentsDepositsDetailsBonusSelectorEnabled } = usePaymentsConfig()
  const form = usePaymentSystemData<DepositSystemInfo, SubmitDepositResult>((paymentSystemId) =>
    getDepositsSystemInfo(useGraphqlClient(), { options: { paymentSystemId } }),
  )
  // The form is passed whole: the bonuses take from it the current system, its data and its schema
  // as refs, and so follow each newly loaded system.
  const bonus = useDepositBonusManagement(form)
  const { paymentSystemData: system } = form
  const { cardNumberErrors } = useCardNumberError([PaymentsCardField.CARD_NUMBER], form.creditCardToken)
  const phoneLogo = ref('')

  // A system without a default amount keeps 0, whatever the bonus asks. Otherwise the bonus
  // minimum can only raise it: a default of 20 with a minimum of 50 gives 50, and a default of 100
  // stays 100.
  const defaultInputValue = computed(() => {
    const own = system.value?.defaultInputValue ?? 0
    return own && Math.max(own, bonus.selectedBonusMinAmount.value)
  })
  const submitButton = computed(() => {
    const button = form.submitButton.value
    return { ...button, label: system.value?.buttonName || button.label }
  })

  // Writes the present values into the schema. They are read from their refs at the time of the
  // call and handed over as plain values, so the adapter doesn't follow later changes by itself;
  // configure has to run again for them. The amount suggestions get the bonus minimum ahead of the
  // default: where the system has no default and the minimum is 50, the property is 0 but the
  // option is 50.
  function configure(adapter: JsonSchemaAdapter) {
    const bonusSelector = { isPaymentsBonusSelectorV2Enabled: bonus.isPaymentsBonusSelectorV2Enabled.value }
    adapter
      .updatePropertiesByWidget(FormControlType.FastSum, { defaultInputValue: defaultInputValue.value })
      .updateOptionsByWidget(FormControlType.FastSum, {
        ...bonusSelector,
        isDeposit: true,
        isCurrentValueFromSuggestedAmounts: form.isCurrentValueFromSuggestedAmounts.value,
        defaultInputValue: bonus.selectedBonusMinAmount.value || defaultInputValue.value,
        selectedBonusDepositAmountPercent: bonus.selectedBonusDepositAmountPercent.value,
        selectedBonusMinAmount: bonus.selectedBonusMinAmount.value,
        selectedBonusMaxAmount: bonus.selectedBonusMaxAmount.value,
        // The option's value arrives as text, so only the exact string "true" hides the balance.
        balanceIsHidden: ({ options }) =>
          !!options?.some(({ key, value }) => key === 'hideBalance' && value === 'true'),
      })
      .addPropertiesByWidget(FormControlType.DepositBonus, {
        default: bonus.selectedBonusCode.value,
        hidden: bonus.depositPaymentBonuses.value.length === 0,
      })
      .addOptionsByWidget(FormControlType.DepositBonus, {
        ...bonusSelector,
        depositBonusList: bonus.depositBonusList.value,
        selectedBonus: bonus.selectedBonus.value,
        preselectedBonus: bonus.preselectedBonus.value,
        selectedBonusCode: bonus.selectedBonusCode.value,
        isChoosingBonusBeforeDeposit: bonus.isChoosingBonusBeforeDeposit.value,
        isNoneSelected: bonus.isNoneSelected.value,
        isPaymentsDepositsDetailsBonusSelectorEnabled: isPaymentsDepositsDetailsBonusSelectorEnabled.value,
        amount: form.amount.value,
      })
      .addOptionsByWidget(FormControlType.FlexepinTermsCheckbox, { expandable: true })
      .addOptionsByWidget(FormControlType.CreditCardSelector, {
        allowNewCard: !!system.value?.allowNewCard,
        creditCards: form.creditCards.value,
        selectedCreditCardToken: form.creditCardToken.value,
      })
      .addOptionsById(PaymentFormFieldName.CARDNUMBER_SHOW, {
        selectedCardTypeLogo: paymentsCreditCardLogoMapper(form.creditCardType.value, themeStore.theme),
      })
      .addOptionsByWidget(FormControlType.Phone, { logo: phoneLogo.value })
  }

  // The last argument is a function, so the button and the error patterns are read when the
  // builder asks for them and not while its arguments are prepared.
  const formProps = computed(() =>
    buildPaymentFormProps(form.uiFormSchamAdapted.value, configure, () => ({
      submitButton: submitButton.value,
      validatorErrorPatterns: form.validatorErrorPatterns.value,
    })),
  )
  // The number's length errors are merged with the form's own, given the current step and the
  // new-card step they are meant for.
  const customErrors = computed(() =>
    mergePaymentCustomErrors(form.customErrors.value, cardNumberErrors.value, form.formStep.value, [
      PaymentsFormStep.NEW_CARD,
    ]),
  )

  // The logo is set from outside through changePhoneLogo, so it would otherwise outlast the
  // session it was chosen in.
  onLogout(() => (phoneLogo.value = ''))

  // The order matters: later keys win, so the submit button and custom errors made here replace
  // those of the shared form.
  return {
    ...form,
    ...bonus,
    defaultInputValue,
    submitButton,
    formProps,
    customErrors,
    changePhoneLogo: setterOf(phoneLogo),
  }
}

export type DepositForm = ReturnType<typeof useDepositForm>
