import { isOptionalString, isRecord, isString } from '@/kernel/guards/guards'

export enum PhoneSubfields {
  PREFIX = 'prefix',
  SUFFIX = 'suffix',
  COUNTRY_CODE = 'countryCode',
}

export interface FormPhoneValue {
  /** The dialling code. */
  prefix?: string
  /** The national number. */
  suffix: string
  countryCode?: string
}

export function isPartialFormPhoneValue(value: unknown): value is Partial<FormPhoneValue> {
  return isRecord(value) && [value.prefix, value.suffix, value.countryCode].every(isOptionalString)
}

export function isFormPhoneValue(value: unknown): value is FormPhoneValue {
  return isPartialFormPhoneValue(value) && isString(value.suffix)
}

/** Countries are compared only when both values name one. */
export function isSameFormPhoneValue(a: unknown, b: unknown): boolean {
  if (a === b) return true
  if (!isFormPhoneValue(a) || !isFormPhoneValue(b) || a.prefix !== b.prefix || a.suffix !== b.suffix) return false
  return !a.countryCode || !b.countryCode || a.countryCode === b.countryCode
}

/** The `value` that a server error on a phone field carries. */
export function getPhoneExternalErrorValue({ prefix, suffix }: { prefix?: unknown; suffix?: unknown }): string {
  return [prefix, suffix].filter(isString).join('')
}
