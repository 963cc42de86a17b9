import type { MarketStatus, SlipStatus, SlipTypeId } from '@/api/enums/bets'
import type { TransferType } from '@/api/enums/bonuses'
import type { BetLine, MarketTypeTag, RunnerTag } from '@/api/enums/sportline'

/** The format in which the server writes the `…Str` odds. */
export type OddsFormat = 'CLASSIC' | 'AMERICA'

/** The line of a total or handicap market, from specifier id to value. */
export type Specifiers = Record<string, string>

/** A selection as it is sent: without names and without formatted odds. */
export interface SlipEntryInput {
  /** When the record was made, in milliseconds. */
  ts?: number | null
  event: number
  market: number
  runner: number
  /** Decimal odds. */
  odds: number
  banker?: boolean | null
  /** Unset while the market is open and unchanged. */
  marketStatus?: MarketStatus | null
  betline?: BetLine | null
  zeroMargin?: boolean | null
  runnerTags?: readonly RunnerTag[] | null
  marketTypeIdentifier?: number | null
  marketTypeTag?: MarketTypeTag | null
  currentSpecifiers?: Specifiers | null
  originalSpecifiers?: Specifiers | null
  /** A number marks the entry as part of a bet builder. */
  betBuilderOdds?: number | null
}

/** One runner of one market of one event in the slip. */
export interface SlipEntry extends SlipEntryInput {
  oddsStr?: string | null
  betBuilderOddsStr?: string | null
  competitors?: readonly string[] | null
  eventName?: string | null
  marketName?: string | null
  runnerName?: string | null
  sportName?: string | null
  regionName?: string | null
  leagueName?: string | null
  isPrimaryMarket?: boolean | null
  kickoff?: number | null
}

/** An entry of a slip that was saved under a booking code or left unplaced. */
export interface SharedSlipEntry extends Omit<SlipEntry, 'isPrimaryMarket'> {
  primaryMarket?: boolean | null
  competitorsWithLogo?: readonly { id: number; name: string; logo?: string | null; logoSource?: string | null }[] | null
}

export interface SharedSlip {
  slipEntries: readonly SharedSlipEntry[]
  slipType: string
  /** How many entries the slip had when it was saved. */
  slipSize: number
}

/** A bet layout that the entries allow. */
export interface SlipType {
  /** "s" for singles, "e-3" for an accumulator of three, "0_2/3" for all pairs of three without bankers. */
  code: string
  typeId: SlipTypeId
  shortName?: string | null
}

interface CampaignFields {
  campaignId?: number | string | null
  campaignType?: string | null
  promoActionUrl?: string | null
  promoActionCategoryId?: string | null
  /** Whether it may be used at the slip's odds. */
  oddsValid: boolean
  expiredAt?: number | null
}

export interface FreeBet extends CampaignFields {
  freeBetId: number
  name: string
  amount: number
  transferType: TransferType
  /** Key of the campaign's terms page. */
  promoActionTermsPage?: string | null
}

/** The wager behind the sport bonus wallet. */
export interface SportWager extends CampaignFields {
  bonusId: number
  campaignName?: string | null
  minStake?: number | null
  maxStake?: number | null
  availableBalance?: number | null
  progressPercent?: number | null
  /** Key of the campaign's terms page. */
  campaignTerms?: string | null
}

export interface BetBuilderSelection {
  eventId: number
  marketId: number
  selectionId: number
}

export interface SlipTraceLine {
  timestamp: number
  error?: boolean | null
  contents: readonly { typeId: string; data?: string | null; name?: string | null }[]
}

/** What the server makes of one bet: a single, or a combination of all entries. */
export interface SlipInfo {
  status: SlipStatus
  maxSlipSize?: number | null
  maxSystemSize?: number | null
  maxBankers?: number | null
  minStake?: number | null
  maxStake?: number | null
  totalOdds?: number | null
  totalOddsStr?: string | null
  totalOddsWithoutAccumulatorBoost?: number | null
  totalOddsWithoutAccumulatorBoostStr?: string | null
  accumulatorBoost?: number | null
  taxPercent?: number | null
  message?: string | null
  slipType?: string | null
  /** The boost is a daily combo's own. */
  isCustomBoost?: boolean | null
  entries: readonly SlipEntry[]
  slipTypes?: readonly SlipType[] | null
  freeBets?: readonly FreeBet[] | null
  wager?: SportWager | null
  suitableBBSelectionsLoaded?: boolean | null
  suitableBBSelections?: readonly BetBuilderSelection[] | null
  trace?: { lines?: readonly SlipTraceLine[] | null } | null
}

export interface SlipInfoRequestItem {
  strictChange: boolean
  slipType: string | null
  entries: readonly SlipEntryInput[]
  comboDaySettingId?: number
}

export interface BatchSlipInfoRequest {
  /** One item for each single, or one item with all entries. */
  slipEntries: readonly SlipInfoRequestItem[]
  slipType: string | null
  oddsType: OddsFormat
  /** Asks the server to keep the slip as the customer's unplaced one. */
  needSave: boolean
  freeBetId?: number
  bonusId?: number
}

export interface BatchedSlipInfo {
  /** One record for each request item, in the same order. */
  slipEntries: readonly SlipInfo[]
  /** Whether the entries can be combined into one bet. */
  combiAvailable: boolean
  accumulatorBoostMinOddsStr?: string | null
}
