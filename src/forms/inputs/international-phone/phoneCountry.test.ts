// @vitest-environment node
import { expect, test } from 'vitest'
import { matchPhoneNumberAndCountryCodeMultiRegion } from './phoneCountry'

/**
 * KZ, CA and GG stand before the country that has the rest of their code, so a fallback to the
 * first candidate can be told from a match by number.
 */
const prefixes = { KZ: 7, RU: 7, CA: 1, US: 1, GG: 44, GB: 44, DE: 49, NO: 47 }
const countries = Object.entries(prefixes).map(([code, phonePrefix]) => ({ code, phonePrefix }))

// "20" is too short to tell, hence GG, the first with 44.
test.each([
  ['7', '7011234567', 'RU', 'RU'],
  ['7', '7011234567', 'DE', 'KZ'],
  ['7', '9111234567', 'DE', 'RU'],
  ['1', '7215550100', 'RU', 'SX'],
  ['1', '4165550100', 'RU', 'CA'],
  ['1', '2125550100', 'RU', 'US'],
  ['44', '20', 'RU', 'GG'],
  ['44', '1534000000', 'RU', 'JE'],
  ['47', '79000000', 'RU', 'NO'],
  ['999', '123456', 'RU', 'RU'],
])('+%s %s with %s held belongs to %s', (prefix, phoneNumber, countryCode, country) => {
  expect(matchPhoneNumberAndCountryCodeMultiRegion({ prefix, phoneNumber, countryCode, countries })).toBe(country)
})
