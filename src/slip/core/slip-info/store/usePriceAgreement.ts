import { computed } from 'vue'
import type { SlipInfo } from '@/api/types/bets/slip'
import { useAccumulatorBoostSettings } from '@/slip/core/boost/useAccumulatorBoostSettings'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import {
  addShownTerms,
  BET_BUILDER,
  type BrokenTerm,
  findBrokenTerms,
  getPriceTerms,
  type PriceTerm,
} from '@/slip/core/prices/agreedTerms'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipState } from './slipState'

export type PriceAgreement = ReturnType<typeof usePriceAgreement>

/**
 * Judges the price that would be paid against the one that the customer agreed to: the odds of each selection, those of
 * a bet builder, and what a boost or a tax makes of the whole. Several singles are accepted one by one.
 */
export function usePriceAgreement(state: SlipState) {
  const { agreedTerms, combiOrFirstSlip: record } = state
  const customer = useCustomerDataStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isWinBoost, isSportBonusWalletEnabled } = useAccumulatorBoostSettings()

  const isJudged = computed(() => isLoggedIn.value && !state.isMultiSinglesMode.value)
  const isBoostEarned = computed(
    () => !isSportBonusWalletEnabled.value || !(freebets.freeBetSwitchChecked || wallet.isUsingBonusWallet),
  )
  const presentTerms = computed(() => getPriceTerms(record.value, isWinBoost.value))

  function judge(terms: readonly PriceTerm[]): readonly BrokenTerm[] {
    if (!isJudged.value) return []
    return findBrokenTerms(agreedTerms.value, terms, customer.priceChangePolicy).filter(
      ({ kind }) => kind === BET_BUILDER || isBoostEarned.value,
    )
  }

  const findTotal = (terms: readonly BrokenTerm[]) => terms.find(({ kind }) => kind !== BET_BUILDER)
  // Until the server has priced a changed slip, its records still hold the terms of the earlier one.
  const brokenTerms = computed(() => (state.isSyncInProgress.value ? [] : judge(presentTerms.value)))
  const pricesChanged = computed(
    () =>
      isJudged.value &&
      (brokenTerms.value.length > 0 ||
        state.combinedEntriesInfo.value.some(({ matchedPriceChangePolicy }) => !matchedPriceChangePolicy)),
  )

  return {
    pricesChanged,
    brokenTerms,
    /** The earlier total, when that has changed by more than the odds of the selections. */
    brokenTotal: computed(() => findTotal(brokenTerms.value)),
    /** The agreed total of a bet that was accepted at another one. */
    findBrokenTotal: (placed: SlipInfo) => findTotal(judge(getPriceTerms(placed, isWinBoost.value))),
    /** For after an answer has been taken. */
    noteShownTerms() {
      agreedTerms.value = addShownTerms(agreedTerms.value, presentTerms.value, state.slipEntries.value)
    },
    acceptTerms: () => void (agreedTerms.value = presentTerms.value),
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
