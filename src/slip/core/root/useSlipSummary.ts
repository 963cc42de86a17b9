/*
 * Derives what the main button offers and which texts stand beside the stake from the slip,
 * placing, stake, freebet and wallet stores. Their values are gathered into one plain object of
 * facts, which the imported status functions turn into a button mode and a summary status. The
 * error text, the warning and the disabled state build on these two. It is all computed on demand,
 * apart from one watcher that logs the stake error.
 */
import { computed, watch } from 'vue'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { isDepositPaymentFlowActive } from '@/slip/core/deposit/useDepositReturn'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { getSafeStakeValue, getSafeStakeValueString } from '@/slip/core/stake/stakeValue'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { BetSlipMainButtonMode as Mode } from './BetSlipMainButtonMode'
import { BetSlipSummaryStatus as Status } from './BetSlipSummaryStatus'
import {
  getMainButtonMode,
  getNotEnoughBalance,
  getSummaryStatus,
  getSummaryStatusMessage,
  type SlipFacts,
} from './slipStatus'

/**
 * Taken from the return value, so a member that is added there reaches the users of this type
 * without a second list to maintain.
 */
export type SlipSummary = ReturnType<typeof useSlipSummary>

/** What the main button offers, and what the slip says about the stake and the changes. */
export function useSlipSummary() {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const formatMoney = useFormatMoney()
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { defaultBetValue } = useDefaultBetValue()
  const { logPriceOutOfRange } = useSlipEventLogging()

  // A missing minimum becomes 0, so no stake of 0 or more falls below it. The maximum is passed on
  // as it is, and null means that there is no upper limit.
  const activeStakeLimits = computed(() => ({ minAmount: slip.minStake ?? 0, maxAmount: slip.maxStake }))
  // One pair of limits fits only a slip with one stake. It is off for singles with stakes of their
  // own, which correctedSingles handles one by one, and while isFreeBetUnchosen is set.
  const areLimitsOn = computed(
    () => !freebets.isFreeBetUnchosen && (!slip.isMultiSinglesMode || multiSingles.sameStakeForSingles),
  )
  const stakeBelowMinimum = computed(
    () => areLimitsOn.value && slip.selectedStakeValue < activeStakeLimits.value.minAmount,
  )
  // Without a maximum the comparison is with Infinity and is never true. Both comparisons are
  // strict: with limits of 1 and 50, stakes of exactly 1 and 50 pass, while 0.99 and 50.01 do not.
  const stakeAboveMaximum = computed(
    () => areLimitsOn.value && slip.selectedStakeValue > (activeStakeLimits.value.maxAmount ?? Infinity),
  )
  /** What the main button makes of singles with stakes of their own, when none of these can be placed. */
  const correctedSingles = computed(() =>
    slip.singlesOutOfRange.map(({ id, metaInfo }) => {
      // The value is compared with the single's own minimum to tell the two directions apart. With
      // a minStake of 1, a value of 0.5 gives isRaised true, and a value of 80 gives false. A
      // missing minStake counts as 0.
      const value = getSafeStakeValue(metaInfo?.stakeValue)
      return { id, stake: getSafeStakeValueString({ ...metaInfo, value }), isRaised: value < (metaInfo?.minStake ?? 0) }
    }),
  )
  const limitsText = computed(() => {
    const { minAmount, maxAmount } = activeStakeLimits.value
    const from = `${$t('TOVU_FROM')} ${formatMoney(minAmount)}`
    return maxAmount === null ? from : `${from} ${$t('JSPBET_TILL')} ${formatMoney(maxAmount)}`
  })

  /** The usual stake would be too low, and the customer has not typed another. */
  const minimumText = computed(() => {
    const { minAmount } = activeStakeLimits.value
    // With a default of 5 and a minimum of 8, an untouched stake of 8 brings up the message. With
    // a minimum of 5 or less the default would do, and nothing is said.
    const isOffered = !stakeInput.isStakeChosen && stakeInput.safeStakeValue === minAmount
    return isOffered && !freebets.freeBetSwitchChecked && minAmount > defaultBetValue.value
      ? $t('TOVU_SLIP_MINIMUM_OFFERED', { minimum: formatMoney(minAmount) })
      : ''
  })

  // The status functions get plain values and need no store. The mode and the status are both
  // derived from this one object, so they judge the same state.
  const facts = computed((): SlipFacts => ({
    resultState: placing.resultState,
    isLoggedIn: isLoggedIn.value,
    isBetModeMatchesSlipTypes: slip.isBetModeMatchesSlipTypes,
    isPendingChanges: slip.isPendingChanges,
    hasLimitError: slip.hasLimitError,
    marketsChanged: slip.marketsChanged,
    pricesChanged: slip.pricesChanged,
    entriesHasChanged: slip.entriesHasChanged,
    isAsking: !!slip.questionText,
    stakeBelowMinimum: stakeBelowMinimum.value,
    stakeAboveMaximum: stakeAboveMaximum.value,
    areSinglesOutOfRange: correctedSingles.value.length > 0,
    hasFreeBet: !!freebets.currentFreeBet,
    notEnoughBalance: getNotEnoughBalance({
      isLoggedIn: isLoggedIn.value,
      isFreeBetSwitchChecked: freebets.freeBetSwitchChecked,
      isUsingBonusWallet: wallet.isUsingBonusWallet,
      isDepositFlow: isDepositPaymentFlowActive.value,
      stake: slip.totalStake,
      currentBalance: wallet.currentBalance,
    }),
  }))
  const mainButtonMode = computed(() => getMainButtonMode(facts.value))
  const summaryStatus = computed(() => getSummaryStatus(facts.value))

  const stakeInputErrorText = computed(() => {
    const status = summaryStatus.value
    // No further digit mends this one, and the main button leads away from the bet.
    if (status === Status.NOT_ENOUGH_BALANCE) return $t('TOVU_STAKE_ABOVE_BALANCE')
    // Limit errors wait until the stake input is ready to show them, so that a half-typed amount
    // is not criticised. The balance error above does not wait.
    if (!stakeInput.isReadyToDisplayErrors) return ''
    return status === Status.BELOW_MINIMUM || status === Status.ABOVE_MAXIMUM ? limitsText.value : ''
  })

  const placeBetButtonDisabled = computed(() => {
    // Only modes that can block the button are listed, and any other leaves it enabled. Changes
    // cannot be accepted during a sync, nor an incomplete bet placed.
    switch (mainButtonMode.value) {
      case Mode.UNABLE_TO_APPLY_FREEBET:
        return true
      case Mode.MUST_ACCEPT_CHANGES:
        return slip.isSyncInProgress
      case Mode.READY_TO_PLACE_BET:
        return slip.isBetIncomplete
      default:
        return false
    }
  })

  // Runs only when the text changes, so an error that stays the same while more digits are typed
  // is logged once. The change back to an empty text is skipped.
  watch(stakeInputErrorText, (text) => text && logPriceOutOfRange(text, slip.haveBetBuilderItems))

  // The warning is the first text that is not empty: the slip's own, then the one for the status,
  // then the offered minimum.
  return {
    isDepositPaymentFlowActive,
    activeStakeLimits,
    stakeBelowMinimum,
    correctedSingles,
    stakeIsOutOfRange: computed(
      () => stakeBelowMinimum.value || stakeAboveMaximum.value || correctedSingles.value.length > 0,
    ),
    mainButtonMode,
    summaryStatus,
    summaryWarningMessage: computed(
      () =>
        slip.warningMessage || getSummaryStatusMessage(summaryStatus.value, $t, limitsText.value) || minimumText.value,
    ),
    stakeInputErrorText,
    placeBetButtonDisabled,
    /** The selections must not change now. */
    isBusy: computed(() => placing.isPlacing || slip.isPendingChanges),
  }
}
