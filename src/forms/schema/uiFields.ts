import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { FormControlType } from './FormControlType'
import type { FormUiSchema, FormUiSchemaField } from './FormUiSchema'

export const isFormWidget = bindIsEnumValueType(FormControlType)

export function getWidget(field: FormUiSchemaField | undefined): FormControlType {
  return field?.widget ?? FormControlType.Text
}

export function isFieldHidden(field: FormUiSchemaField | undefined): boolean {
  return field?.hidden ?? field?.widget === FormControlType.Hidden
}

/** The fields that the customer cannot change, and whose errors therefore neither show nor count. */
export function getIgnoredFields({ fields = {} }: FormUiSchema): Set<string> {
  return new Set(Object.keys(fields).filter((name) => isFieldHidden(fields[name]) || fields[name]?.disabled))
}
