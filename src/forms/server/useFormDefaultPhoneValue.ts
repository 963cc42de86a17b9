import { computed } from 'vue'
import { matchPhoneNumberAndCountryCodeMultiRegion } from '@/forms/inputs/international-phone/phoneCountry'
import { type FormPhoneValue, isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { maskPhoneNumberForLog } from '@/kernel/text/masking'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCountryStore } from '@/stores/root/useCountryStore'

export type CompletePhoneValue = Required<FormPhoneValue>

/** A phone number as it travels in a login. */
export function getPhoneString({ prefix = '', suffix = '' }: Partial<FormPhoneValue>): string {
  return `+${prefix}${suffix}`
}

function normalizePhone(input: string | number): string {
  return String(input)
    .replace(/^\+/, '')
    .replace(/[\s()-]/g, '')
}

/** Values for the phone field of a form, by the customer's country. */
export function useFormDefaultPhoneValue() {
  const country = useCountryStore()
  const customer = useCustomerDataStore()
  /** The account's, wherever the customer is now. A guest has only the country where they are. */
  const ownCountry = computed(
    () => country.countriesData.find(({ code }) => code === customer.country) ?? country.currentCustomerCountryData,
  )

  function matchCountryCode(prefix: string, phoneNumber: string): string {
    const countryCode = ownCountry.value.code
    return matchPhoneNumberAndCountryCodeMultiRegion({
      phoneNumber,
      prefix,
      countryCode,
      countries: country.countriesData,
    })
  }

  function getDefaultPhoneValueForForm(value: Partial<FormPhoneValue> = {}): CompletePhoneValue {
    const prefix = value.prefix || String(ownCountry.value.phonePrefix)
    const suffix = value.suffix ?? ''
    return { prefix, suffix, countryCode: matchCountryCode(prefix, suffix) }
  }

  /** Null for a number that no country's prefix begins. */
  function parsePhone(input: string | number): CompletePhoneValue | null {
    const phone = normalizePhone(input)
    // The order of the server's list decides, not the length of the prefix.
    const [first, second] = country.countriesData.filter(({ phonePrefix }) => phone.startsWith(String(phonePrefix)))
    if (!first) {
      logger.error('unable to parse phone number', { length: phone.length, phone: maskPhoneNumberForLog(phone) })
      return null
    }
    const prefix = String(first.phonePrefix)
    const suffix = phone.slice(prefix.length)
    return { prefix, suffix, countryCode: second ? matchCountryCode(prefix, suffix) : first.code }
  }

  /** What a phone field shows for the default that the server gave it. */
  function parsePhoneNumberByUIField({ defaultValue }: { defaultValue?: unknown }): CompletePhoneValue {
    const countryCode = ownCountry.value.code
    const listed = country.countriesData.find(({ code }) => code.toUpperCase() === countryCode.toUpperCase())
    const prefix = listed ? String(listed.phonePrefix) : ''

    function parseOrKeep(phone: string, given: string): CompletePhoneValue {
      const parsed = parsePhone(phone)
      return parsed?.countryCode.length === 2 ? parsed : { prefix, countryCode, suffix: normalizePhone(given) }
    }

    if (isPartialFormPhoneValue(defaultValue)) {
      const { prefix: givenPrefix = '', suffix = '' } = defaultValue
      return parseOrKeep((givenPrefix || prefix) + suffix, givenPrefix + suffix)
    }
    if (isString(defaultValue) && defaultValue) return parseOrKeep(defaultValue, defaultValue)
    return { prefix, countryCode, suffix: '' }
  }

  return { getDefaultPhoneValueForForm, parsePhone, parsePhoneNumberByUIField }
}
