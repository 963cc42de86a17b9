/*
 * Extends a phone field with a choice of country: it completes the field's props, holds the
 * modal's open state and turns a choice or a foreign number into events. The number itself is not
 * kept here; its parts go out under separate names and return as props.
 */
import { computed, ref, type EmitFn } from 'vue'
import type { Country } from '@/api/operations/system/system'
import type { InternationalNumber } from '@/forms/inputs/phone/internationalNumber'
import type { PhoneInputEvents, PhoneInputProps } from '@/forms/inputs/phone/phoneInputProps'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { matchPhoneNumberAndCountryCodeMultiRegion } from './phoneCountry'
import type { CountryChoice } from './useCountriesSelector'

export interface InternationalPhoneInputProps extends PhoneInputProps {
  /** The countries to offer; all known ones when empty or absent. */
  prefixes?: readonly Country[]
}

export function useInternationalPhoneInput(props: InternationalPhoneInputProps, emit: EmitFn<PhoneInputEvents>) {
  const countryStore = useCountryStore()
  const isModalOpen = ref(false)
  const countries = computed(() => (props.prefixes?.length ? props.prefixes : countryStore.countriesData))

  // Countries can share a code, so US and CA together give a single "1".
  const diallingCodes = computed(() => [...new Set(countries.value.map(({ phonePrefix }) => String(phonePrefix)))])

  const phoneProps = computed<PhoneInputProps>(() => {
    // `prefixes` is taken out because the inner field gets `diallingCodes` instead.
    const { prefixes: _prefixes, ...own } = props
    // The held country stays while it has the dialling code. With prefix 44 and US held, the
    // number decides among the countries with 44.
    const countryCode = matchPhoneNumberAndCountryCodeMultiRegion({
      phoneNumber: props.value ?? '',
      prefix: String(props.prefix ?? ''),
      countries: countries.value,
      countryCode: props.countryCode || countryStore.countryCode,
    })
    return { ...own, countryCode, diallingCodes: diallingCodes.value }
  })

  function closeModal() {
    isModalOpen.value = false
  }

  function onPrefixClick() {
    isModalOpen.value = !isModalOpen.value
    emit('prefix-click')
  }

  function selectCountry({ prefix, code }: CountryChoice) {
    emit('change', { target: { name: `${props.name}/${PhoneSubfields.PREFIX}`, value: prefix } })
    emit('change', { target: { name: `${props.name}/${PhoneSubfields.COUNTRY_CODE}`, value: code } })
    closeModal()
  }

  /** For a number that was pasted, filled in or typed with another dialling code. */
  function takeForeignNumber({ prefix, suffix }: InternationalNumber) {
    // No country has an empty code, so the number alone decides: +1 416 gives CA if both CA and US
    // are offered, even when US was held.
    const question = { prefix, phoneNumber: suffix, countries: countries.value, countryCode: '' }
    selectCountry({ prefix, code: matchPhoneNumberAndCountryCodeMultiRegion(question) })
    // The suffix follows the prefix and the country, and comes without the dialling code.
    emit('input', { target: { name: `${props.name}/${PhoneSubfields.SUFFIX}`, value: suffix } })
  }

  return { countries, phoneProps, isModalOpen, closeModal, onPrefixClick, selectCountry, takeForeignNumber }
}
