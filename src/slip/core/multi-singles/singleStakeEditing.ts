/*
 * Turns one edit of a single's stake, or the loss of its focus, into a new map of records without
 * touching the old one. When nothing applies, as for an unknown id, the same map object comes
 * back, so a shallow ref holding it is not triggered.
 */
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
  // Null marks typing, which clears the selected chip. A chip value that reads as 0 is treated
  // like typing too, because the validation tests it for truthiness.
  const fastBetValue = isFastBetValue ? getSafeStakeValue(value) : null
  const updated = validateMultiSinglesMetaStake({ record, newStakeValue: value, fastBetValue, formatMoney })
  return { ...currentMetaInfo, [id]: updated }
}

/** A stake that is left empty becomes 0. */
export function modifyMetaInfoRecordOnBlur(id: string, metaInfo: MultiSinglesMetaInfo): MultiSinglesMetaInfo {
  // Only an empty text is filled in. The error needs no new check, as a stake of 0 has no range
  // error.
  const record = metaInfo[id]
  return record?.stakeValue === '' ? { ...metaInfo, [id]: { ...record, stakeValue: '0' } } : metaInfo
}

export function isFocusedIdBecameUnavailable(focusedId: string, entries: readonly SlipEntry[]): boolean {
  return isUnavailableEntryStatus(findSlipEntryById(focusedId, entries)?.marketStatus)
}
