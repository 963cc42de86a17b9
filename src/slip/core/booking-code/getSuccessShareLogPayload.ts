/*
 * Builds the report of a slip loaded by its share code, from the loaded entries and the combined
 * slip information. The bet mode is worked out first, because it decides where the odds come from.
 */
import { SlipTypeId } from '@/api/enums/bets'
import type { SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import type { ShareLogRecord } from '@/slip/core/analytics/useSlipEventLogging'
import { isBetBuilderEntry } from '@/slip/core/entries/entryRules'
import { getSinglesOddsForLog } from '@/slip/core/sharing/shareRequests'
import { getMatchedBetMode } from '@/slip/core/slip-info/slipTypeRules'

/** What the reports say of a slip that was loaded by its code. */
export function getSuccessShareLogPayload(
  shareCode: string,
  entries: readonly SlipEntry[],
  combination?: Pick<SlipInfo, 'slipType' | 'totalOddsStr'> | null,
): Omit<ShareLogRecord, 'eventSource'> {
  // Without a combination the slip type is undefined, and getMatchedBetMode still has to give a
  // mode.
  const betMode = getMatchedBetMode(combination?.slipType)
  // Singles have no common total, so their odds come from the entries. Other modes use the total,
  // or a dash when there is none. The bet builder flag needs at least two such entries.
  return {
    shareCode,
    odds: betMode === SlipTypeId.SINGLE ? getSinglesOddsForLog(entries) : (combination?.totalOddsStr ?? '-'),
    betMode: betMode.toLowerCase(),
    eventsCount: entries.length,
    isBetBuilder: entries.filter(isBetBuilderEntry).length > 1,
  }
}
