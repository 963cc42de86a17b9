/*
 * Turns the current record, the stake, the free bet and the wallet into computed odds, stake
 * limits, totals and prizes. `isMultiSinglesMode` picks between two paths: one bet takes its odds
 * and limits from `combiOrFirstSlip`, while several singles are first narrowed by
 * `getAvailableSingles`, and their limits and totals are worked out from that list.
 * `selectedStakeValue` feeds both paths, as the stake of the one bet or as the common stake of the
 * singles. Nothing is written here, so the results follow the state and the stores by themselves.
 */
import { computed } from 'vue'
import { formatOdd } from '@/kernel/values/numbers'
import { getOnlyAvailableSlipEntries } from '@/slip/core/entries/entryLists'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import { getMaxPrize } from '@/slip/core/money/prizes'
import { getSinglesAvailableForBetting } from '@/slip/core/multi-singles/getSinglesAvailableForBetting'
import {
  getMaxAvailableFastBetValue,
  getMultiSinglesCommonMaxStake,
  getMultiSinglesCommonMinStake,
  getMultiSinglesTotalPrice,
  getMultiSinglesTotalTax,
  getMultiSinglesTotalWin,
} from '@/slip/core/multi-singles/multiSinglesTotals'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { getOddsText } from '@/slip/core/slip-info/answerReaders'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import type { SlipState } from './slipState'

/**
 * Applies to a guest whose bet has no maximum. A logged-in customer is held to the balance
 * instead: a maximum of 200 and a balance of 50 give 50.
 */
const GUEST_STAKE_CEILING = 100
const NO_ODDS = '-'

/**
 * Number and text are derived apart. While the records still belong to an earlier combination, the
 * text turns into a dash, but `totalOdds` keeps its last number, so a reader of the number has to
 * look at `isSyncInProgress` as well.
 */
function deriveTotalOdds(state: SlipState) {
  const record = state.combiOrFirstSlip
  const payer = useSlipPayerStore()

  // Null once the boost is earned, which makes both fallbacks below skip the odds without boost
  // and take the full ones. Otherwise the boosted odds are used only where the record has none
  // without it.
  const unboosted = computed(() => (payer.isBoostEarned ? null : record.value))
  const totalOdds = computed(() => unboosted.value?.totalOddsWithoutAccumulatorBoost || record.value?.totalOdds || null)
  const formattedTotalOdds = computed(() => {
    if (!totalOdds.value || state.awaitingMatchingAnswer.value) return NO_ODDS
    return (
      unboosted.value?.totalOddsWithoutAccumulatorBoostStr || record.value?.totalOddsStr || formatOdd(totalOdds.value)
    )
  })
  // Holding the whole combo is not enough: the record must also carry the custom boost, or its
  // `accumulatorBoost` would be shown as that of the daily combo.
  const hasComboBoost = computed(() => state.currentComboDaysId.value !== null && !!record.value?.isCustomBoost)

  return {
    totalOdds,
    formattedTotalOdds,
    allOdds: computed(() =>
      state.isMultiSinglesMode.value ? state.allEntries.value.map(getOddsText) : [formattedTotalOdds.value],
    ),
    hasComboBoost,
    dailyComboBoost: computed(() => (hasComboBoost.value ? (record.value?.accumulatorBoost ?? null) : null)),
  }
}

/** Odds, stake limits and what can be won. */
export function deriveSlipAmounts(state: SlipState) {
  const { isMultiSinglesMode, combiOrFirstSlip: record } = state
  const customer = useCustomerDataStore()
  const { isLoggedIn } = useIsLoggedIn()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const odds = deriveTotalOdds(state)

  // A free bet replaces whatever has been typed, by its full amount. The typed stake stays in its
  // store and counts again when the free bet is taken off.
  const selectedStakeValue = computed(() => freebets.currentFreeBet?.amount ?? stakeInput.safeStakeValue)
  // Null means that no tax is reckoned, as with a free bet or the bonus wallet, whatever the
  // record says.
  const taxPercent = computed(() =>
    freebets.currentFreeBet || wallet.isUsingBonusWallet ? null : (record.value?.taxPercent ?? null),
  )

  // `sameStake` is a parameter because `singlesOutOfRange` asks with true whatever the customer
  // has set, and then picks out the singles whose own stake has an error.
  const getAvailableSingles = (sameStake: boolean) =>
    getSinglesAvailableForBetting({
      input: state.combinedEntriesInfo.value,
      priceChangePolicy: customer.priceChangePolicy,
      sameStake,
      autoAcceptTotalHandicapChanges: state.autoAcceptTotalHandicapChanges.value,
    })
  /** The singles that the main button would bet on. */
  const singles = computed(() => getAvailableSingles(multiSingles.sameStakeForSingles))
  // A null `commonStake` marks that each single brings its own stake. `getTotalWith` spreads this
  // object and adds one more single, so its total follows the same stake rule as the current one.
  const stakedSingles = computed(() => ({
    singles: isMultiSinglesMode.value ? singles.value : [],
    commonStake: multiSingles.sameStakeForSingles ? selectedStakeValue.value : null,
    taxPercent: taxPercent.value,
  }))
  // Comes to nothing when each single waits for its price to be accepted; `isBetIncomplete` relies
  // on that zero.
  const multiSinglesTotalPrice = computed(() => getMultiSinglesTotalPrice(stakedSingles.value))
  /** The singles that only a stake outside its limits keeps from being placed, when there are no others. */
  const singlesOutOfRange = computed(() =>
    isMultiSinglesMode.value && singles.value.length === 0
      ? getAvailableSingles(true).filter(({ metaInfo }) => metaInfo?.error)
      : [],
  )
  // Counts the open selections, those not yet answered included, and so can be higher than the
  // number of singles that would be bet on.
  const multiSinglesUiCount = computed(() => getOnlyAvailableSlipEntries(state.allEntries.value).length)

  // With the bonus wallet both the bet and the wager set a limit and the stricter one holds:
  // minimums of 1 and 5 give 5 by `Math.max`, maximums of 100 and 50 give 50 by `Math.min`. If
  // either is unknown the result is null, not the other one.
  function getLimit(name: 'minStake' | 'maxStake', getStricter: (a: number, b: number) => number) {
    const own = record.value?.[name] ?? null
    if (!wallet.isUsingBonusWallet) return own
    const ofWager = wallet.wagerInfo?.[name] ?? null
    return own === null || ofWager === null ? null : getStricter(own, ofWager)
  }

  // With separate stakes no single limit fits them all, hence null.
  const minStake = computed(() => {
    if (!isMultiSinglesMode.value) return getLimit('minStake', Math.max)
    return multiSingles.sameStakeForSingles ? getMultiSinglesCommonMinStake(singles.value) : null
  })
  // For singles under one stake the limit comes from the list as a whole, and it moves when a
  // single drops out of that list.
  const maxStake = computed(() => {
    if (!isMultiSinglesMode.value) {
      const limit = getLimit('maxStake', Math.min)
      // Bonus money cannot be topped up from elsewhere, so the balance caps the stake even when
      // the limit is unknown: null and a balance of 30 give 30.
      return wallet.isUsingBonusWallet ? Math.min(limit ?? Infinity, wallet.currentBalance) : limit
    }
    return multiSingles.sameStakeForSingles ? getMultiSinglesCommonMaxStake(singles.value) : null
  })

  return {
    ...odds,
    selectedStakeValue,
    taxPercent,
    minStake,
    maxStake,
    maxStakeOrBalance: computed(() =>
      isLoggedIn.value
        ? Math.min(maxStake.value || Infinity, wallet.currentBalance)
        : maxStake.value || GUEST_STAKE_CEILING,
    ),
    maxAvailableFastBetValue: computed(() =>
      getMaxAvailableFastBetValue({
        maxStake: maxStake.value,
        balance: isLoggedIn.value ? wallet.currentBalance : null,
        betCount: isMultiSinglesMode.value && multiSingles.sameStakeForSingles ? singles.value.length : 1,
      }),
    ),
    maxPrize: computed(() =>
      getMaxPrize({
        totalOdds: odds.totalOdds.value,
        selectedStakeValue: selectedStakeValue.value,
        currentFreeBet: freebets.currentFreeBet,
      }),
    ),
    multiSinglesAvailableForBet: singles,
    multiSinglesTotalPrice,
    singlesOutOfRange,
    /** What the singles cost together once the changed price, or line, of one more is accepted. */
    getTotalWith: (single: CombinedSlipEntry) =>
      getMultiSinglesTotalPrice({ ...stakedSingles.value, singles: [...singles.value, single] }),
    /** What the main button bets. */
    totalStake: computed(() => (isMultiSinglesMode.value ? multiSinglesTotalPrice.value : selectedStakeValue.value)),
    multiSinglesTotalWin: computed(() => getMultiSinglesTotalWin(stakedSingles.value)),
    multiSinglesTotalTax: computed(() => getMultiSinglesTotalTax(stakedSingles.value)),
    multiSinglesUiCount,
    /** What is bet on, at which price or with whose money is still open. Singles with new prices may all be left out. */
    isBetIncomplete: computed(
      () =>
        state.isSyncInProgress.value ||
        state.isPaused.value ||
        freebets.isFreeBetUnchosen ||
        (isMultiSinglesMode.value ? multiSinglesTotalPrice.value === 0 : !odds.totalOdds.value),
    ),
    displayedSlipEventsCount: computed(() =>
      isMultiSinglesMode.value ? multiSinglesUiCount.value : state.slipEventsCount.value,
    ),
  }
}
