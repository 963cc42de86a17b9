/*
 * Maps the control types of payment forms to the widgets that draw them. Each entry wraps a
 * component with `createFormFieldWidget`, adding functions that translate form props into
 * component props and component events into form events where the defaults do not fit. The crypto
 * block is the exception: it is imported lazily and is already wrapped by its own module. The map
 * is frozen, so entries cannot be added or swapped at run time.
 */
import { computed } from 'vue'
import { InputEventType } from '@/forms/inputs/core/inputEvents'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormWrapperWidgetProps } from '@/forms/schema/widgetProps'
import { useFormCheckbox, useFormCheckboxEvents } from '@/forms/widgets/choice/checkboxWidgets'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDataEvents } from '@/forms/widgets/core/widgetEvents'
import type { FormWidgetMap } from '@/forms/widgets/formWidgets'
import PaymentsFastSumInput from '@/payments/amount/PaymentsFastSumInput.vue'
import DepositBonusField from '@/payments/bonus/DepositBonusField.vue'
import CardCvvInput from '@/payments/widgets/card/CardCvvInput.vue'
import { inputExpirationDateToFormDataEvent } from '@/payments/widgets/card/cardExpiration'
import CardExpirationDateInput from '@/payments/widgets/card/CardExpirationDateInput.vue'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import CardNameInput from './card/CardNameInput.vue'
import CardNumberInput from './card/CardNumberInput.vue'
import { useFormCardNameInput } from './card/useFormCardNameInput'
import FlexepinTermsCheckbox from './FlexepinTermsCheckbox.vue'
import FormPaymentsInput from './FormPaymentsInput.vue'
import { FormPaymentsInputType } from './FormPaymentsInputType'
import ThePaymentsCreditCardSelector from './saved-cards/ThePaymentsCreditCardSelector.vue'

/**
 * Joins the field's own options with the site's settings. Suggested amounts need the setting on
 * and no refusal from the field.
 */
function useFastSum(props: FormWrapperWidgetProps) {
  const { isPaymentsFastSumEnabled, isPaymentsFastSumMaxEnabled } = usePaymentsConfig()
  // The options are spread first, so the keys below win over options of the same name.
  // `hideSuggestedAmount` is compared with the text 'true', and a boolean true would not hide the
  // amounts.
  const componentProps = computed(() => ({
    ...props.options,
    name: props.name,
    autofocus: props.autofocus,
    showSuggestedAmount: !!isPaymentsFastSumEnabled.value && props.options?.hideSuggestedAmount !== 'true',
    isFastSumMaxEnabled: isPaymentsFastSumMaxEnabled.value,
  }))
  return { componentProps }
}

/**
 * The form's value for this field is the token of the chosen card. It goes down as
 * `selectedCreditCardToken`, and a new choice comes back up as an input event under the field's
 * name.
 */
const CreditCardSelector = createFormFieldWidget(ThePaymentsCreditCardSelector, {
  name: 'CreditCardSelector',
  useComponentProps: (props) => ({
    componentProps: computed(() => ({ ...props.options, selectedCreditCardToken: props.value })),
  }),
  useEvents: (emit, props) => ({
    // The component emits a bare string, while the form expects a name and a value together.
    emitInput: (value: string) => emit(InputEventType.INPUT, { name: props.name, value }),
  }),
})

const FormDepositBonusSelector = createFormFieldWidget(DepositBonusField, {
  name: 'FormDepositBonusSelector',
  // With `selectedBonusCode` "A" in the options, a reported "B" still reaches the form as "A". The
  // reported code is used only when that option is null or undefined.
  useEvents: (emit, props) => ({
    // The field's default is the chosen bonus's code. Reporting that keeps the field unedited, so it follows the choice.
    emitChange: (code: string) =>
      emit(InputEventType.CHANGE, { name: props.name, value: props.options?.selectedBonusCode ?? code }),
  }),
})

/**
 * Builds one read-only widget for each kind of input. The kinds differ only in the widget's name
 * and in the `inputType` handed to the shared component.
 */
function createPaymentsDisabledInput(name: FormControlType, inputType: FormPaymentsInputType) {
  return createFormFieldWidget(FormPaymentsInput, {
    name,
    // The value is made a string, with null and undefined becoming an empty one, while 0 stays
    // "0". No events are wired, so the field cannot change the form.
    useComponentProps: (props) => ({
      componentProps: computed(() => ({ value: String(props.value ?? ''), label: props.title, inputType })),
    }),
    hasEvents: false,
  })
}

/**
 * Taken out of the enum because each serves twice below, as the key in the map and as the widget's
 * name.
 */
const { PhoneDisabledInput, WalletDisabledInput, WebmoneyDisabledInput } = FormControlType

/** The widgets that only payment forms have. */
export const customPaymentsFormWidgets: FormWidgetMap = Object.freeze({
  [FormControlType.FastSum]: createFormFieldWidget(PaymentsFastSumInput, {
    name: 'FastSum',
    useComponentProps: useFastSum,
  }),
  [FormControlType.CreditCardSelector]: CreditCardSelector,
  [FormControlType.DepositBonus]: FormDepositBonusSelector,
  [PhoneDisabledInput]: createPaymentsDisabledInput(PhoneDisabledInput, FormPaymentsInputType.PHONE),
  [WalletDisabledInput]: createPaymentsDisabledInput(WalletDisabledInput, FormPaymentsInputType.WALLET),
  [WebmoneyDisabledInput]: createPaymentsDisabledInput(WebmoneyDisabledInput, FormPaymentsInputType.WEBMONEY),
  [FormControlType.CardNumber]: createFormFieldWidget(CardNumberInput, { name: 'FormCardNumber' }),
  [FormControlType.CardCvv]: createFormFieldWidget(CardCvvInput, { name: 'FormCardCvv' }),
  [FormControlType.CardExpirationDate]: createFormFieldWidget(CardExpirationDateInput, {
    name: 'FormCardExpirationDate',
    // The converter puts the slash in before the value reaches the form, so the form does not hold
    // the bare digits of the input.
    useEvents: (emit) => useFormDataEvents(emit, inputExpirationDateToFormDataEvent),
  }),
  [FormControlType.CardName]: createFormFieldWidget(CardNameInput, {
    name: 'FormCardNameInput',
    useComponentProps: useFormCardNameInput,
  }),
  [FormControlType.FlexepinTermsCheckbox]: createFormFieldWidget(FlexepinTermsCheckbox, {
    name: 'FormFlexepinTermsCheckbox',
    useComponentProps: useFormCheckbox,
    useEvents: useFormCheckboxEvents,
  }),
  [FormControlType.CryptoPaymentData]: getAsyncComponent(() => import('./FormCryptoPaymentData')),
})
