/*
 * Reports clicks on a share button to the event log, with a function each for the current slip,
 * the singles placed last and a placed bet. The first two describe slip entries through a common
 * helper and finish at once. The third works from a history item, which it may have to fetch, so
 * it is asynchronous. What comes from the stores is read at the moment of the call, so a change to
 * the slip before it would change the report.
 */
import type { SlipEntry } from '@/api/types/bets/slip'
import {
  describePlacedBet,
  fetchBetDetailsForLog,
  getSelectedHistoryItem,
} from '@/slip/core/analytics/betDetailsForLog'
import { getLogEntriesFromHistoryItem, slipListItemToLogItem } from '@/slip/core/analytics/logItems'
import { getLogPriceValueString, getLogTotalOddsStr, getOddsStringForLog } from '@/slip/core/analytics/logTexts'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { isBetBuilderEntry } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { MultiSinglesMetaInfo } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { type PlacedBetShareRequest, ShareEventSource } from './shareRequests'

export function useShareButtonClickedLog() {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const { logBetShareButtonClick } = useSlipEventLogging()

  // The stake records are a parameter because the callers differ: the current slip passes them
  // all, the placed singles only their own. The typed stake and the mode come from the stores in
  // both cases.
  function describeEntries(entries: readonly SlipEntry[], multiSinglesMetaInfo: MultiSinglesMetaInfo) {
    return {
      value: getLogPriceValueString({
        stakeInputValue: stakeInput.stakeInputValue,
        sameStakeForSingles: multiSingles.sameStakeForSingles,
        isMultiSinglesMode: slip.isMultiSinglesMode,
        multiSinglesMetaInfo,
      }),
      bet_count: entries.length,
      items: slip.addGtmDataToSlipEntries(entries).map(slipListItemToLogItem),
      bb_bet: entries.some(isBetBuilderEntry),
    }
  }

  function logShareButtonClickedOnCurrentSlipData() {
    const { slipEntries: entries, isMultiSinglesMode, formattedTotalOdds: totalOddsStr } = slip
    logBetShareButtonClick({
      ...describeEntries(entries, multiSingles.multiSinglesMetaInfo),
      event_label: ShareEventSource.CURRENT_SLIP,
      bet_type: slip.betMode.toLowerCase(),
      bet_total_odd: getLogTotalOddsStr({ isMultiSinglesMode, entries, totalOddsStr }),
    })
  }

  function logShareButtonClickedOnLastPlacedSingles() {
    const entries = placing.lastPlacedSingleEntries
    // Narrows the stakes to the placed entries. flatMap removes one level of nesting, so [[id,
    // record]] leaves the pair that Object.fromEntries needs, and the empty array drops an entry
    // without a record.
    const stakes = entries.map(getSlipEntryId).flatMap((id) => {
      const record = multiSingles.multiSinglesMetaInfo[id]
      return record ? [[id, record] as const] : []
    })
    logBetShareButtonClick({
      ...describeEntries(entries, Object.fromEntries(stakes)),
      event_label: ShareEventSource.ACCEPTED_BET,
      bet_id: 'UNAVAILABLE',
      bet_type: 'single',
      bet_total_odd: getOddsStringForLog(entries.map(({ oddsStr }) => oddsStr ?? '')),
    })
  }

  async function logShareButtonClickedOnPlacedBet({ betId, accountType, eventSource }: PlacedBetShareRequest) {
    const bet = getSelectedHistoryItem() ?? (await fetchBetDetailsForLog(betId, accountType))
    // With neither a selected history item nor fetched details there is nothing to describe, and
    // the click goes unlogged.
    if (!bet) return
    // Fields after the spread win over any of the same name inside it, so the spread has to stay
    // first.
    logBetShareButtonClick({
      ...describePlacedBet(betId, bet),
      event_label: eventSource,
      value: String(bet.debit),
      items: getLogEntriesFromHistoryItem(bet),
    })
  }

  return {
    logShareButtonClickedOnCurrentSlipData,
    logShareButtonClickedOnLastPlacedSingles,
    logShareButtonClickedOnPlacedBet,
  }
}
