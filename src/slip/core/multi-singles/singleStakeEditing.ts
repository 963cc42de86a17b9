import type { SlipEntry } from '@/api/types/bets/slip'
import { isUnavailableEntryStatus } from '@/slip/core/entries/entryRules'
import { findSlipEntryById } from '@/slip/core/entries/slipEntryId'
import { getSafeStakeValue } from '@/slip/core/stake/stakeValue'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import { type MultiSinglesMetaInfo, validateMultiSinglesMetaStake } from './multiSinglesMetaInfo'

export interface SingleStakeChange {
  id: string
  value: string
  isFastBetValue?: boolean
}

export function getUpdatedMultiSinglesStakeValue({
  id,
  value,
  isFastBetValue,
  currentMetaInfo,
  formatMoney,
}: SingleStakeChange & { currentMetaInfo: MultiSinglesMetaInfo; formatMoney: MoneyFormatter }): MultiSinglesMetaInfo {
  const record = currentMetaInfo[id]
  if (!record) return currentMetaInfo
  const fastBetValue = isFastBetValue ? getSafeStakeValue(value) : null
  const updated = validateMultiSinglesMetaStake({ record, newStakeValue: value, fastBetValue, formatMoney })
  return { ...currentMetaInfo, [id]: updated }
}

// Both count as edits. Otherwise the next answer of the server would put the default back on a single that the
// customer has seen at 0, and it would be placed.
function withoutStake(id: string, metaInfo: MultiSinglesMetaInfo, stakeValue: '' | '0'): MultiSinglesMetaInfo | null {
  const record = metaInfo[id]
  if (!record) return null
  const emptied = { selectedFastBetValue: null, stakeWasEdited: true, clearValueOnFocus: true, stakeOverBalance: false }
  return { ...metaInfo, [id]: { ...record, ...emptied, stakeValue, error: '' } }
}

/** The focus empties a stake that was not typed. Null when nothing changes. */
export function modifyMetaInfoRecordOnFocus(id: string, metaInfo: MultiSinglesMetaInfo): MultiSinglesMetaInfo | null {
  return metaInfo[id]?.clearValueOnFocus ? withoutStake(id, metaInfo, '') : null
}

/** A stake that is left empty becomes 0. Null when nothing changes. */
export function modifyMetaInfoRecordOnBlur(id: string, metaInfo: MultiSinglesMetaInfo): MultiSinglesMetaInfo | null {
  return metaInfo[id]?.stakeValue === '' ? withoutStake(id, metaInfo, '0') : null
}

export function isFocusedIdBecameUnavailable(focusedId: string, entries: readonly SlipEntry[]): boolean {
  return isUnavailableEntryStatus(findSlipEntryById(focusedId, entries)?.marketStatus)
}
