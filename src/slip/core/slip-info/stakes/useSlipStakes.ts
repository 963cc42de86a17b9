import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'
import type { SlipState } from '@/slip/core/slip-info/store/slipState'
import { useCommonStake } from './useCommonStake'
import { useSinglesStakes } from './useSinglesStakes'
import { useStakeOwner } from './useStakeOwner'

/**
 * Decides what stands staked. Only the customer raises a stake: whatever else changes takes it along as it is, lowers
 * it, or leaves it out of range, so that the main button asks. A stake that is only on offer follows the limits.
 *
 * `useCommonStake` says what one bet costs, `useSinglesStakes` what each of several singles does, and `useStakeOwner`
 * who gets which stakes back. When the bet has become another by itself, `useBetQuestions` asks before it is placed.
 */
export function useSlipStakes(state: SlipState, amounts: SlipModules['amounts']) {
  const common = useCommonStake(amounts)
  const singles = useSinglesStakes(state, amounts, common)
  return { ...common, ...singles, ...useStakeOwner(state, common, singles) }
}
