/*
 * Turns an adapter into the two props that a form takes, once the caller has configured it.
 */
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'

export interface PaymentFormProps {
  schema: FormSchema
  uiSchema: FormUiSchema
}

export function buildPaymentFormProps(
  adapter: JsonSchemaAdapter | null,
  configure: (adapter: JsonSchemaAdapter) => void,
  getExtraEntries: () => FormUiSchema,
): PaymentFormProps | null {
  if (!adapter) return null
  // What `configure` returns is ignored, so it has to change the adapter in place, before the
  // schemas are read.
  configure(adapter)
  return { schema: adapter.getFormSchema(), uiSchema: { ...adapter.getFormUiSchema(), ...getExtraEntries() } }
}
