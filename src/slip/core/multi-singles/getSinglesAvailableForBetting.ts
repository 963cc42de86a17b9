import type { PriceChangePolicy } from '@/api/enums/bets'
import { isEntryAvailableForBetting } from '@/slip/core/entries/entryRules'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { isMultiSinglesMetaInfoRecordStakeValid } from './multiSinglesMetaInfo'

/** The singles that a press on the main button would place. The totals shown and the request both come from here. */
export function getSinglesAvailableForBetting({
  input,
  priceChangePolicy,
  sameStake,
  autoAcceptTotalHandicapChanges,
}: {
  input: readonly CombinedSlipEntry[]
  priceChangePolicy: PriceChangePolicy
  sameStake: boolean
  autoAcceptTotalHandicapChanges: boolean
}): CombinedSlipEntry[] {
  return input.filter(({ metaInfo, oldRunnerName, marketStatus, originalOdds, odds }) => {
    if (!sameStake && !(metaInfo && isMultiSinglesMetaInfoRecordStakeValid(metaInfo))) return false
    if (oldRunnerName && !autoAcceptTotalHandicapChanges) return false
    return isEntryAvailableForBetting({ marketStatus, originalOdds, currentOdds: odds, priceChangePolicy })
  })
}
