/*
 * Translates a daily combo from the sportline feed into slip items and into the analytics labels
 * that go with them. Both functions map the same entries in order, so item and label at one index
 * belong together. Optional feed values are given the empty string, null or undefined that a slip
 * item expects.
 */
import { BetLine } from '@/api/enums/sportline'
import type { Specifiers } from '@/api/types/bets/slip'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { BetAddLabel, type SlipAddGtmData } from '@/slip/core/analytics/addSource'
import { type CompetitorsTuple, getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import {
  getMarketTypeIdentifier,
  selectionTagsToRunnerTags,
  sportEventMarketTypeToApi,
} from '@/slip/core/entries/createSlipInfoRef'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'
import type { DailyComboSlipEntryResponse, DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import type { MarketSpecifiersResponse } from '@/sportline/data/wire/marketResponses'

export interface DailyComboSlipItem extends SlipListItem {
  originalOdds: number
  originalOddsStr: string
}

const isBetLine = /* @__PURE__ */ bindIsEnumValueType(BetLine)

/**
 * Values become strings under unchanged keys, so { total: 2.5 } gives { total: '2.5' }. Missing
 * specifiers give null and not an empty object.
 */
function toSpecifiers(specifiers?: MarketSpecifiersResponse): Specifiers | null {
  if (!specifiers) return null
  return Object.fromEntries(Object.entries(specifiers).map(([id, value]) => [id, String(value)]))
}

/**
 * The plain list wins if it is exactly two strings; otherwise the names with logos get the same
 * test. A missing name becomes '' so that the pair still passes, but one or three competitors give
 * undefined.
 */
export function mapCompetitors({
  competitors,
  competitorsWithLogo,
}: Pick<DailyComboSlipEntryResponse, 'competitors' | 'competitorsWithLogo'>): CompetitorsTuple | undefined {
  return (
    getSafeCompetitorsValue(competitors) ?? getSafeCompetitorsValue(competitorsWithLogo?.map(({ name }) => name || ''))
  )
}

/** The combo's selections as the items that their runners would hand to the slip. */
export function dailyComboToSlipEntries({ entries }: DailyComboSlipResponse): DailyComboSlipItem[] {
  // The original odds and the current odds start out equal. A betline that the enum does not know
  // is dropped to undefined and not passed on.
  return entries.map((entry) => ({
    originalOdds: entry.odds,
    originalOddsStr: entry.oddsStr ?? '',
    odds: entry.odds,
    oddsStr: entry.oddsStr,
    event: entry.event,
    market: entry.market,
    runner: entry.runner,
    marketStatus: null,
    competitors: mapCompetitors(entry),
    eventName: entry.eventName ?? '',
    runnerName: entry.runnerName ?? '',
    marketName: entry.marketName ?? '',
    betline: isBetLine(entry.betline) ? entry.betline : undefined,
    zeroMargin: entry.zeroMargin,
    isPrimaryMarket: entry.isPrimaryMarket,
    runnerTags: selectionTagsToRunnerTags(entry.runnerTags),
    marketTypeIdentifier: getMarketTypeIdentifier({ marketTypeId: entry.marketTypeIdentifier }),
    marketTypeTag: sportEventMarketTypeToApi(entry.marketTypeTag),
    originalSpecifiers: toSpecifiers(entry.originalSpecifiers),
    currentSpecifiers: toSpecifiers(entry.currentSpecifiers),
    banker: false,
    ts: Date.now(),
  }))
}

export function dailyComboToSlipAddGtmData({ entries }: DailyComboSlipResponse, isFromModal = false): SlipAddGtmData[] {
  const gtmAddSourceLabel = isFromModal ? BetAddLabel.DAILY_COMBO_MODAL : BetAddLabel.DAILY_COMBO
  return entries.map(() => ({ gtmAddSourceLabel }))
}
