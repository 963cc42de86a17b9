import PaymentInput from '@/forms/inputs/amount/PaymentInput.vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { createFormFieldWidget } from '@/forms/widgets/core/createFormFieldWidget'
import { useFormDataEvents } from '@/forms/widgets/core/widgetEvents'

/** An emptied field leaves the form's data: as an empty text it would break the schema's pattern of an amount. */
export const FormLimitInput = createFormFieldWidget(PaymentInput, {
  name: 'FormLimitInput',
  useEvents: (emit) =>
    useFormDataEvents(emit, ({ target: { name, value } }: InputValueEvent<string>) => ({
      name,
      value: value || undefined,
    })),
})
