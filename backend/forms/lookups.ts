/*
 * Exposes the currency and place lookups as operations of one subject, unpacking each input and
 * wrapping each list in the result object that the client expects.
 */
import type {
  AutocompleteAddressInput,
  AutocompleteAddressResult,
  CountryCurrenciesInput,
  CountryCurrenciesResult,
  NearbyCitiesResult,
} from '@/api/types/auth/formOptions'
import { defineSubject } from '@backend/core/defineSubject'
import { getCountryCurrencies } from './currencies'
import { findPlaces, getNearbyPlaces } from './places'

/** What selects and address fields ask for while a form is filled in. */
export const formLookups = defineSubject({
  name: 'form-lookups',

  operations: {
    getCurrenciesByCountry: ({ countryCode }: CountryCurrenciesInput): CountryCurrenciesResult => ({
      currencies: getCountryCurrencies(countryCode),
    }),

    getNearbyCities: (): NearbyCitiesResult => ({ items: getNearbyPlaces() }),

    // Only the exact value `(cities)` searches by city name. Any other value, or none, searches
    // street addresses.
    autocompleteAddress: ({ address, countryCode, types }: AutocompleteAddressInput): AutocompleteAddressResult => ({
      predictions: findPlaces(address, countryCode, types === '(cities)'),
    }),
  },
})
