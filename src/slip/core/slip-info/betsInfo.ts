import type { SharedSlipEntry, SlipEntry } from '@/api/types/bets/slip'
import { type CompetitorsTuple, getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'

/** What the slip remembers of a selection, beside what the server says of it. */
export interface BetInfoItem {
  competitors?: CompetitorsTuple
  eventName?: string
  runnerName: string
  marketName: string
  isPrimaryMarket: boolean
  /** The odds that the customer chose or last accepted. */
  originalOdds: number
  originalOddsStr?: string
  /** The runner that the server replaced by this one, until the customer accepts that. */
  oldRunnerName?: string
  /** When a replacement was accepted automatically. */
  replacedAt?: number
}

/** By slip entry id. */
export type BetsInfo = Readonly<Record<string, BetInfoItem>>

const MISSING_NAME = '-'

function createBetInfoItem(entry: SlipEntry): BetInfoItem {
  return {
    competitors: getSafeCompetitorsValue(entry.competitors),
    runnerName: entry.runnerName ?? '',
    marketName: entry.marketName ?? '',
    eventName: entry.eventName ?? undefined,
    originalOdds: entry.odds,
    originalOddsStr: entry.oddsStr ?? undefined,
    isPrimaryMarket: entry.isPrimaryMarket ?? false,
  }
}

export function convertSlipListItemToBetsInfoObject(item: SlipListItem): BetsInfo {
  return { [getSlipEntryId(item)]: createBetInfoItem(item) }
}

export function getBetsInfoFromSharedSlipEntry(entry: SharedSlipEntry): BetInfoItem {
  const { competitors, eventName, ...item } = createBetInfoItem({ ...entry, isPrimaryMarket: entry.primaryMarket })
  return {
    ...item,
    ...(competitors ? { competitors } : { eventName }),
    runnerName: item.runnerName || MISSING_NAME,
    marketName: item.marketName || MISSING_NAME,
  }
}

/** Takes the names from the entry, but keeps the odds that the customer agreed to. */
export function updateBetsInfoItemBySlipEntry({
  sourceItem,
  entry,
}: {
  sourceItem: BetInfoItem
  entry: SlipEntry
}): BetInfoItem {
  return {
    ...sourceItem,
    competitors: getSafeCompetitorsValue(entry.competitors) ?? sourceItem.competitors,
    eventName: entry.eventName || sourceItem.eventName,
    runnerName: entry.runnerName || sourceItem.runnerName,
    marketName: entry.marketName || sourceItem.marketName,
    isPrimaryMarket: entry.isPrimaryMarket ?? sourceItem.isPrimaryMarket,
    originalOdds: sourceItem.originalOdds || entry.odds,
    originalOddsStr: sourceItem.originalOddsStr || (entry.oddsStr ?? undefined),
  }
}

/** The item for an entry of a restored slip. Only a replaced runner may come back without a saved one. */
export function syncBetsInfoItem({
  entry,
  id,
  oldBetsInfo,
  runnerReplaceEnabled,
}: {
  entry: SlipEntry
  id: string
  oldBetsInfo: BetsInfo
  runnerReplaceEnabled: boolean
}): BetInfoItem {
  const saved = oldBetsInfo[id]
  // A shared slip may come in another odds format.
  if (saved?.originalOdds === entry.odds) return { ...saved, originalOddsStr: entry.oddsStr ?? saved.originalOddsStr }
  if (saved) return saved
  if (!runnerReplaceEnabled) throw new Error('Actual data is not matches to saved betsInfoObject')

  const item = createBetInfoItem(entry)
  if (!item.runnerName || !item.marketName || !(item.competitors || item.eventName)) {
    throw new Error('Enable to set BetInfoItem from slipEntry because some fields are empty')
  }
  return item
}
