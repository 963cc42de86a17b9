import { computed } from 'vue'
import type { SlipInfo } from '@/api/types/bets/slip'
import { useAccumulatorBoostSettings } from '@/slip/core/boost/useAccumulatorBoostSettings'
import {
  acceptShownTerms,
  addShownTerms,
  BET_BUILDER,
  type BrokenTerm,
  findBrokenTerms,
  getPriceTerms,
  getSelectionTerms,
  type PriceTerm,
  SELECTION,
  TAX,
} from '@/slip/core/prices/agreedTerms'
import { replaceOriginalOddsValues } from '@/slip/core/slip-info/betsInfoUpdates'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipState } from './slipState'

/**
 * Judges the price that would be paid against the one that the customer agreed to: the odds of each selection, those of
 * a bet builder, and what a boost or a tax makes of the whole. Several singles are accepted one by one.
 */
export function usePriceAgreement(state: SlipState) {
  const { agreedTerms } = state
  const customer = useCustomerDataStore()
  const payer = useSlipPayerStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isWinBoost } = useAccumulatorBoostSettings()

  const isJudged = computed(() => isLoggedIn.value && !state.isMultiSinglesMode.value)
  const presentTerms = computed(() => state.records.value.flatMap((each) => getPriceTerms(each, isWinBoost.value)))

  /** The terms that have changed otherwise than the customer's policy allows. */
  function findMoves(earlier: readonly PriceTerm[], present: readonly PriceTerm[]): readonly BrokenTerm[] {
    return findBrokenTerms(earlier, present, customer.priceChangePolicy).filter(({ kind }) => {
      // The win of a bonus is not taxed.
      if (kind === TAX) return !payer.isPaidByBonus
      return kind === BET_BUILDER || kind === SELECTION || payer.isBoostEarned
    })
  }

  // Until the server has priced a changed slip, its records still hold the terms of the earlier one.
  const movedTerms = computed(() =>
    isLoggedIn.value && !state.isSyncInProgress.value ? findMoves(agreedTerms.value, presentTerms.value) : [],
  )
  const brokenTerms = computed(() => (isJudged.value ? movedTerms.value.filter(({ kind }) => kind !== TAX) : []))
  const pricesChanged = computed(
    () =>
      isJudged.value &&
      (brokenTerms.value.length > 0 ||
        state.combinedEntriesInfo.value.some(({ matchedPriceChangePolicy }) => !matchedPriceChangePolicy)),
  )

  /** A price may rise and fall again without coming below the agreed one. Whoever saw it high did not agree to the fall. */
  const shown = computed<{ terms: readonly PriceTerm[]; moveCount: number }>((previous) => {
    const terms = [...presentTerms.value, ...getSelectionTerms(state.slipEntries.value)]
    const hasMoved = !!previous && findMoves(previous.terms, terms).length > 0
    return { terms, moveCount: (previous?.moveCount ?? 0) + Number(hasMoved) }
  })

  return {
    /** Counts the changes of the shown prices that the customer's policy does not allow. */
    unaskedMoveCount: computed(() => shown.value.moveCount),
    pricesChanged,
    brokenTerms,
    /** It leaves the odds as they are, and falls on all of several singles. */
    hasTaxChanged: computed(() => movedTerms.value.some(({ kind }) => kind === TAX)),
    /** The earlier total, when that has changed by more than the odds of the selections. */
    brokenTotal: computed(() => brokenTerms.value.find(({ kind }) => kind !== BET_BUILDER)),
    /** What the slip did not show of an accepted bet: a boost or a tax has just changed, or an earlier attempt stands. */
    findOtherTerms(placed: SlipInfo): { areOddsOther: boolean; isTaxOther: boolean } {
      const terms = [...getPriceTerms(placed, isWinBoost.value), ...getSelectionTerms(placed.entries)]
      const kinds = isLoggedIn.value ? findMoves(shown.value.terms, terms).map(({ kind }) => kind) : []
      return { areOddsOther: isJudged.value && kinds.some((kind) => kind !== TAX), isTaxOther: kinds.includes(TAX) }
    },
    /** For after an answer has been taken. */
    noteShownTerms() {
      agreedTerms.value = addShownTerms(agreedTerms.value, presentTerms.value, state.slipEntries.value)
    },
    /** The tax has a question of its own. */
    acceptTerms({ isTax = false } = {}) {
      const accepted = presentTerms.value.filter(({ kind }) => (kind === TAX) === isTax)
      agreedTerms.value = acceptShownTerms(agreedTerms.value, accepted)
    },
    /** Takes the present odds as the agreed ones, except those that the customer has to accept. */
    acceptAllowedOdds() {
      const allowed = state.combinedEntriesInfo.value.filter(({ matchedPriceChangePolicy }) => matchedPriceChangePolicy)
      state.betsInfo.value = replaceOriginalOddsValues(state.betsInfo.value, allowed)
    },
    /** For selections that the server has moved to another line. Both lists are in the same order. */
    handOverTerms(fromIds: readonly string[], toIds: readonly string[]) {
      const moved = new Map(fromIds.map((id, index) => [id, toIds[index] ?? id]))
      agreedTerms.value = agreedTerms.value.map((term) => ({
        ...term,
        ids: term.ids.map((id) => moved.get(id) ?? id).sort(),
      }))
    },
  }
}
