/*
 * Serves place suggestions from a fixed list of cities and streets. A search narrows the cities by
 * country, then by words, and turns each hit into a `Place`. No state is kept, so the same input
 * gives the same answer.
 */
import type { Place } from '@/api/types/auth/formOptions'

interface City {
  name: string
  region: string
  countryCode: string
}

/**
 * The order matters: the first `NEARBY_COUNT` entries are the nearby places, and searches cut off
 * later matches first.
 */
const CITIES: City[] = [
  { name: 'Toronto', region: 'Ontario, Canada', countryCode: 'CA' },
  { name: 'Ottawa', region: 'Ontario, Canada', countryCode: 'CA' },
  { name: 'Montreal', region: 'Quebec, Canada', countryCode: 'CA' },
  { name: 'Moncton', region: 'New Brunswick, Canada', countryCode: 'CA' },
  { name: 'Vancouver', region: 'British Columbia, Canada', countryCode: 'CA' },
  { name: 'London', region: 'England, United Kingdom', countryCode: 'GB' },
  { name: 'Manchester', region: 'England, United Kingdom', countryCode: 'GB' },
  { name: 'Berlin', region: 'Germany', countryCode: 'DE' },
  { name: 'Munich', region: 'Bavaria, Germany', countryCode: 'DE' },
  { name: 'Almaty', region: 'Kazakhstan', countryCode: 'KZ' },
]

/** Every city has the same few. */
const STREETS = ['12 Harbour Road', '48 Harbour Road', '7 Kestrel Lane', '230 Lantern Street']

const NEARBY_COUNT = 3
const MAX_PREDICTIONS = 5

/**
 * The id is derived from both texts, so it is stable between calls: "Toronto" and "Ontario,
 * Canada" give `toronto-ontario-canada`.
 */
const toPlace = (mainText: string, secondaryText: string): Place => ({
  placeId: `${mainText} ${secondaryText}`.toLowerCase().replace(/\W+/g, '-'),
  mainText,
  secondaryText,
})

export function getNearbyPlaces(): Place[] {
  return CITIES.slice(0, NEARBY_COUNT).map(({ name, region }) => toPlace(name, region))
}

/** The cities or addresses of a country that hold every word of the text. */
export function findPlaces(text: string, countryCode: string, isCitySearch: boolean): Place[] {
  // Empty text splits into one empty word, which every name includes, so a blank search returns
  // the country's first places up to the limit.
  const words = text.toLowerCase().split(/[\s,]+/)
  const matches = (name: string) => words.every((word) => name.toLowerCase().includes(word))

  return CITIES.filter((city) => city.countryCode === countryCode.toUpperCase())
    .flatMap(({ name, region }) => {
      if (isCitySearch) return matches(name) ? [toPlace(name, region)] : []
      // The city name is part of the searched text, so words may mix city and street in any order:
      // "toronto 7" finds only 7 Kestrel Lane in Toronto.
      const streets = STREETS.filter((street) => matches(`${name} ${street}`))
      return streets.map((street) => toPlace(street, `${name}, ${region}`))
    })
    .slice(0, MAX_PREDICTIONS)
}
