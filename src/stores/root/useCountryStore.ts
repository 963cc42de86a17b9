/*
 * Holds the list of countries and the code in force, and derives from them a country that is
 * always defined, even before the root settings arrive or when the list is empty. Analytics
 * follows the derived code, not the raw one.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { Country } from '@/api/operations/system/system'
import { isSamePlainObject } from '@/kernel/values/equality'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'

const FALLBACK_COUNTRY: Country = { code: 'RU', name: '', phonePrefix: 7, popular: false }

export const useCountryStore = defineStore('country', () => {
  const countriesData = shallowRef<readonly Country[]>([FALLBACK_COUNTRY])
  const rootSettingsCountryCode = ref(FALLBACK_COUNTRY.code)
  /** The country that the server found for the device's address. */
  const geoIpCountryCode = ref(FALLBACK_COUNTRY.code)

  const findCountry = (code: string) => countriesData.value.find((country) => country.code === code)
  const listedCountry = computed(() => findCountry(rootSettingsCountryCode.value))
  const firstCountry = computed(() => countriesData.value[0] ?? FALLBACK_COUNTRY)

  // A code that is not listed gives way to the first country: with DE and FR in the list, "XX"
  // gives "DE".
  const countryCode = computed(() => (listedCountry.value ?? firstCountry.value).code)
  const currentCustomerCountryData = computed(
    () => listedCountry.value ?? findCountry(FALLBACK_COUNTRY.code) ?? firstCountry.value,
  )

  function setInitialCountryModuleData(data: { countryCode: string; countriesData: readonly Country[] }) {
    // Every refresh of the root settings brings the list again; an open country select must not be rebuilt for it.
    if (!isSamePlainObject(data.countriesData, countriesData.value)) {
      // A new array is needed, as a `shallowRef` does not notice changes made inside the old one.
      countriesData.value = [...data.countriesData]
    }
    rootSettingsCountryCode.value = data.countryCode
    geoIpCountryCode.value = data.countryCode
  }

  function setCountryCode(code: string) {
    // `geoIpCountryCode` stays as the server found it.
    rootSettingsCountryCode.value = code
  }

  // Runs at once, so analytics has the fallback country until the settings come.
  watch(countryCode, useAnalyticsCommonDataStore().setCountry, { immediate: true })

  return {
    countriesData,
    rootSettingsCountryCode,
    geoIpCountryCode,
    countryCode,
    currentCustomerCountryData,
    setInitialCountryModuleData,
    setCountryCode,
  }
})

/** The customer's country code. */
export function useCountry() {
  const store = useCountryStore()
  // Computed, so that callers who destructure it still follow later changes.
  return { country: computed(() => store.countryCode) }
}
