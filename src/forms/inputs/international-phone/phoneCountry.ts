import type { Country } from '@/api/operations/system/system'

const canadianAreaCodes = `204 226 236 249 250 257 263 289 306 343 354 365 367 368 382 403 416 418 428 431 437 438 450
  468 474 506 514 519 548 579 581 584 587 604 613 639 647 672 683 705 709 742 753 778 780 782 807 819 825 867 873 879
  902 905 942`.split(/\s+/)
const isleOfManAreaCodes = ['1624', '7524', '7624', '7924']
const jerseyAreaCodes = ['1534', '7509', '7700', '7797', '7829', '7937']
const guernseyAreaCodes = ['1481', '7781', '7839', '7911']

const MIN_TELLING_LENGTH = 3

/** For a dialling code that countries share: the country that has the rest, and how the others' numbers begin. */
const SHARED_PREFIXES: Record<string, [rest: string, beginnings: Record<string, string[]>] | undefined> = {
  1: ['US', { SX: ['721'], CA: canadianAreaCodes }],
  7: ['RU', { KZ: ['6', '7'] }],
  44: ['GB', { IM: isleOfManAreaCodes, JE: jerseyAreaCodes, GG: guernseyAreaCodes }],
  47: ['NO', { SJ: ['79'] }],
  61: ['AU', { CX: ['89164'], CC: ['89162'] }],
  212: ['MA', { EH: ['5288', '5289'] }],
  246: ['UM', { IO: ['37', '38'] }],
  262: ['RE', { YT: ['269', '639'] }],
  358: ['FI', { AX: ['018'] }],
  500: ['FK', { GS: ['4'] }],
  672: ['AQ', { NF: ['3'] }],
}

export interface PhoneCountryQuestion {
  phoneNumber: string
  /** The dialling code, without the plus. */
  prefix: string
  countries: readonly Pick<Country, 'code' | 'phonePrefix'>[]
  /** The country held so far. It wins whenever it has the dialling code. */
  countryCode: string
}

/** The country of a phone number. */
export function matchPhoneNumberAndCountryCodeMultiRegion(question: PhoneCountryQuestion): string {
  const { phoneNumber, prefix, countries, countryCode } = question
  const candidates = countries.filter(({ phonePrefix }) => String(phonePrefix) === prefix).map(({ code }) => code)
  const [first] = candidates
  if (!first || candidates.includes(countryCode)) return countryCode

  const rules = SHARED_PREFIXES[prefix]
  if (!rules || candidates.length === 1 || phoneNumber.length < MIN_TELLING_LENGTH) return first
  const [rest, beginnings] = rules
  const match = Object.entries(beginnings).find(([, starts]) => starts.some((start) => phoneNumber.startsWith(start)))
  return match?.[0] ?? rest
}
