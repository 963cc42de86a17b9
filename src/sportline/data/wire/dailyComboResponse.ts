import { type Guard, isNullOrUndefined, isNumber, isString } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import type { MarketSpecifiersResponse } from './marketResponses'
import type { BetlineMarketTypeTag, BetlineSelectionTag } from './wireEnums'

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

export const isDailyComboSlipEntryResponse: Guard<DailyComboSlipEntryResponse> =
  bindIsValidInterface<CheckedEntryFields>({
    event: isNumber,
    market: isNumber,
    runner: isNumber,
    odds: isNumber,
  })

export const isDailyComboSlipResponse = bindIsValidInterface<DailyComboSlipResponse>({
  comboDaySettingId: [isNullOrUndefined, isNumber],
  accumulatorBoost: [isNullOrUndefined, isNumber],
  totalOddsStr: [isNullOrUndefined, isString],
  entries: bindIsArrayOf(isDailyComboSlipEntryResponse),
})

export const isDailyComboResponse = bindIsValidInterface<DailyComboResponse>({
  dailyComboInfo: bindIsArrayOf(isDailyComboSlipResponse),
})
