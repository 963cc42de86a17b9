import type { UiFormSchema } from '@/api/types/forms'
import { getDataKey } from '@/forms/schema/dataKeys'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject, FormDataValue } from '@/forms/schema/formValues'
import { getPhoneExternalErrorValue, isPartialFormPhoneValue, PhoneSubfields } from '@/forms/schema/phoneValue'
import { getErrorsMapForOutput } from '@/forms/validation/groupErrorsByField'
import { isFile } from '@/kernel/media/FileUtils'

const PHONE_FIELD_ID = 'PHONE_INPUT'

/** The errors of the phone stand under its number part. */
export function getCustomFieldErrorKey(fieldId: string): string {
  return fieldId === PHONE_FIELD_ID ? getDataKey(fieldId, PhoneSubfields.SUFFIX) : fieldId
}

/** The text by which a form recognises the value that an error was raised for. */
function toErrorValue(value: FormDataValue | null | undefined): string {
  if (isFile(value)) return value.name
  return isPartialFormPhoneValue(value) ? getPhoneExternalErrorValue(value) : String(value ?? '')
}

export function mapFieldErrorKey(fieldId: string, formData: FormDataObject, defaultValue?: FormDataValue | null) {
  return {
    fieldKey: getCustomFieldErrorKey(fieldId),
    fieldValue: toErrorValue(formData[fieldId]) || toErrorValue(defaultValue),
  }
}

/** The complaints in the form that a server sent back, tied to the values that were submitted. */
export function extractCustomerFormErrors({ fields }: UiFormSchema, formData: FormDataObject): FormCustomErrors {
  const errors: FormCustomErrors = {}
  for (const { id, error, defaultValue } of fields ?? []) {
    if (error == null) continue
    const { fieldKey, fieldValue } = mapFieldErrorKey(id, formData, defaultValue)
    errors[fieldKey] = [{ message: error || 'Error', value: fieldValue }]
  }
  return errors
}

/** Without a value, the error refers to the same one as the error that it replaces. */
export function addCustomFieldError(
  errors: FormCustomErrors,
  fieldId: string,
  message: string,
  value?: FormDataValue | null,
): FormCustomErrors {
  const key = getCustomFieldErrorKey(fieldId)
  return { ...errors, [key]: [{ message, value: toErrorValue(value) || (errors[key]?.[0]?.value ?? '') }] }
}

/** Removes the field's error only if it still has this message. */
export function removeCustomFieldError(errors: FormCustomErrors, fieldId: string, message: string): FormCustomErrors {
  const { [getCustomFieldErrorKey(fieldId)]: entries, ...others } = errors
  return entries?.[0]?.message === message ? others : errors
}

export function removeCustomFieldErrorFromOutput(output: FormOutput, fieldId: string, message: string): FormOutput {
  // An output is arranged by field: the phone's message lies in a record of parts, not under the part's key.
  const { [fieldId]: error, ...others } = output.customErrors ?? {}
  const heldMessage = isPartialFormPhoneValue(error) ? error.suffix : error
  return heldMessage === message ? { ...output, customErrors: getErrorsMapForOutput(others) } : output
}

export function hasAnyFormErrors({ errors, customErrors }: Pick<FormOutput, 'errors' | 'customErrors'>): boolean {
  return Object.keys({ ...errors, ...customErrors }).length > 0
}
