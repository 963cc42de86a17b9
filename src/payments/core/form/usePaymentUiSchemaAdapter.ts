/*
 * Chooses the server's form for the current step, parses its validation schema and lays over it
 * the changes that payment forms share. A form of the last step goes before the system's own. The
 * layout and the validation schema are both taken from that one source, so they belong to the same
 * step. The hint dialog is derived from the same layout, and its presence decides whether text
 * fields get a question mark.
 */
import { computed, type Ref } from 'vue'
import type { UiFormOption, UiFormSchema } from '@/api/types/forms'
import type { PaymentSystemData } from '@/api/types/finance/payments'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormFieldTouchedStrategy } from '@/forms/schema/FormUiSchema'
import { JsonSchemaAdapter, type OverrideValues } from '@/forms/server/JsonSchemaAdapter'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { PaymentsCardField } from '@/payments/core/paymentsEnums'
import type { PaymentStep } from '@/payments/core/submit/usePaymentSteps'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { parsePaymentSchema } from './paymentSchemas'

/**
 * The order matters: `findInitialModal` unpacks the values as the button's label, the message and
 * the title.
 */
export const INITIAL_MODAL_OPTION_KEYS = ['hintEnterIdButton', 'hintMessage', 'hintTitle'] as const

interface AdapterOptions {
  paymentSystemData: Readonly<Ref<PaymentSystemData | null>>
  lastStep: Readonly<Ref<PaymentStep | null>>
  amount: Readonly<Ref<string>>
  fastSumWidgetOptions: Readonly<Ref<OverrideValues>>
  creditCardToken: Readonly<Ref<string>>
}

/**
 * A key whose value is empty counts as absent.
 */
export function hasFilledOptions(options: readonly UiFormOption[], keys: readonly string[]): boolean {
  return keys.every((wanted) => options.some(({ key, value }) => key === wanted && value))
}

/**
 * Takes the first field that has all three options filled. That is checked before the values are
 * read, so the empty string at the end only satisfies the type. With a duplicate key, the first
 * filled value is used.
 */
function findInitialModal(uiFormSchema: UiFormSchema | null): DialogOptions | null {
  const options = uiFormSchema?.fields?.find((field) =>
    hasFilledOptions(field.options ?? [], INITIAL_MODAL_OPTION_KEYS),
  )?.options
  if (!options) return null
  const [label, confirmMessage, title] = INITIAL_MODAL_OPTION_KEYS.map(
    (wanted) => options.find(({ key, value }) => key === wanted && value)?.value ?? '',
  )
  return { title, confirmMessage, buttons: [{ label, action: DialogAction.CONFIRM }] }
}

/** The server's form of the current step, with what every payment form changes in it. */
export function usePaymentUiSchemaAdapter(form: AdapterOptions) {
  const { parsePhoneNumberByUIField } = useFormDefaultPhoneValue()

  // The choice is made for the step as a whole: a step without a layout of its own gives null
  // below, and does not borrow the system's.
  const source = computed(() => form.lastStep.value ?? form.paymentSystemData.value)
  const schemaText = computed(() => source.value?.formValidationSchema)
  const uiFormSchema = computed(() => source.value?.uiFormSchema ?? null)
  const jsonSchema = computed(() => parsePaymentSchema(schemaText.value))
  /** The hint that a form opens with, and shows again from its text fields' question marks. */
  const initialModalProperties = computed(() => findInitialModal(uiFormSchema.value))

  // Null while the layout is missing or the validation schema is missing or unreadable. The
  // amount, the card choice and the widget options are read in here, so a change of any of them
  // builds a new adapter, with the current amount and card as the defaults of their widgets.
  const uiFormSchamAdapted = computed(() => {
    if (!uiFormSchema.value || !jsonSchema.value) return null
    // A function and not a fixed text, since each select has a title of its own to show as its
    // label.
    const titleAsLabel: OverrideValues = { label: ({ title }) => title }
    const questionMark = { suffixIconName: CommonIconName.QUESTION_OUTLINE, clickableIcon: true }
    return new JsonSchemaAdapter(uiFormSchema.value, jsonSchema.value)
      .addOptionsByWidget(FormControlType.Select, titleAsLabel)
      .addOptionsByWidget(FormControlType.SelectWithSearch, titleAsLabel)
      .addPropertiesByWidget(FormControlType.FastSum, { default: form.amount.value })
      .addPropertiesById(PaymentsCardField.CARD_HOLDER, { widget: FormControlType.CardName })
      .addOptionsByWidget(FormControlType.Text, initialModalProperties.value ? questionMark : {})
      .addOptionsByWidget(FormControlType.FastSum, form.fastSumWidgetOptions.value)
      .addPropertiesByWidget(FormControlType.CardExpirationDate, {
        touchedStrategy: FormFieldTouchedStrategy.Change,
        shortWidth: true,
      })
      .addPropertiesByWidget(FormControlType.CardCvv, { shortWidth: true })
      .addPropertiesByWidget(FormControlType.CreditCardSelector, { default: form.creditCardToken.value })
      .addPropertiesByWidget(FormControlType.Phone, { default: parsePhoneNumberByUIField })
  })

  return { jsonSchema, uiFormSchema, uiFormSchamAdapted, initialModalProperties }
}
