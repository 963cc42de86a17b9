import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import type { SlipModules } from '@/slip/core/slip-info/store/slipModules'

export type CommonStake = ReturnType<typeof useCommonStake>

/** What is staked on the one bet, or on each single alike. It is an offer until the customer types or chooses it. */
export function useCommonStake({ minStake, maxStake }: SlipModules['amounts']) {
  const stakeInput = useStakeInputStore()
  const { defaultBetValue } = useDefaultBetValue()

  /** Takes an amount that the customer knows, as if they had typed it. */
  function setChosenStake(value: number) {
    stakeInput.safeSetStakeValue({ value, isChosen: true })
  }

  function offerStake(value = defaultBetValue.value) {
    stakeInput.safeSetStakeValue({ value, minStake: minStake.value, maxStake: maxStake.value, isChosen: false })
  }

  /** Follows the limits. Below a new minimum a stake stays as it was chosen, and the main button asks. */
  function autofixCurrentStakeValue() {
    // Never to a freebet's amount: when the freebet goes, the customer's own money would be staked at it.
    const { safeStakeValue: value, isStakeChosen } = stakeInput
    if (isStakeChosen) stakeInput.safeSetStakeValue({ value, maxStake: maxStake.value })
    // What a minimum had raised comes down again with it.
    else offerStake(Math.min(value || Infinity, defaultBetValue.value))
  }

  /** Whoever presses for a bet at the offered stake has chosen it. */
  function chooseOffer() {
    stakeInput.isStakeChosen = true
  }

  /** For another bet on the same selections, which costs no more than the last one. */
  function capStake() {
    stakeInput.safeSetStakeValue({ value: Math.min(stakeInput.safeStakeValue, defaultBetValue.value) })
  }

  return { setChosenStake, offerStake, autofixCurrentStakeValue, chooseOffer, capStake }
}
