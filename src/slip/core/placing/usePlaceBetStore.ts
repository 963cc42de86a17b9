/*
 * Joins the sending of a bet, the handling of its results and the leaving of them into one store.
 * They share the state object that is created first, so a ref written by one is seen by the
 * others.
 */
import { defineStore } from 'pinia'
import { createBetResultState } from './betResultState'
import type { BetSlipResultState, LeaveSlipResultChoice } from './resultEnums'
import { useBetResults } from './useBetResults'
import { usePlacement } from './usePlacement'
import { useResultLeaving } from './useResultLeaving'

/** Places what the slip holds, and keeps the server's result until the customer leaves it. */
export const usePlaceBetStore = defineStore('place-bet-store', () => {
  const state = createBetResultState()
  const leaving = useResultLeaving(state)
  const betResults = useBetResults(state, leaving)

  // The results composable needs the leaving methods and the placement needs the results, which
  // fixes the order of the calls.
  return {
    ...state,
    ...leaving,
    ...betResults,
    ...usePlacement(state, betResults),
    setResultState: (value: BetSlipResultState) => void (state.resultState.value = value),
    setLeaveBetResultChoice: (choice: LeaveSlipResultChoice) => void (state.leaveBetResultChoice.value = choice),
  }
})
