/*
 * Describes the daily combo answer and checks it from the inside out: competitors within entries,
 * entries within slips, slips within the answer. The numbers that identify an entry and its odds
 * are required, while the descriptive fields may be null or missing. A failure at an inner level
 * fails the levels around it, so one bad entry costs the whole answer.
 */
import { isNullOrUndefined, isNumber, isString, isTimestamp, isArray } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import type { MarketSpecifiersResponse } from './marketResponses'
import type { BetlineMarketTypeTag, BetlineSelectionTag } from './wireEnums'

/**
 * Kept apart from the descriptive fields so that isEntryKey can be bound to exactly these required
 * numbers.
 */
interface CheckedEntryFields {
  event: number
  market: number
  runner: number
  odds: number
}

export interface DailyComboCompetitorResponse {
  id: number
  name: string
  logo?: string
  logoSource?: string
}

/**
 * Some fields here are declared but not tested, among them betline, competitors, zeroMargin and
 * the specifiers. A reader that comes to depend on one should add it to isEntryDescription.
 */
export interface DailyComboSlipEntryResponse extends CheckedEntryFields {
  oddsStr?: string
  eventName?: string
  marketName?: string
  runnerName?: string
  sportName?: string
  regionName?: string
  leagueName?: string
  betline?: string
  kickoff?: number
  zeroMargin?: boolean
  isPrimaryMarket?: boolean
  runnerTags?: BetlineSelectionTag[]
  marketTypeIdentifier?: string
  marketTypeTag?: BetlineMarketTypeTag
  originalSpecifiers?: MarketSpecifiersResponse
  currentSpecifiers?: MarketSpecifiersResponse
  /** The two names. */
  competitors?: string[]
  competitorsWithLogo?: DailyComboCompetitorResponse[]
  score?: string
  urlName?: string
  regionUrlName?: string
  leagueUrlName?: string
  family?: string
}

export interface DailyComboSlipResponse {
  /** Goes back to the server with a bet that is placed from the combo. */
  comboDaySettingId?: number | null
  accumulatorBoost?: number | null
  totalOddsStr?: string | null
  entries: DailyComboSlipEntryResponse[]
}

export interface DailyComboResponse {
  dailyComboInfo: DailyComboSlipResponse[]
}

const isEntryKey = bindIsValidInterface<CheckedEntryFields>({
  event: isNumber,
  market: isNumber,
  runner: isNumber,
  odds: isNumber,
})

/**
 * A list of guards means that one match is enough: null, a missing field or "Cup" passes, while 5
 * fails.
 */
const text = [isNullOrUndefined, isString]
/**
 * Tests name and logo; id and logoSource are taken on the word of the type.
 */
const isCompetitor = bindIsValidInterface<Record<string, unknown>>({ name: text, logo: text })

/** What the card and the slip read of an entry. They can do without any of it, but not with a wrong type. */
const isEntryDescription = bindIsValidInterface<Record<string, unknown>>({
  oddsStr: text,
  eventName: text,
  marketName: text,
  runnerName: text,
  sportName: text,
  regionName: text,
  leagueName: text,
  score: text,
  family: text,
  kickoff: [isNullOrUndefined, isTimestamp],
  runnerTags: [isNullOrUndefined, isArray],
  competitorsWithLogo: [isNullOrUndefined, bindIsArrayOf(isCompetitor)],
})

/**
 * Neither guard covers the full type, so the predicate in the signature is what vouches for the
 * remaining fields; the compiler does not check that claim.
 */
export function isDailyComboSlipEntryResponse(value: unknown): value is DailyComboSlipEntryResponse {
  return isEntryDescription(value) && isEntryKey(value)
}

/**
 * The settings around the entries may be null, but the entries list itself is required.
 */
export const isDailyComboSlipResponse = bindIsValidInterface<DailyComboSlipResponse>({
  comboDaySettingId: [isNullOrUndefined, isNumber],
  accumulatorBoost: [isNullOrUndefined, isNumber],
  totalOddsStr: text,
  entries: bindIsArrayOf(isDailyComboSlipEntryResponse),
})

export const isDailyComboResponse = bindIsValidInterface<DailyComboResponse>({
  dailyComboInfo: bindIsArrayOf(isDailyComboSlipResponse),
})
