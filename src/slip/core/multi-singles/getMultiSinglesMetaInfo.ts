import type { PriceChangePolicy } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry } from '@/api/types/bets/slip'
import { sumAmounts } from '@/kernel/values/decimals'
import { mapRecord } from '@/kernel/values/reshapeRecord'
import { isEntryAvailableForBetting } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { getMultiSinglesSlipEntry } from '@/slip/core/slip-info/slipRecords'
import { getEffectiveStakeLimits, getSafeStakeValue, type StakeLimits, toStakeText } from '@/slip/core/stake/stakeValue'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import {
  type MultiSinglesMetaInfo,
  type MultiSinglesMetaRecord,
  validateMultiSinglesMetaStake,
} from './multiSinglesMetaInfo'

interface BalanceContext {
  /** Null for a guest. */
  balance: number | null
  /** The stakes will be paid by a deposit, so the balance does not limit them. */
  isDepositFlow?: boolean
}

export interface MetaInfoSources extends BalanceContext {
  previousValue: MultiSinglesMetaInfo
  batchedSlipInfo: BatchedSlipInfo | null
  defaultBetAmount?: number | null
  betsInfo: BetsInfo
  priceChangePolicy: PriceChangePolicy
  formatMoney: MoneyFormatter
  /** Of the payment system; they count only in the deposit flow. */
  paymentLimits?: StakeLimits | null
}

export function resolveEntryStakeLimits(slip: StakeLimits, paymentLimits: StakeLimits | null) {
  const { minStake, maxStake } = paymentLimits ? getEffectiveStakeLimits(slip, paymentLimits) : slip
  return { minStake: minStake ?? null, maxStake: maxStake ?? null }
}

function exceedsBalance(stakes: readonly number[], { balance, isDepositFlow }: BalanceContext): boolean {
  return !isDepositFlow && balance !== null && sumAmounts(stakes) > balance
}

function markOverBalance(metaInfo: MultiSinglesMetaInfo, id: string): MultiSinglesMetaInfo {
  const record = metaInfo[id]
  return record ? { ...metaInfo, [id]: { ...record, stakeOverBalance: true } } : metaInfo
}

function createRecord(slip: StakeLimits, previous: MultiSinglesMetaRecord | undefined, sources: MetaInfoSources) {
  const { defaultBetAmount, isDepositFlow, paymentLimits = null, formatMoney } = sources
  const selectedFastBetValue = previous?.selectedFastBetValue ?? null
  const stakeWasEdited = previous?.stakeWasEdited ?? false
  const record: MultiSinglesMetaRecord = {
    stakeValue: previous?.stakeWasEdited ? previous.stakeValue : toStakeText(defaultBetAmount || slip.minStake || 0),
    ...resolveEntryStakeLimits(slip, isDepositFlow ? paymentLimits : null),
    selectedFastBetValue,
    stakeWasEdited,
    clearValueOnFocus: Boolean(selectedFastBetValue) || !stakeWasEdited,
    error: '',
    isLeftOut: previous?.isLeftOut,
  }
  return validateMultiSinglesMetaStake({ record, formatMoney })
}

/** The stakes of the singles under the limits of a fresh answer. Empty unless there are several singles. */
export function getMultiSinglesMetaInfo(sources: MetaInfoSources): MultiSinglesMetaInfo {
  const { previousValue, batchedSlipInfo, betsInfo, priceChangePolicy } = sources
  if (!batchedSlipInfo || batchedSlipInfo.slipEntries.length < 2) return {}

  const metaInfo: Record<string, MultiSinglesMetaRecord> = {}
  const availableStakes: number[] = []
  let markedId: string | undefined

  for (const slip of batchedSlipInfo.slipEntries) {
    const entry = getMultiSinglesSlipEntry(slip)
    const id = getSlipEntryId(entry)
    const record = createRecord(slip, previousValue[id], sources)
    metaInfo[id] = record
    if (previousValue[id]?.stakeOverBalance) markedId = id

    const price = { originalOdds: betsInfo[id]?.originalOdds, currentOdds: entry.odds, priceChangePolicy }
    if (isEntryAvailableForBetting({ ...price, marketStatus: entry.marketStatus })) {
      availableStakes.push(getSafeStakeValue(record.stakeValue))
    }
  }
  return markedId && exceedsBalance(availableStakes, sources) ? markOverBalance(metaInfo, markedId) : metaInfo
}

/** When the singles cost more than the balance, blames the one that was changed last, or else the dearest. */
export function getMetaInfoWithBalanceCheck({
  multiSinglesAvailableForBet,
  currentMetaInfo,
  lastModifiedId,
  ...context
}: BalanceContext & {
  multiSinglesAvailableForBet: readonly { id: string }[]
  currentMetaInfo: MultiSinglesMetaInfo
  lastModifiedId?: string | null
}): MultiSinglesMetaInfo {
  const unmarked = mapRecord(currentMetaInfo, (record) => ({ ...record, stakeOverBalance: false }))
  const stakes = multiSinglesAvailableForBet.map(({ id }) => getSafeStakeValue(unmarked[id]?.stakeValue))
  if (!exceedsBalance(stakes, context)) return unmarked

  const dearest = multiSinglesAvailableForBet[stakes.lastIndexOf(Math.max(...stakes))]
  // The single that was changed last may have left the slip since.
  const blamedId = lastModifiedId && lastModifiedId in unmarked ? lastModifiedId : dearest?.id
  return blamedId ? markOverBalance(unmarked, blamedId) : unmarked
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
  const record: MultiSinglesMetaRecord = {
    stakeValue: toStakeText(defaultBetAmount ?? 0),
    minStake: null,
    maxStake: null,
    selectedFastBetValue: null,
    stakeWasEdited: false,
    clearValueOnFocus: true,
    error: '',
  }
  return { ...Object.fromEntries(slipEntryCache.map((entry) => [getSlipEntryId(entry), record])), ...currentMetaInfo }
}
