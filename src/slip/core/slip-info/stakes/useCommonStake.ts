import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import type { SlipAmounts } from '@/slip/core/slip-info/store/deriveSlipAmounts'

export type CommonStake = ReturnType<typeof useCommonStake>

/** What is staked on the one bet, or on each single alike. It is an offer until the customer types or chooses it. */
export function useCommonStake({ minStake, maxStake }: SlipAmounts) {
  const stakeInput = useStakeInputStore()
  const { defaultBetValue } = useDefaultBetValue()

  /** Takes over an amount that the customer knows. */
  function keepStake(value: number) {
    stakeInput.safeSetStakeValue({ value })
    stakeInput.setIsStakeChosen(true)
  }

  function offerStake(value = defaultBetValue.value) {
    stakeInput.safeSetStakeValue({ value, minStake: minStake.value, maxStake: maxStake.value })
    stakeInput.setIsStakeChosen(false)
  }

  /** For an empty slip. */
  function forgetStake() {
    stakeInput.safeSetStakeValue()
    stakeInput.setIsStakeChosen(false)
  }

  /** Follows the limits. Below a new minimum a stake stays as it was chosen, and the main button asks. */
  function autofixCurrentStakeValue() {
    // Never to a freebet's amount: when the freebet goes, the customer's own money would be staked at it.
    const { safeStakeValue: value, isStakeChosen } = stakeInput
    if (isStakeChosen) stakeInput.safeSetStakeValue({ value, maxStake: maxStake.value })
    else offerStake(value || undefined)
  }

  /** For the next bet. On selections that are still there it costs no more than the last one. */
  function resetStakeToDefault({ isNewBet = true } = {}) {
    if (isNewBet) offerStake()
    else stakeInput.safeSetStakeValue({ value: Math.min(stakeInput.safeStakeValue, defaultBetValue.value) })
  }

  return { keepStake, offerStake, forgetStake, autofixCurrentStakeValue, resetStakeToDefault }
}
