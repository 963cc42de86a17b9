import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type {
  AutocompleteAddressInput,
  AutocompleteAddressResult,
  CountryCurrenciesInput,
  CountryCurrenciesResult,
  NearbyCitiesResult,
} from '@/api/types/auth/formOptions'

/** The cities or addresses that a typed text may be the start of. */
export const autocompleteAddress = defineQuery<AutocompleteAddressInput, AutocompleteAddressResult | null>({
  name: 'autocompleteAddress',
  path: 'autocomplete.address',
  input: 'AutocompleteAddressRequest!',
  select: 'predictions { mainText secondaryText placeId }',
})

/** The cities near the customer. */
export const getNearbyCities = defineQuery<NoInput, NearbyCitiesResult | null>({
  name: 'getNearbyCities',
  path: 'autocomplete.nearbyCities',
  select: 'items { mainText secondaryText placeId }',
})

/** The currencies in which an account can be opened in a country. */
export const getCurrenciesByCountry = defineQuery<CountryCurrenciesInput, CountryCurrenciesResult | null>({
  name: 'getCurrenciesByCountry',
  path: 'registration.getCurrenciesByCountry',
  input: 'CountryCurrenciesRequest!',
  select: 'currencies { text value }',
})
