/*
 * Builds the request that asks the server about the whole slip, and checks the answer before
 * others may use it. Singles are asked about one by one and any other type as one bet, so the
 * shape of the request follows the slip type. The answer is either null or a batch whose records
 * have passed the guards below; otherwise reading it throws.
 */
import type { OperationClient } from '@/api/documents/defineOperation'
import { MarketStatus } from '@/api/enums/bets'
import { getBatchSlipInfo } from '@/api/operations/bets/betSlip'
import type {
  BatchedSlipInfo,
  BatchSlipInfoRequest,
  OddsFormat,
  SlipEntry,
  SlipInfoRequestItem,
} from '@/api/types/bets/slip'
import { isNumber, isString } from '@/kernel/guards/guards'
import { listOf, optional, readRecord, recordOf } from '@/kernel/guards/readAnswer'
import { getSlipEntryInput } from '@/slip/core/entries/entryConversions'
import { SINGLE_SLIP_TYPE } from './slipTypeRules'

interface RequestedSlip {
  entries: readonly SlipEntry[]
  slipType: string | null
  isSlipTypeChanged?: boolean
  currentComboDaysId?: number | null
}

/** A limit or a duplicate is a verdict on one kind of bet, and must not be carried over to another. */
export function getSafeMarketStatus(
  status: MarketStatus | null | undefined,
  isSlipTypeChanged = false,
): MarketStatus | null {
  // After a change of type, DUPLICATE becomes null while any other status stays. Without a change
  // DUPLICATE stays too.
  const dependsOnSlipType = status === MarketStatus.LIMIT || status === MarketStatus.DUPLICATE
  return isSlipTypeChanged && dependsOnSlipType ? null : (status ?? null)
}

export function getSlipInfoRequestEntries({
  entries,
  slipType,
  isSlipTypeChanged,
  currentComboDaysId,
}: RequestedSlip): SlipInfoRequestItem[] {
  const inputs = entries.map((entry) => ({
    ...getSlipEntryInput(entry),
    marketStatus: getSafeMarketStatus(entry.marketStatus, isSlipTypeChanged),
  }))
  const item = { strictChange: false, slipType }
  // Three singles give three items with one entry each and no combo id. Three entries of another
  // type give one item that holds them all.
  if (slipType === SINGLE_SLIP_TYPE) return inputs.map((input) => ({ ...item, entries: [input] }))
  return [{ ...item, entries: inputs, comboDaySettingId: currentComboDaysId ?? undefined }]
}

/**
 * What is not named here is gathered into the slip and passed on whole, so the type change and the
 * combo id reach the entries without being listed.
 */
export function buildSlipInfoRequest({
  oddsType,
  needSave,
  freeBetId,
  bonusId,
  ...slip
}: RequestedSlip & {
  oddsType: OddsFormat
  /** Only for a customer's own slip: not for a guest, and not over a stream. */
  needSave: boolean
  /**
   * Callers may pass null for no freebet, which the request turns into undefined; the bonus works
   * alike.
   */
  freeBetId?: number | null
  bonusId?: number | null
}): BatchSlipInfoRequest {
  return {
    slipEntries: getSlipInfoRequestEntries(slip),
    slipType: slip.slipType,
    oddsType,
    needSave,
    freeBetId: freeBetId ?? undefined,
    bonusId: bonusId ?? undefined,
  }
}

/**
 * The three ids must be there as numbers, while the odds and the competitors may be missing.
 */
const isEntry = recordOf({
  event: isNumber,
  market: isNumber,
  runner: isNumber,
  odds: optional(isNumber),
  competitors: optional(listOf(isString)),
})

/** A slip that lost an entry would be another bet, so one bad item spoils the whole answer. */
const isSlipInfoList = listOf({
  entries: listOf(isEntry),
  minStake: optional(isNumber),
  maxStake: optional(isNumber),
  totalOdds: optional(isNumber),
  slipTypes: optional(listOf({ code: isString })),
  freeBets: optional(listOf({ amount: isNumber })),
  suitableBBSelections: optional(listOf()),
})

export async function requestBatchedSlipInfo(
  client: OperationClient | undefined,
  request: BatchSlipInfoRequest,
  { silent = false } = {},
): Promise<BatchedSlipInfo | null> {
  const answer = await getBatchSlipInfo(client, { options: request }, { silent })
  // Null passes through as no answer, so callers must tell it apart from an unreadable one, which
  // throws.
  return answer === null ? null : readRecord(answer, { slipEntries: isSlipInfoList })
}
