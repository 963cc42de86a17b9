/*
 * Collects the figures, texts and flags of the slip's footer into one computed object. The
 * possible win is worked out in a computed of its own, from the stake, the tax and the boost, and
 * the summary then formats it or puts a placeholder in its place. Nothing is written to the
 * stores, so the data flows one way, from them to the footer.
 */
import { computed } from 'vue'
import { PriceChangePolicy } from '@/api/enums/bets'
import { useAccumulatorBoostStore } from '@/slip/core/boost/useAccumulatorBoostStore'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { getShownWin } from '@/slip/core/money/prizes'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePriceChangePolicy } from '@/stores/customer/usePriceChangePolicy'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useFormattedBalance } from './useFormattedBalance'

const UNKNOWN_ODDS = '-'
const UNKNOWN_PRIZE = '--'

/**
 * Being a separate computed, it is not worked out again when only such things as the input focus
 * or the balance change.
 */
function usePossibleWin() {
  const slip = useSlipInfoStore()
  const boost = useAccumulatorBoostStore()
  const stakeInput = useStakeInputStore()

  return computed(() => {
    // Destructured inside the computed on purpose: done outside, these would be read once and no
    // longer follow the store.
    const { taxPercent, maxPrize } = slip
    if (slip.isMultiSinglesMode) {
      // Several singles come with totals already summed, and no win without boost is given. A tax
      // percentage of 0 or null passes through as the tax itself, so the summary leaves out the
      // tax amount.
      return { win: slip.multiSinglesTotalWin, tax: taxPercent && slip.multiSinglesTotalTax, winWithoutBoost: null }
    }
    // Both calls below share the stake and the tax, so the two wins differ only by the prize and
    // the boost. Without a prize before boost, the second call is skipped.
    const terms = { stake: stakeInput.safeStakeValue, taxPercent }
    return {
      ...getShownWin({ ...terms, maxPrize, boostPercent: boost.winBoostPercent }),
      winWithoutBoost:
        boost.maxPrizeWithoutBoost && getShownWin({ ...terms, maxPrize: boost.maxPrizeWithoutBoost }).win,
    }
  })
}

/** Everything that the footer says about the bet. */
export function useBetSlipSummaryProps() {
  const root = useSlipRootStore()
  const slip = useSlipInfoStore()
  const view = useSlipViewSettingsStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const boost = useAccumulatorBoostStore()
  const formatMoney = useFormatMoney()
  const possibleWin = usePossibleWin()
  const { isLoggedIn } = useIsLoggedIn()
  const { formattedBalance, currencySymbol } = useFormattedBalance()
  const { priceChangePolicy, totalHandicapPriceChangePolicy } = usePriceChangePolicy()

  // A guest is never shown as denying changes, whatever the policy holds. Login is read on each
  // call, so the summary follows it.
  const isDenied = (policy: PriceChangePolicy) => isLoggedIn.value && policy === PriceChangePolicy.DENY_CHANGES

  return computed(() => {
    const { win, tax, winWithoutBoost } = possibleWin.value
    // The rows change with a tap. What the server said of the earlier ones must not stand below them.
    const isUnpriced = slip.isSyncInProgress
    // While a sync runs, odds become '-' and the prize '--', and the tax and the figures without
    // boost disappear; the stake and the balance stay. A freebet not yet chosen hides only the
    // main prize. Tax is shown as a deduction, so a tax of 5 is formatted as -5. A win of 0 is
    // still formatted as money, whereas a win without boost of 0 gives an empty text.
    return {
      currencySymbol: currencySymbol.value,
      betMode: slip.betMode,
      status: root.summaryStatus,
      stakeValue: stakeInput.stakeInputValue,
      inputFocused: stakeInput.isStakeInputFocused,
      stakeInputErrorText: root.stakeInputErrorText,
      balance: formattedBalance.value,
      selectedSystemValue: slip.selectedSystemValue,
      systemOptions: slip.systemOptions,
      totalOdds: isUnpriced ? UNKNOWN_ODDS : slip.formattedTotalOdds,
      totalOddsWithoutBoost: isUnpriced ? '' : boost.formattedOddsWithoutBoost,
      maxPrize: freebets.isFreeBetUnchosen || isUnpriced ? UNKNOWN_PRIZE : formatMoney(win),
      maxPrizeWithoutBoost: winWithoutBoost && !isUnpriced ? formatMoney(winWithoutBoost) : '',
      taxPercent: slip.taxPercent ? `${slip.taxPercent}%` : undefined,
      taxAmount: tax && !isUnpriced ? formatMoney(-tax) : undefined,
      warningMessage: root.summaryWarningMessage,
      isSyncInProgress: isUnpriced,
      denyPriceChanges: isDenied(priceChangePolicy.value),
      denyTotalHandicapChanges: isDenied(totalHandicapPriceChangePolicy.value),
      isHandicapInSelection: slip.isHandicapInSelection,
      wrongBetMode: !slip.isBetModeMatchesSlipTypes,
      showFreeBet: freebets.showFreeBet,
      freeBetOptions: freebets.freeBetOptions,
      freeBetSwitchChecked: freebets.freeBetSwitchChecked,
      freeBetSwitchDisabled: freebets.disabledFreeBetSwitch,
      freeBetEndAt: freebets.freeBetEndAt,
      selectedFreeBetId: freebets.selectedFreeBetId,
      selectedFreebetAmount: freebets.currentFreeBetAmount,
      freeBetTermKey: freebets.selectedFreeBetTermKey,
      freeBetCampaign: freebets.selectedFreeBetCampaign,
      isMultiSingles: slip.isMultiSinglesMode,
      sameStakeForSingles: multiSingles.sameStakeForSingles,
      isLoggedIn: isLoggedIn.value,
      isEnteringAnimationPlaying: !view.isFullyShownOnMobile,
      isVisible: !view.isHidden,
    }
  })
}
