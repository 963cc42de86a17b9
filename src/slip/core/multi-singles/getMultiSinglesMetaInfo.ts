import type { BatchedSlipInfo, SlipEntry } from '@/api/types/bets/slip'
import { sumAmounts } from '@/kernel/values/decimals'
import { mapRecord } from '@/kernel/values/reshapeRecord'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { getMultiSinglesSlipEntry } from '@/slip/core/slip-info/slipRecords'
import { getEffectiveStakeLimits, getSafeStakeValue, type StakeLimits, toStakeText } from '@/slip/core/stake/stakeValue'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import {
  type MultiSinglesMetaInfo,
  type MultiSinglesMetaRecord,
  validateMultiSinglesMetaStake,
} from './multiSinglesMetaInfo'

export interface MetaInfoSources {
  previousValue: MultiSinglesMetaInfo
  batchedSlipInfo: BatchedSlipInfo | null
  defaultBetAmount?: number | null
  formatMoney: MoneyFormatter
  isDepositFlow?: boolean
  /** Of the payment system; they count only in the deposit flow. */
  paymentLimits?: StakeLimits | null
}

export function resolveEntryStakeLimits(slip: StakeLimits, paymentLimits: StakeLimits | null) {
  const { minStake, maxStake } = paymentLimits ? getEffectiveStakeLimits(slip, paymentLimits) : slip
  return { minStake: minStake ?? null, maxStake: maxStake ?? null }
}

/** A stake that is only on offer. */
const offerRecord = (amount: number): MultiSinglesMetaRecord => ({
  stakeValue: toStakeText(amount),
  minStake: null,
  maxStake: null,
  selectedFastBetValue: null,
  stakeWasEdited: false,
  clearValueOnFocus: true,
  error: '',
})

/** An offer follows neither the default nor the minimum, once the customer has seen it. */
function updateRecord(slip: StakeLimits, previous: MultiSinglesMetaRecord | undefined, sources: MetaInfoSources) {
  const { defaultBetAmount, isDepositFlow, paymentLimits = null, formatMoney } = sources
  const isKept = previous?.stakeWasEdited || getSafeStakeValue(previous?.stakeValue) > 0
  const record = (isKept && previous) || offerRecord(defaultBetAmount || slip.minStake || 0)
  const limits = resolveEntryStakeLimits(slip, isDepositFlow ? paymentLimits : null)
  return validateMultiSinglesMetaStake({ record: { ...record, ...limits }, formatMoney })
}

/** The stakes of the singles under the limits of a fresh answer. Empty unless there are several singles. */
export function getMultiSinglesMetaInfo(sources: MetaInfoSources): MultiSinglesMetaInfo {
  const records = sources.batchedSlipInfo?.slipEntries ?? []
  if (records.length < 2) return {}
  return Object.fromEntries(
    records.map((slip) => {
      const id = getSlipEntryId(getMultiSinglesSlipEntry(slip))
      return [id, updateRecord(slip, sources.previousValue[id], sources)]
    }),
  )
}

/** When the singles cost more than the balance, blames the one that was changed last, or else the dearest. */
export function getMetaInfoWithBalanceCheck({
  multiSinglesAvailableForBet: singles,
  currentMetaInfo,
  balance,
  lastModifiedId,
  isDepositFlow,
}: {
  multiSinglesAvailableForBet: readonly { id: string }[]
  currentMetaInfo: MultiSinglesMetaInfo
  /** Null for a guest. */
  balance: number | null
  lastModifiedId?: string | null
  /** The stakes will be paid by a deposit, so the balance does not limit them. */
  isDepositFlow?: boolean
}): MultiSinglesMetaInfo {
  const stakes = singles.map(({ id }) => getSafeStakeValue(currentMetaInfo[id]?.stakeValue))
  const isOver = !isDepositFlow && balance !== null && sumAmounts(stakes) > balance
  // The single that was changed last may have left the slip since.
  const isBlameKnown = !!lastModifiedId && lastModifiedId in currentMetaInfo
  const blamedId = isBlameKnown ? lastModifiedId : singles[stakes.lastIndexOf(Math.max(...stakes))]?.id
  return mapRecord(currentMetaInfo, (record, id) => ({ ...record, stakeOverBalance: isOver && id === blamedId }))
}

/** Gives each single that the server has not confirmed yet the default stake, so far without limits. */
export function getMultiSinglesMetaInfoForCache({
  slipEntryCache,
  currentMetaInfo,
  defaultBetAmount,
}: {
  slipEntryCache: readonly SlipEntry[]
  currentMetaInfo: MultiSinglesMetaInfo
  defaultBetAmount?: number | null
}): MultiSinglesMetaInfo {
  const record = offerRecord(defaultBetAmount ?? 0)
  return { ...Object.fromEntries(slipEntryCache.map((entry) => [getSlipEntryId(entry), record])), ...currentMetaInfo }
}
