import { CustomerFieldType } from '@/api/enums/auth'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSnapshot } from '@/forms/engine/useFormData'
import type { FormDataMap, FormDataObject } from '@/forms/schema/formValues'
import { type FormPhoneValue, isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { CustomCustomerFieldType } from './registrationFieldNames'

const { PHONE_INPUT_PREFIX, PHONE_INPUT_SUFFIX, PHONE_INPUT_COUNTRY } = CustomCustomerFieldType

/** Replaces the phone by its parts, as a form holds them. */
export function phoneInputInFormFilledFields(values: FormDataObject): FormDataMap {
  const { [CustomerFieldType.PHONE_INPUT]: phone, ...others } = values
  if (!isPartialFormPhoneValue(phone)) return values
  return {
    ...others,
    ...(phone.prefix !== undefined && { [PHONE_INPUT_PREFIX]: phone.prefix }),
    ...(phone.suffix !== undefined && { [PHONE_INPUT_SUFFIX]: phone.suffix }),
    ...(phone.countryCode && { [PHONE_INPUT_COUNTRY]: phone.countryCode }),
  }
}

export function getFilledPhoneValue(values: FormDataMap = {}): Partial<FormPhoneValue> {
  const { [PHONE_INPUT_PREFIX]: prefix, [PHONE_INPUT_SUFFIX]: suffix, [PHONE_INPUT_COUNTRY]: countryCode } = values
  return {
    ...(prefix != null && { prefix: String(prefix) }),
    ...(suffix != null && { suffix: String(suffix) }),
    ...(countryCode != null && { countryCode: String(countryCode) }),
  }
}

/** The country that a change has given the phone number; nothing for any other change. */
export function getChosenPhoneCountry({ field, formData }: FormOutput): string | undefined {
  const phone = formData[CustomerFieldType.PHONE_INPUT]
  return field === PHONE_INPUT_COUNTRY && isPartialFormPhoneValue(phone) ? phone.countryCode : undefined
}

/** Nothing when nothing was saved. An empty value stays untouched, so that it does not open with an error. */
export function getFormSnapshotFromFilledFields(values: FormDataMap): FormSnapshot | undefined {
  const keys = Object.keys(values)
  if (keys.length === 0) return undefined
  return { formData: { ...values }, touched: new Set(keys.filter((key) => values[key])) }
}
