/*
 * Holds what the two-factor forms share: the schema for the code, the options of its text field,
 * and the reading of the typed value.
 */
import { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormFieldOptions } from '@/forms/schema/FormUiSchema'
import { isString } from '@/kernel/guards/guards'

/** Six digits from the authenticator app, or a reserved code of eight. */
export const tfaCodeSchema: FormSchema = {
  type: 'object',
  required: ['code'],
  properties: { code: { type: 'string', pattern: '^(\\d{6}|\\d{8})$' } },
}

export const tfaCodeFieldOptions: FormFieldOptions = {
  autocomplete: 'off',
  type: TextInputTypes.TEL,
  isCode: true,
  isYmDisableKeys: true,
}

/**
 * A value that is missing or not a string gives an empty text, so callers need no check of their
 * own.
 */
export function getTypedCode({ formData }: FormOutput): string {
  return isString(formData.code) ? formData.code : ''
}
