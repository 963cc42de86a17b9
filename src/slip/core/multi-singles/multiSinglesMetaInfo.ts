import { decimal, floorToPlaces } from '@/kernel/values/decimals'
import { getSafeStakeValue, type StakeLimits } from '@/slip/core/stake/stakeValue'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

/** The own stake of one of several singles. */
export interface MultiSinglesMetaRecord {
  stakeValue: string
  minStake: number | null
  maxStake: number | null
  selectedFastBetValue: number | null
  /** The stake is the customer's, so an answer of the server must not put the default back. */
  stakeWasEdited: boolean
  /** The text was not typed, so typing replaces it. */
  clearValueOnFocus: boolean
  /** The allowed range while the stake is outside it, else empty. */
  error: string
  /** This stake takes the total above the balance. */
  stakeOverBalance?: boolean
  /** The customer has gone on with a total that leaves this stake out. */
  isLeftOut?: boolean
}

/** By slip entry id. */
export type MultiSinglesMetaInfo = Readonly<Record<string, MultiSinglesMetaRecord>>

function isWithinLimits(stake: number, { minStake, maxStake }: StakeLimits): boolean {
  return stake >= (minStake ?? 0) && (!maxStake || stake <= maxStake)
}

/** Whether the single can be placed with its stake. One without a stake is just left out. */
export function isMultiSinglesMetaInfoRecordStakeValid(record: StakeLimits & { stakeValue: string }): boolean {
  const stake = getSafeStakeValue(record.stakeValue)
  return stake > 0 && isWithinLimits(stake, record)
}

function getRangeError(stake: number, limits: StakeLimits, formatMoney: MoneyFormatter): string {
  if (stake === 0 || isWithinLimits(stake, limits)) return ''
  const minStake = limits.minStake ?? 0
  if (!limits.maxStake) return formatMoney(minStake)
  return `${formatMoney(minStake, { hideCurrency: true })} – ${formatMoney(limits.maxStake)}`
}

/** The record with its error brought up to date. Naming `newStakeValue` at all, even as empty, counts as an edit. */
export function validateMultiSinglesMetaStake(change: {
  record: MultiSinglesMetaRecord
  newStakeValue?: string
  fastBetValue?: number | null
  formatMoney: MoneyFormatter
}): MultiSinglesMetaRecord {
  const { record, fastBetValue, formatMoney } = change
  const isEdited = 'newStakeValue' in change
  const stakeValue = (isEdited ? change.newStakeValue : record.stakeValue) ?? ''
  const checked = {
    ...record,
    stakeValue,
    stakeWasEdited: isEdited || record.stakeWasEdited,
    isLeftOut: !isEdited && record.isLeftOut,
    error: getRangeError(getSafeStakeValue(stakeValue), record, formatMoney),
  }
  if (fastBetValue) return { ...checked, selectedFastBetValue: fastBetValue, clearValueOnFocus: true }
  return isEdited ? { ...checked, selectedFastBetValue: null, clearValueOnFocus: false } : checked
}

/** The most that one single can stake: its present stake and what the other singles leave of the balance. */
export function getMultiSingleMaxAvailableBet({
  restOfBalance,
  stakeValue,
  maxStake,
}: {
  restOfBalance: number
  stakeValue?: string
  maxStake?: number | null
}): number {
  const affordable = floorToPlaces(decimal(restOfBalance).plus(getSafeStakeValue(stakeValue)), 2)
  return Math.max(0, maxStake ? Math.min(affordable, maxStake) : affordable)
}
