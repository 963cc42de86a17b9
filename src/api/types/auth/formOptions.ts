export interface CountryCurrenciesInput {
  countryCode: string
}

export interface CountryCurrency {
  text: string
  /** The currency's code, or "-" for a dividing line. */
  value: string
}

export interface CountryCurrenciesResult {
  currencies: CountryCurrency[] | null
}

/** A city or an address. */
export interface Place {
  placeId: string
  mainText: string
  secondaryText: string | null
}

export interface NearbyCitiesResult {
  items: Place[] | null
}

export interface AutocompleteAddressInput {
  address: string
  countryCode: string
  /** The kinds of place, comma-separated: "address", "(cities)". */
  types?: string
}

export interface AutocompleteAddressResult {
  predictions: Place[] | null
}
