import type { FormSnapshot } from '@/forms/engine/useFormData'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'

/** A form's state less the card number and the security code that were typed into it. */
export function withoutCardSecrets({ formData, touched }: FormSnapshot, { fields }: FormUiSchema): FormSnapshot {
  function isKept(name: string): boolean {
    const { widget, disabled } = fields?.[name] ?? {}
    return !!disabled || (widget !== FormControlType.CardNumber && widget !== FormControlType.CardCvv)
  }
  return {
    formData: Object.fromEntries(Object.entries(formData).filter(([name]) => isKept(name))),
    touched: new Set([...touched].filter(isKept)),
  }
}
