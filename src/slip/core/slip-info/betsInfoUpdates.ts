import type { SlipEntry } from '@/api/types/bets/slip'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { type BetInfoItem, type BetsInfo, syncBetsInfoItem, updateBetsInfoItemBySlipEntry } from './betsInfo'

/** The items of just these entries, with the server's names and the odds that the customer agreed to. */
export function updateBetsInfoByCurrentEntries(betsInfo: BetsInfo, entries: readonly SlipEntry[]): BetsInfo {
  return Object.fromEntries(
    entries.map((entry) => {
      const id = getSlipEntryId(entry)
      const sourceItem = syncBetsInfoItem({ entry, id, oldBetsInfo: betsInfo, runnerReplaceEnabled: true })
      return [id, updateBetsInfoItemBySlipEntry({ sourceItem, entry })]
    }),
  )
}

/** Takes the present odds of the entries as the agreed ones. */
export function replaceOriginalOddsValues(betsInfo: BetsInfo, entries: readonly SlipEntry[]): BetsInfo {
  const updated = { ...betsInfo }
  for (const entry of entries) {
    const id = getSlipEntryId(entry)
    const item = betsInfo[id]
    if (item) updated[id] = { ...item, originalOdds: entry.odds, originalOddsStr: entry.oddsStr ?? undefined }
  }
  return updated
}

function withoutReplacement({ oldRunnerName: _name, replacedAt: _time, ...item }: BetInfoItem): BetInfoItem {
  return item
}

/** Takes the marks of a replaced runner off one item, or off all. */
export function clearOldRunnerInfo(betsInfo: BetsInfo, onlyId?: string): BetsInfo {
  return Object.fromEntries(
    Object.entries(betsInfo).map(([id, item]) => [id, !onlyId || id === onlyId ? withoutReplacement(item) : item]),
  )
}

/** The items for the entries of a slip that was loaded. Throws when the two do not belong together. */
export function syncAdditionalInfoAfterSlipRestore(
  oldBetsInfo: BetsInfo,
  entries: readonly SlipEntry[],
  runnerReplaceEnabled: boolean,
): BetsInfo {
  return Object.fromEntries(
    entries.map((entry) => {
      const id = getSlipEntryId(entry)
      return [id, syncBetsInfoItem({ entry, id, oldBetsInfo, runnerReplaceEnabled })]
    }),
  )
}
