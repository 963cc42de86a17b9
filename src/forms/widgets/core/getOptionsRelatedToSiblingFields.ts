import type { FormFieldOptions } from '@/forms/schema/FormUiSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isString } from '@/kernel/guards/guards'

/**
 * The options without those that name other fields, and with the value of the field `relatedFieldId` under
 * `optionKey`. While that field is empty, the option keeps its own value.
 */
export function getOptionsRelatedToSiblingFields(
  optionKey: string,
  relatedFieldId: unknown,
  formData: FormDataObject | undefined,
  options: FormFieldOptions = {},
): FormFieldOptions {
  const { relatedCountryFieldId: _country, relatedCityFieldId: _city, ...ownOptions } = options
  const siblingValue = isString(relatedFieldId) ? formData?.[relatedFieldId] : undefined
  return siblingValue ? { ...ownOptions, [optionKey]: siblingValue } : ownOptions
}
