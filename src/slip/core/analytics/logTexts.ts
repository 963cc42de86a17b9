/*
 * Turns slip values into the single strings that the reports carry, with lists joined by ' | '.
 * The stake and odds functions return one value for the whole slip, or one per single in
 * multi-singles mode.
 */
import type { SlipEntry } from '@/api/types/bets/slip'
import type { MultiSinglesMetaInfo } from '@/slip/core/multi-singles/multiSinglesMetaInfo'

/** How every list in the slip's reports is written. */
export function joinForLog(values: readonly (string | number)[]): string {
  return values.join(' | ')
}

export const getOddsStringForLog: (odds: readonly string[]) => string = joinForLog

/** The distinct values of a field that every record must have. */
export function setToPipedString<Source>(records: readonly Source[], field: keyof Source & string): string {
  const values = records.map((record) => {
    // Tests truthiness, so 0 and an empty string throw just as a missing field does.
    if (!record[field]) throw new Error(`Field ${field} is not defined in the source`)
    return String(record[field])
  })
  return joinForLog([...new Set(values)])
}

export function getLogPriceValueString({
  stakeInputValue,
  sameStakeForSingles,
  multiSinglesMetaInfo,
  isMultiSinglesMode,
}: {
  stakeInputValue: string
  sameStakeForSingles: boolean
  multiSinglesMetaInfo: MultiSinglesMetaInfo
  isMultiSinglesMode: boolean
}): string {
  if (!isMultiSinglesMode) return stakeInputValue
  const singles = Object.values(multiSinglesMetaInfo)
  // A shared stake is repeated for each single: two singles at 5 give '5 | 5'.
  return joinForLog(singles.map(({ stakeValue }) => (sameStakeForSingles ? stakeInputValue : stakeValue)))
}

export function getLogTotalOddsStr({
  isMultiSinglesMode,
  entries,
  totalOddsStr,
}: {
  isMultiSinglesMode: boolean
  entries: readonly Pick<SlipEntry, 'oddsStr'>[]
  totalOddsStr: string
}): string {
  // Missing odds keep an empty place, so the remaining odds stay in the position of their entries.
  return isMultiSinglesMode ? getOddsStringForLog(entries.map(({ oddsStr }) => oddsStr ?? '')) : totalOddsStr
}
