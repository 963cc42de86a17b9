/*
 * Picks a mobile operator's logo from the first digits of a phone number and hands it to a setter,
 * for typed numbers as well as for prefilled ones.
 */
import type { UiFormSchema } from '@/api/types/forms'
import airtel from '@/assets/payments/airtel.svg?no-inline'
import halo from '@/assets/payments/halo.svg?no-inline'
import mPesa from '@/assets/payments/m-pesa.svg?no-inline'
import tigo from '@/assets/payments/tigo.svg?no-inline'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'

const LOGOTYPED_COUNTRY_CODE_TANZANIA = '255'

/** The mobile operators, by the first digits of a national number. */
const OPERATOR_LOGOS = [
  [/^62/, halo],
  [/^(65|67|71|77)/, tigo],
  [/^(68|69|78)/, airtel],
  [/^7[4-6]/, mPesa],
] as const

type LogoSetter = (logo: string) => void

/**
 * Another country code returns before the setter, so the present logo stays. Within the country, a
 * number that fits no pattern clears it: 741234567 matches 7[4-6] and gives mPesa, while 701234567
 * gives an empty string.
 */
export function changeLogoIfNeeded(phone: unknown, options: Record<string, unknown> | undefined, setLogo: LogoSetter) {
  if (options?.logotypedCountryCode !== LOGOTYPED_COUNTRY_CODE_TANZANIA) return
  const number = isFormPhoneValue(phone) ? phone.suffix : ''
  setLogo(OPERATOR_LOGOS.find(([pattern]) => pattern.test(number))?.[1] ?? '')
}

/** For a step that comes with the number already filled in. */
export function processPhoneLogo({ fields }: UiFormSchema, setLogo: LogoSetter) {
  // A form without a phone field leaves the logo untouched.
  const field = fields?.find(({ id }) => id === PaymentFormFieldName.PHONE)
  if (field) changeLogoIfNeeded(field.defaultValue, JsonSchemaAdapter.mapToObject(field.options), setLogo)
}
