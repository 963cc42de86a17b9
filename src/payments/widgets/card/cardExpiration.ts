/*
 * Gives the expiry field its mask and converts its input into the form's value.
 */
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { toPattern } from '@/forms/inputs/mask/maskPattern'
import type { FormDataEvent } from '@/forms/schema/formValues'

export const CARD_EXPIRATION_PATTERN = '99/99'

/** The input reports bare digits; a form holds "MM/YY". */
export function inputExpirationDateToFormDataEvent({ target }: InputValueEvent): FormDataEvent {
  // The digits 1226 become "12/26" through the pattern.
  return { name: target.name, value: toPattern(target.value, { pattern: CARD_EXPIRATION_PATTERN }) }
}
