import { MarketStatus, SlipStatus, SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry, SlipType } from '@/api/types/bets/slip'

/** The slip type code of singles, however many. */
export const SINGLE_SLIP_TYPE = 's'

export const MIN_SYSTEM_SIZE = 3

const UNCOMBINABLE_STATUSES: readonly SlipStatus[] = [
  SlipStatus.DUPLICATE_COMPETITOR,
  SlipStatus.DUPLICATE_LEAGUE,
  SlipStatus.DUPLICATE_EVENT,
  SlipStatus.DUPLICATE_SPORT,
  SlipStatus.SINGLE_BETTING_ONLY,
  SlipStatus.INCOMPATIBLE_BETLINES,
  SlipStatus.INCOMPATIBLE_LEAGUES,
  SlipStatus.INCOMPATIBLE_SPORTS,
  SlipStatus.INVALID_BET_BUILDER,
]

/** The slip type code to ask for in a bet mode; empty when the slip allows none. */
export function getMatchedSlipType({
  betMode,
  slipTypes,
  selectedSystemValue,
  slipSize,
}: {
  betMode: SlipTypeId
  slipTypes?: readonly SlipType[] | null
  selectedSystemValue?: string | null
  slipSize: number
}): string {
  const codes = slipTypes?.filter(({ typeId }) => typeId === betMode).map(({ code }) => code) ?? []
  switch (betMode) {
    case SlipTypeId.SINGLE:
      return SINGLE_SLIP_TYPE
    case SlipTypeId.EXPRESS:
      return codes[0] ?? ''
    case SlipTypeId.SYSTEM:
      if (slipSize < MIN_SYSTEM_SIZE) return ''
      return codes.find((code) => code === selectedSystemValue) ?? codes[0] ?? getPairsSlipType(slipSize)
    default:
      return ''
  }
}

export function isEntriesHasLimitDuplicates(entries: readonly SlipEntry[]): boolean {
  return entries.filter(({ marketStatus }) => marketStatus === MarketStatus.LIMIT).length > 1
}

/** Whether the answer to a combination says that its entries can only be placed as singles. */
export function shouldForceSingleMode({ slipEntries: [record, ...others] }: BatchedSlipInfo): boolean {
  if (!record || others.length > 0 || record.status === SlipStatus.OK) return false
  return UNCOMBINABLE_STATUSES.includes(record.status) || isEntriesHasLimitDuplicates(record.entries)
}

const EXPRESS_PREFIX = 'e-'
const SYSTEM_CODE = /^(\d+)_(\d+)\/(\d+)$/
const MIN_COMBINATION_SIZE = 2

export function getExpressSlipType(slipSize: number): string {
  return `${EXPRESS_PREFIX}${slipSize}`
}

/** The simplest system: all pairs, without bankers. */
export function getPairsSlipType(slipSize: number): string {
  return `0_${MIN_COMBINATION_SIZE}/${slipSize}`
}

export function getMatchedBetMode(slipType?: string | null): SlipTypeId {
  if (slipType?.startsWith(EXPRESS_PREFIX)) return SlipTypeId.EXPRESS
  return /^\d/.test(slipType ?? '') ? SlipTypeId.SYSTEM : SlipTypeId.SINGLE
}

/** How many combinations a system bets on: each holds all bankers, and so many of the others. */
export function getSystemBetCount(slipType: string): number {
  const [bankers = 0, size = 0, slipSize = 0] = SYSTEM_CODE.exec(slipType)?.slice(1).map(Number) ?? []
  let count = 1
  for (let chosen = 0; chosen < size; chosen++) count = (count * (slipSize - bankers - chosen)) / (chosen + 1)
  return count
}

function resizeSystem(slipType: string, slipSize: number): string {
  const [bankers = 0, size = 0, oldSlipSize] = SYSTEM_CODE.exec(slipType)?.slice(1).map(Number) ?? []
  if (oldSlipSize === slipSize) return slipType
  const fittedSize = Math.min(size, slipSize - bankers - 1)
  return fittedSize < MIN_COMBINATION_SIZE ? getPairsSlipType(slipSize) : `${bankers}_${fittedSize}/${slipSize}`
}

/** The nearest code that so many entries allow. Without a code the choice is left to the server. */
export function getSafeSlipType(slipType: string | null | undefined, slipSize: number): string | null {
  if (!slipType) return null
  const betMode = getMatchedBetMode(slipType)
  if (betMode === SlipTypeId.SINGLE || slipSize < 2) return SINGLE_SLIP_TYPE
  if (betMode === SlipTypeId.EXPRESS || slipSize < MIN_SYSTEM_SIZE) return getExpressSlipType(slipSize)
  return resizeSystem(slipType, slipSize)
}
