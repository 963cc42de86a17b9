import type { SlipEntry } from '@/api/types/bets/slip'
import { Timer } from '@/kernel/time/Timer'
import { isEntryWithClosedMarket } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'

/** From slip entry id to the timer that will drop the entry. */
export type ClosedMarketTimers = ReadonlyMap<string, number>

export function getClosedAndUnlockedEventsData({
  entriesWithChangedStatus,
  changedEvents,
  slipEntries,
}: {
  /** The entries that had a changed status at the last look. */
  entriesWithChangedStatus: readonly SlipEntry[]
  /** Those that have one now. */
  changedEvents: readonly SlipEntry[]
  slipEntries: readonly SlipEntry[]
}) {
  const unlockedEventsIds = new Set(entriesWithChangedStatus.map(getSlipEntryId))
  for (const entry of changedEvents) unlockedEventsIds.delete(getSlipEntryId(entry))
  return {
    unlockedEventsIds,
    unlockedEventsData: slipEntries.filter((entry) => unlockedEventsIds.has(getSlipEntryId(entry))),
    entriesWithClosedMarket: changedEvents.filter(isEntryWithClosedMarket),
  }
}

/** Starts a timer for each newly closed entry and cancels those of reopened ones. Gives the timers that now run. */
export function handleClosedMarketsChange(
  {
    changedEntries,
    currentlyClosedMarkets,
    unlockedEventsIds,
    timeout,
  }: {
    /** The entries whose market is closed. */
    changedEntries: readonly SlipEntry[]
    currentlyClosedMarkets: ClosedMarketTimers
    unlockedEventsIds: ReadonlySet<string>
    timeout: number
  },
  onTimeout: (id: string) => void,
): Map<string, number> {
  const timers = new Map(currentlyClosedMarkets)
  for (const id of unlockedEventsIds) {
    Timer.clearTimeout(timers.get(id))
    timers.delete(id)
  }
  for (const id of changedEntries.map(getSlipEntryId)) {
    if (timers.has(id)) continue
    const timer = Timer.setTimeout(() => onTimeout(id), timeout)
    timers.set(id, timer)
  }
  return timers
}
