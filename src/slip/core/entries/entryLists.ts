import { MarketStatus } from '@/api/enums/bets'
import { BetLine } from '@/api/enums/sportline'
import type { SlipEntry } from '@/api/types/bets/slip'
import { isEntryWithPausedMarket, isUnavailableEntryStatus } from './entryRules'
import { getSlipEntryId } from './slipEntryId'

export function isLiveEventSlipEntry({ betline }: Pick<SlipEntry, 'betline'>): boolean {
  return betline === BetLine.LIVE
}

export function hasPriceStatus({ marketStatus }: SlipEntry): boolean {
  return marketStatus === MarketStatus.PRICE_UP || marketStatus === MarketStatus.PRICE_DOWN
}

/** The entry without the server's mark that its price has moved. A closed or suspended market stays so. */
export function withoutPriceStatus(entry: SlipEntry): SlipEntry {
  return hasPriceStatus(entry) ? { ...entry, marketStatus: null } : entry
}

export function getOnlyAvailableSlipEntries(entries: readonly SlipEntry[]): SlipEntry[] {
  return entries.filter(({ marketStatus }) => !isUnavailableEntryStatus(marketStatus))
}

/** Also those whose market is only paused. */
export function getLastingSlipEntries(entries: readonly SlipEntry[]): SlipEntry[] {
  return entries.filter((entry) => isEntryWithPausedMarket(entry) || !isUnavailableEntryStatus(entry.marketStatus))
}

/** The entries that cannot be bet on at present. A moved price is not a change of status. */
export function getSlipEntriesWithChangedStatus(entries: readonly SlipEntry[]): SlipEntry[] {
  return entries.filter(({ marketStatus }) => isUnavailableEntryStatus(marketStatus))
}

export function isEntriesHasLimitStatus(entries: readonly SlipEntry[]): boolean {
  return entries.some(({ marketStatus }) => marketStatus === MarketStatus.LIMIT)
}

/** Of two entries with one id, the first stays. */
export function getUniqueSlipEntriesArray<Entry extends SlipEntry>(entries: readonly Entry[]): Entry[] {
  const ids = entries.map(getSlipEntryId)
  return entries.filter((entry, index) => ids.indexOf(getSlipEntryId(entry)) === index)
}

export function isSlipEntriesMatchSelected(entries: readonly SlipEntry[], selectedIds: readonly string[]): boolean {
  const ids = new Set(entries.map(getSlipEntryId))
  return entries.length === selectedIds.length && selectedIds.every((id) => ids.has(id))
}

export function getNotSyncedEntries(cache: readonly SlipEntry[], synced: readonly SlipEntry[]): SlipEntry[] {
  const syncedIds = new Set(synced.map(getSlipEntryId))
  return cache.filter((entry) => !syncedIds.has(getSlipEntryId(entry)))
}

export function sortSlipEntries(a: SlipEntry, b: SlipEntry): number {
  return a.event - b.event || a.market - b.market || a.runner - b.runner
}

/** Null when there is no such entry. */
export function getSlipEntriesWithToggledBanker(entries: readonly SlipEntry[], id: string): SlipEntry[] | null {
  if (!entries.some((entry) => getSlipEntryId(entry) === id)) return null
  return entries.map((entry) => (getSlipEntryId(entry) === id ? { ...entry, banker: !entry.banker } : entry))
}
