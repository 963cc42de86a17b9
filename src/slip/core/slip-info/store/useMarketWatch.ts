/*
 * Keeps the slip and the line in step over the events bus. Once an answer has been applied,
 * changed statuses and runners are sent out under the source 'slip'; news from other sources is
 * merged into the records, and that mark keeps the slip from taking in its own. Between answers it
 * remembers which statuses it told last and which closed markets have a timer running. A timer
 * that runs out reports its market, unless the slip is being placed.
 */
import { onScopeDispose } from 'vue'
import { SlipStatus } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { Timer } from '@/kernel/time/Timer'
import { isListEquals, isMatchedArrays } from '@/kernel/values/equality'
import { getSlipEntriesWithChangedStatus, sortSlipEntries } from '@/slip/core/entries/entryLists'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { getEventsWithChangedMarkets, mapSlipEntryToEventWithChangedStatus } from '@/slip/core/slip-info/answerReaders'
import { getClosedAndUnlockedEventsData, handleClosedMarketsChange } from '@/slip/core/slip-info/closedMarkets'
import { updateSlipInfoFromSportlineData } from '@/slip/core/slip-info/slipRecords'
import type { RunnerChanges, RunnerPriceChange, RunnerStatusChange } from '@/sportline/data/broadcast/runnerChanges'
import type { SlipState } from './slipState'

/** Trades news of prices and markets with the line, and notices a market that stays closed. */
export function useMarketWatch(
  state: SlipState,
  {
    onClosedTooLong,
    onCombinationMoved,
  }: {
    onClosedTooLong: (id: string) => void
    /** The line has new odds for a combination, whose total only the server can tell. */
    onCombinationMoved: () => void
  },
) {
  const bus = useEventsBus()
  const multiSingles = useMultiSinglesStore()
  const { slipDeleteClosedEventTimeout } = useSlipSiteConfigSettings()

  // What was told last. The next answer is compared with it, to find both new changes and markets
  // that have opened again.
  let entriesWithChangedStatus: readonly SlipEntry[] = []
  let closedMarketTimers = new Map<string, number>()

  function handleStatusChanges(slipEntries: readonly SlipEntry[]) {
    const changedEvents = getSlipEntriesWithChangedStatus(slipEntries)
    // The order of the entries does not count, since both lists are sorted alike. The same
    // statuses again end here, and leave the timers and the line in peace.
    if (isMatchedArrays(changedEvents, entriesWithChangedStatus, sortSlipEntries)) return
    multiSingles.clearFocusOnUnavailableEvents(slipEntries)

    const { unlockedEventsData, entriesWithClosedMarket } = getClosedAndUnlockedEventsData({
      entriesWithChangedStatus,
      changedEvents,
      slipEntries,
    })
    // Replaced only after the comparison above, which needs the earlier list.
    entriesWithChangedStatus = changedEvents

    // A closed market that comes back as a suspended one is not unlocked yet, but its entry must stay as well.
    const reopenedIds = new Set(closedMarketTimers.keys())
    // With timers for A and B, and only B still closed, A alone is left as reopened.
    for (const entry of entriesWithClosedMarket) reopenedIds.delete(getSlipEntryId(entry))
    closedMarketTimers = handleClosedMarketsChange(
      {
        changedEntries: entriesWithClosedMarket,
        currentlyClosedMarkets: closedMarketTimers,
        unlockedEventsIds: reopenedIds,
        timeout: slipDeleteClosedEventTimeout.value,
      },
      (id) => state.isUnderPlacement.value || onClosedTooLong(id),
    )

    const events = [...unlockedEventsData, ...changedEvents].map(mapSlipEntryToEventWithChangedStatus)
    bus.emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, { events, source: 'slip' })
  }

  /** For after an answer has been applied. */
  function announceMarketChanges() {
    const entries = state.slipEntries.value
    const isChanged = state.records.value.some(({ status }) => status === SlipStatus.MARKETS_CHANGED)
    // The earlier list counts too. When no record reports changed markets any more, one further
    // pass is needed to tell the line that they are back.
    if (isChanged || entriesWithChangedStatus.length > 0) handleStatusChanges(entries)

    const events = getEventsWithChangedMarkets(entries)
    if (events.length > 0) bus.emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events, source: 'slip' })
  }

  function forgetMarkets(ids: readonly string[]) {
    // Forgotten here as well as in the timers, so that a selection which returns while still
    // closed counts as a new change.
    entriesWithChangedStatus = entriesWithChangedStatus.filter((entry) => !ids.includes(getSlipEntryId(entry)))
    for (const id of ids) {
      Timer.clearTimeout(closedMarketTimers.get(id))
      closedMarketTimers.delete(id)
    }
  }

  function forgetAllMarkets() {
    entriesWithChangedStatus = []
    // The keys are copied first, because forgetMarkets deletes from the same map as it goes.
    forgetMarkets([...closedMarketTimers.keys()])
  }

  function mergeFromLine(
    { events, source }: RunnerChanges<RunnerPriceChange | RunnerStatusChange>,
    isOddsUpdated: boolean,
  ) {
    const currentSlipInfo = state.batchedSlipInfo.value
    if (source === 'slip' || !currentSlipInfo) return
    const records = updateSlipInfoFromSportlineData({ currentSlipInfo, eventsData: events, isOddsUpdated })
    // News that changes nothing in the slip ends here, and so causes no needless question to the
    // server about a combination.
    if (isListEquals(records, currentSlipInfo.slipEntries)) return
    // A row with new odds beside the old total would promise what is not paid. So both wait for the server's answer.
    if (isOddsUpdated && records.some(({ entries }) => entries.length > 1)) onCombinationMoved()
    else state.setRecords(records)
  }

  const mergePrices = (changes: RunnerChanges<RunnerPriceChange>) => mergeFromLine(changes, true)
  // A status moves no total, so it goes straight into the records, even for a combination.
  const mergeStatuses = (changes: RunnerChanges<RunnerStatusChange>) => mergeFromLine(changes, false)
  // Both handlers are held in constants, so that the very same functions can be taken off the bus
  // later.
  bus.on(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, mergePrices)
  bus.on(BusEvent.SPORT_EVENTS_STATUS_CHANGED, mergeStatuses)
  onScopeDispose(() => {
    bus.off(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, mergePrices)
    bus.off(BusEvent.SPORT_EVENTS_STATUS_CHANGED, mergeStatuses)
    // A timer left running would still report its market after the scope has gone.
    forgetAllMarkets()
  })

  return { announceMarketChanges, forgetMarkets, forgetAllMarkets }
}
