import type { LoginType } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { formPhoneValueToApiPhoneInput } from '@/forms/server/formParams'
import { isString } from '@/kernel/guards/guards'

export type RestoreType = LoginType.EMAIL | LoginType.PHONE

/** The field names of the server's restore schemas. */
export enum RestorePasswordFieldName {
  EMAIL = 'email',
  PHONE = 'phone',
  CAPTCHA_TOKEN = 'captchaAnswer',
  CAPTCHA_ANSWER_V3 = 'captchaAnswerV3',
  CAPTCHA_TOKEN_TURNSTILE = 'captchaAnswerTurnstile',
  CODE = 'sms',
  PASSWORD = 'pwd',
}

/** Stands in while a schema is missing. */
export const EMPTY_SCHEMA: FormSchema = { type: 'object', properties: {} }

export function readText(formData: FormDataObject, name: RestorePasswordFieldName): string | undefined {
  const value = formData[name]
  return isString(value) ? value : undefined
}

export function toPhoneRecord(value: unknown): PhoneNumberInput {
  return formPhoneValueToApiPhoneInput(isPartialFormPhoneValue(value) ? value : {})
}

/** The hidden captcha field is empty until a captcha is solved, so its error alone stops nothing. */
export function hasBlockingErrors({ errors }: FormOutput): boolean {
  return Object.keys(errors ?? {}).some((name) => name !== RestorePasswordFieldName.CAPTCHA_TOKEN)
}
