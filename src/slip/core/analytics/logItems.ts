import type { BetResult } from '@/api/types/bets/placeBet'
import type { BatchedSlipInfo, SlipEntry } from '@/api/types/bets/slip'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { getAllBatchedEntries } from '@/slip/core/slip-info/slipRecords'
import { BetAddLabel } from './addSource'

/** One selection in the `items` of an event. */
export interface SlipLogItem {
  event_id: string
  bet_line?: string
  bet_count: 1
}

type EventId = number | string | null | undefined

/** What the reports read of a bet in the customer's history. */
export interface LoggedHistoryItem {
  betEventId?: EventId
  betLine?: string | null
  betItems?: readonly { eventUrl?: { eventId?: EventId } | null; betLine?: string | null }[] | null
}

function toLogItem(eventId: EventId, betLine?: string | null): SlipLogItem {
  return { event_id: eventId ? String(eventId) : 'NOT PROVIDED', bet_line: betLine ?? undefined, bet_count: 1 }
}

export function slipListItemToLogItem({ event, betline }: Pick<SlipEntry, 'event' | 'betline'>): SlipLogItem {
  return toLogItem(event, betline)
}

export function getLogEntriesFromHistoryItem({ betItems, betEventId, betLine }: LoggedHistoryItem): SlipLogItem[] {
  if (!betItems?.length) return [toLogItem(betEventId, betLine)]
  return betItems.map((item) => toLogItem(item.eventUrl?.eventId, item.betLine))
}

/** Throws for an incomplete result. The bet stands all the same, so the caller must not take that for a failure. */
export function getLogBetSubmitItems({ slipInfo, betTransfer }: BetResult): SlipLogItem[] {
  if (!slipInfo || !betTransfer) throw new Error('unexpected bet result value')
  return betTransfer.items.map(({ eventId }, index) => {
    const entry = slipInfo.entries[index]
    if (!entry) throw new Error('betTransfer and slipInfo items doesnt match')
    return toLogItem(eventId, entry.betline)
  })
}

/** The entry with the names that it lacks filled in. */
export function getSlipListItemWithGtmData<Entry extends SlipEntry>(entry: Entry, betsInfo: BetsInfo): Entry {
  const info = betsInfo[getSlipEntryId(entry)]
  return {
    ...entry,
    eventName: entry.eventName || info?.eventName,
    runnerName: entry.runnerName || info?.runnerName,
    marketName: entry.marketName || info?.marketName,
    competitors: entry.competitors ?? info?.competitors,
  }
}

/** The entries of a slip that was loaded from the server, as they are reported on adding. */
export function getLogPayloadOnSlipSharedData(
  answer: BatchedSlipInfo,
  betsInfo: BetsInfo,
): (SlipEntry & { gtmAddSourceLabel: BetAddLabel })[] {
  return getAllBatchedEntries(answer.slipEntries).map((entry) => ({
    ...entry,
    competitors: betsInfo[getSlipEntryId(entry)]?.competitors ?? [],
    gtmAddSourceLabel: BetAddLabel.LOAD_SLIP,
  }))
}
