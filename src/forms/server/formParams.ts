/*
 * Converts form values into the parameters that the server accepts, keeping the order of the
 * form's entries.
 */
import type { FormParam } from '@/api/types/forms'
import type { FormDataObject } from '@/forms/schema/formValues'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { isBoolean, isObject } from '@/kernel/guards/guards'

/** The shape in which the server takes the data of its forms. */
export function mapFormData(formData: FormDataObject): FormParam[] {
  return Object.entries(formData).map(([key, value]) => ({
    key,
    value: isObject(value) || isBoolean(value) ? value : String(value ?? ''),
  }))
}

export const mapRegistrationFormData = mapFormData

/**
 * Leaves out countryCode and fills a missing part with an empty string, so both keys are present.
 */
export function formPhoneValueToApiPhoneInput({ prefix = '', suffix = '' }: Partial<FormPhoneValue>) {
  return { prefix, suffix }
}
