/*
 * Describes the slip's selections to analytics and to the log. What is known about how a selection
 * was added is kept in state under its entry id, and is merged into the entry when an adding, a
 * removal or a plain log line is reported. The functions read the slip as it stands at the call,
 * so the moment of calling decides what they see. Apart from that stored add data they leave the
 * slip's state alone.
 */
import type { SlipEntry } from '@/api/types/bets/slip'
import { logger } from '@/kernel/logging/logger'
import { BetAddLabel, type SlipAddGtmData } from '@/slip/core/analytics/addSource'
import { getLogBetDeleteAllPayload, getLogBetDeletePayload } from '@/slip/core/analytics/deletePayloads'
import { getSlipListItemWithGtmData, slipListItemToLogItem } from '@/slip/core/analytics/logItems'
import { getLogPriceValueString, setToPipedString } from '@/slip/core/analytics/logTexts'
import { reportSafely } from '@/slip/core/analytics/reportSafely'
import type { BuilderDestroyedReason } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

/**
 * A slip entry together with the stored data about how it was added.
 */
type ReportedEntry = SlipEntry & SlipAddGtmData

/** What analytics and the log hear of the slip's selections. */
export function useSlipReports(state: SlipState, amounts: SlipModules['amounts']) {
  const { storedSlipAddGtmData, allSelectedComboDays, allEntries } = state
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const logging = useSlipEventLogging()

  function storeGtmData(id: string, data: SlipAddGtmData = {}) {
    // Data without a label is dropped, and what was stored for the id before stays. With a label
    // it replaces the earlier data as a whole, so a caller who wants to keep the other fields has
    // to pass them in.
    if (data.gtmAddSourceLabel) storedSlipAddGtmData.value = { ...storedSlipAddGtmData.value, [id]: data }
  }

  function labelEntries(ids: readonly string[], gtmAddSourceLabel: BetAddLabel) {
    // Spreads the stored data first, so that storeGtmData does not lose the other fields and just
    // the label changes.
    for (const id of ids) storeGtmData(id, { ...storedSlipAddGtmData.value[id], gtmAddSourceLabel })
  }

  function addGtmDataToSlipEntries(entries: readonly SlipEntry[]): ReportedEntry[] {
    // Stored data comes last and wins over fields of the same name. An entry with nothing stored
    // simply gains nothing.
    return entries.map((entry) => ({
      ...getSlipListItemWithGtmData(entry, state.betsInfo.value),
      ...storedSlipAddGtmData.value[getSlipEntryId(entry)],
    }))
  }

  function logEntries(message: string, entries: readonly SlipEntry[], details: object = {}) {
    // Competitors A and B are logged as "A - B". An entry without a list of competitors falls back
    // to its event name.
    const bets = addGtmDataToSlipEntries(entries).map(({ competitors, eventName, marketName, runnerName, odds }) => ({
      event: competitors?.join(' - ') ?? eventName,
      market: marketName,
      runner: runnerName,
      odds,
    }))
    // Details are spread last, so a detail named bets would replace the list.
    logger.info(message, { bets, ...details })
  }

  function logLimitProblem() {
    logEntries('Slip limit error', allEntries.value, {
      stake: amounts.selectedStakeValue.value,
      totalOdds: amounts.totalOdds.value,
      maxPrize: amounts.maxPrize.value,
    })
  }

  function reportAdding(entries: readonly ReportedEntry[], comboDaySettingId?: number | null) {
    // Label, origin and position are taken from the first added entry and stand for the whole
    // group, while bet_count covers the whole slip. With no entries those three are undefined.
    const [first] = entries
    logging.logBetAdd({
      event_label: first?.gtmAddSourceLabel,
      runner_origin: first?.runnerOrigin,
      position: first?.topLeagueCarouselEventPosition,
      comboDaySettingId: comboDaySettingId?.toString(),
      items: entries.map(slipListItemToLogItem),
      bet_count: allEntries.value.length,
      bb_bet: state.haveBetBuilderItems.value,
    })
  }

  /** Must be called while the entries are still in the slip. */
  function reportRemoval(removedIds: readonly string[]) {
    // Filtering the slip gives the entries in slip order, whatever the order of removedIds, and
    // that decides which one counts as the first below.
    const entries = addGtmDataToSlipEntries(
      allEntries.value.filter((entry) => removedIds.includes(getSlipEntryId(entry))),
    )
    const [first] = entries
    // Ids that are no longer in the slip leave nothing to report.
    if (!first) return
    logEntries('Removed from the betslip', entries, { slip: state.selectedIds.value })

    // One stake is reported even for several entries. When singles have stakes of their own and
    // two with stakes 5 and 10 are removed, it is 5 if that one stands first in the slip, and an
    // empty text if the first has none. In the other modes it is the shared input.
    const hasOwnStake = state.isMultiSinglesMode.value && !multiSingles.sameStakeForSingles
    const ownStake = multiSingles.multiSinglesMetaInfo[getSlipEntryId(first)]?.stakeValue ?? ''
    const stakeValue = hasOwnStake ? ownStake : stakeInput.stakeInputValue
    logging.logBetDelete(
      getLogBetDeletePayload({ entries, removedIds, stakeValue, allSelectedComboDays: allSelectedComboDays.value }),
    )
  }

  function gtmLogBetDeleteAll() {
    const { sameStakeForSingles, multiSinglesMetaInfo } = multiSingles
    const stakeValue = getLogPriceValueString({
      stakeInputValue: stakeInput.stakeInputValue,
      isMultiSinglesMode: state.isMultiSinglesMode.value,
      sameStakeForSingles,
      multiSinglesMetaInfo,
    })
    // Takes all entries of the slip, so like reportRemoval it has to run before the slip is
    // emptied.
    const entries = addGtmDataToSlipEntries(allEntries.value)
    logging.logBetDeleteAll(
      getLogBetDeleteAllPayload({ entries, stakeValue, allSelectedComboDays: allSelectedComboDays.value }),
    )
  }

  function reportBuilderFormed() {
    reportSafely('a formed bet builder', () =>
      logging.logBetBuilderFormed({
        bet_line: setToPipedString(allEntries.value, 'betline'),
        event_id: setToPipedString(allEntries.value, 'event'),
      }),
    )
  }

  return {
    storeGtmData,
    labelEntries,
    addGtmDataToSlipEntries,
    logEntries,
    logLimitProblem,
    reportAdding,
    reportRemoval,
    gtmLogBetDeleteAll,
    reportBuilderFormed,
    reportBuilderDestroyed: (reason: BuilderDestroyedReason) => logging.logBetBuilderDestroyed({ event_label: reason }),
    // Relabels whatever has stored data, whether or not it is selected now. The ids are listed
    // before the loop starts to replace the stored object.
    markStoredGtmDataAsForgottenSlip: () =>
      labelEntries(Object.keys(storedSlipAddGtmData.value), BetAddLabel.FORGOTTEN_SLIP),
  }
}
