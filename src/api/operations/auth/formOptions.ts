import { defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** The cities near the customer. */
export const getNearbyCities = defineQuery<NoInput, unknown>({
  name: 'getNearbyCities',
  path: 'autocomplete.nearbyCities',
  select: 'items { mainText secondaryText placeId }',
})

/** The currencies in which an account can be opened in a country. */
export const getCurrenciesByCountry = defineQuery<unknown, unknown>({
  name: 'getCurrenciesByCountry',
  path: 'registration.getCurrenciesByCountry',
  input: 'CountryCurrenciesRequest!',
  select: 'currencies { text value }',
})
