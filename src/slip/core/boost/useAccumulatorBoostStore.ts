/*
 * Works out which boost step the slip has reached and what that is worth. Qualifying entries are
 * counted, the count is looked up in the configured steps, and the result is capped by what the
 * server says it grants. From there a boost of the odds leads to the odds and prize without it,
 * for comparison, while a win boost leads to an extra amount on top of the win; `isWinBoost`
 * decides between the two paths. A grant below the configured step also makes the store reload the
 * site config.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch, watchEffect } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { TransferType } from '@/api/enums/bonuses'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { sumAmounts } from '@/kernel/values/decimals'
import { formatOdd } from '@/kernel/values/numbers'
import { ActionEventId, SlipSystemEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { getMaxPrize } from '@/slip/core/money/prizes'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { winBoostPercentageString } from './boostPercentages'
import { getShownBoost } from './boostSteps'
import {
  getCurrentAccumulatorBoostSetting,
  getNextAccumulatorBoostSetting,
  getSatisfyingBoostSettingsEventsCount,
} from './boostLookups'
import { calcWinBoostValue } from './calcWinBoostValue'
import { useAccumulatorBoostSettings } from './useAccumulatorBoostSettings'

/**
 * What an accumulator earns for its length. A boost of the odds is already in the server's total, and its steps are
 * given here in per cent. A win boost is worked out here, and its steps are fractions of the net win.
 */
export const useAccumulatorBoostStore = defineStore('accumulator-boost', () => {
  const slip = useSlipInfoStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const payer = useSlipPayerStore()
  const stakeInput = useStakeInputStore()
  const siteConfig = useSiteConfigStore()
  const settings = useAccumulatorBoostSettings()
  const { accumulatorBoostEnabled, isWinBoost, accumulatorBoostPerOutcomeCount: steps, bounds } = settings
  const { isOddsFormatSwitcherEnabled } = useOddsSettings()
  const { logSystemEvent, logSystemPopup, logActionButtonClick } = useSlipEventLogging()

  /** Only the server can write the minimum in the customer's odds format. Its last text outlives the slip. */
  const serverMinOdds = ref('--')
  // An empty or missing text leaves the last one in place, so '--' stands only until the first
  // text arrives.
  watchEffect(() => {
    const text = slip.batchedSlipInfo?.accumulatorBoostMinOddsStr
    if (text && isOddsFormatSwitcherEnabled.value) serverMinOdds.value = text
  })

  // The shared gate for both kinds of boost. It leaves out `accumulatorBoostEnabled`, so code that
  // must respect that switch has to test it as well.
  const isEligible = computed(() => slip.betMode === SlipTypeId.EXPRESS && payer.isBoostEarned)
  const qualifyingCount = computed(() =>
    getSatisfyingBoostSettingsEventsCount({
      combinedSlipEntries: slip.combinedEntriesInfo,
      minOdds: settings.accumulatorBoostMinOdds.value,
      onlyPrimaryMarkets: settings.accumulatorBoostOnlyPrimaryMarkets.value,
    }),
  )
  // With 3 qualifying entries and the next step at 5, `itemsToReachNextBoost` is 2. Without a
  // further step it is 0, and the next multiplier falls back to the highest.
  const nextStep = computed(() => getNextAccumulatorBoostSetting(qualifyingCount.value, steps.value))

  /** Not every server tells with each price what the bet earns. From one that does, silence means nothing. */
  const isBoostTold = ref(false)
  // One-way: nothing sets it back to false. From then on a price without a boost counts as a grant
  // of 0.
  watchEffect(() => {
    if (slip.combiOrFirstSlip?.accumulatorBoost) isBoostTold.value = true
  })
  /** The site may have lowered its steps, or ended the boost, since they were loaded. */
  const grantedBoost = computed(() =>
    isBoostTold.value && !slip.isSyncInProgress ? (slip.combiOrFirstSlip?.accumulatorBoost ?? 0) : Infinity,
  )
  const configuredBoost = computed(
    () => getCurrentAccumulatorBoostSetting(qualifyingCount.value, steps.value)?.boost ?? 0,
  )
  // The lower of the two wins: 0.1 configured and 0.05 granted gives 0.05. Until the server has
  // told a boost, and during a sync, the grant is Infinity, so the configured step stands alone.
  const currentMultiplier = computed(() => {
    const boost = Math.min(configuredBoost.value, grantedBoost.value)
    return boost ? getShownBoost(boost, isWinBoost.value) : 0
  })
  // The watched value is a boolean, so a lasting mismatch requests the config once, when it
  // begins, and not again with every new price. A failed reload is only reported, and the lower
  // grant still caps the multiplier.
  watch(
    () => isEligible.value && grantedBoost.value < configuredBoost.value,
    (isConfigOld) => {
      if (isConfigOld) siteConfig.updateSiteConfigSettings({ silent: true }).catch(reportQuietly)
    },
  )

  // Null unless there is a difference to show: a win boost leaves the odds alone, and odds equal
  // to the total leave nothing to compare.
  const oddsWithoutBoost = computed(() => {
    const odds = slip.combiOrFirstSlip?.totalOddsWithoutAccumulatorBoost
    return isEligible.value && !isWinBoost.value && odds && odds !== slip.totalOdds ? odds : null
  })

  const formattedOddsWithoutBoost = computed(() => {
    if (!oddsWithoutBoost.value) return ''
    if (!isOddsFormatSwitcherEnabled.value) return formatOdd(oddsWithoutBoost.value)
    return slip.combiOrFirstSlip?.totalOddsWithoutAccumulatorBoostStr ?? ''
  })

  const maxPrizeWithoutBoost = computed(() => {
    const { currentFreeBet } = freebets
    const { selectedStakeValue } = slip
    // Also null without a stake, and for a free bet of the BONUS transfer type.
    if (!oddsWithoutBoost.value || !selectedStakeValue || currentFreeBet?.transferType === TransferType.BONUS)
      return null
    return getMaxPrize({ totalOdds: oddsWithoutBoost.value, selectedStakeValue, currentFreeBet })
  })

  const winValue = computed(() =>
    getMaxPrize({ totalOdds: slip.totalOdds, selectedStakeValue: stakeInput.safeStakeValue }),
  )

  /** The share of the net win that is added to it. */
  const winBoostPercent = computed(() => {
    // A free bet or the bonus wallet earns no extra win, nor does a slip without a stake.
    const isOwnMoney = slip.selectedStakeValue && !freebets.currentFreeBet && !wallet.isUsingBonusWallet
    // Steps that are configured but switched off must not promise an extra win.
    const stepFraction = accumulatorBoostEnabled.value ? currentMultiplier.value : 0
    // The combo boost replaces the step and is not added to it: 0.1 beside a step of 0.05 gives
    // 0.1, even when the steps are switched off.
    const boostPercent = slip.hasComboBoost ? slip.dailyComboBoost : stepFraction
    return isEligible.value && isWinBoost.value && isOwnMoney && boostPercent ? boostPercent : null
  })
  const winBoostValue = computed(() => {
    const boostPercent = winBoostPercent.value
    const stake = stakeInput.safeStakeValue
    // Null passes through unchanged. A win of 300 for a stake of 100 at 0.05 gives (300 - 100) ×
    // 0.05 = 10, which makes `boostedWinValue` 310.
    return boostPercent && calcWinBoostValue({ winValue: winValue.value, stake, boostPercent })
  })

  return {
    accumulatorBoostEnabled,
    isWinBoost,
    isAccumulatorBoostApplicable: computed(
      () => accumulatorBoostEnabled.value && !slip.hasComboBoost && isEligible.value,
    ),
    formattedAccumulatorBoostMinOdds: computed(() =>
      isOddsFormatSwitcherEnabled.value ? serverMinOdds.value : formatOdd(settings.accumulatorBoostMinOdds.value),
    ),
    currentAccumulatorBoostMultiplier: currentMultiplier,
    nextAccumulatorBoostMultiplier: computed(() =>
      nextStep.value ? getShownBoost(nextStep.value.boost, isWinBoost.value) : bounds.value.maxBoost,
    ),
    itemsToReachNextBoost: computed(() => (nextStep.value ? nextStep.value.count - qualifyingCount.value : 0)),
    minCount: computed(() => bounds.value.minCount),
    minAccumulatorBoostMultiplier: computed(() => bounds.value.minBoost),
    maxAccumulatorBoostMultiplier: computed(() => bounds.value.maxBoost),
    formattedOddsWithoutBoost,
    maxPrizeWithoutBoost,
    winBoostPercent,
    winBoostValue,
    boostedWinValue: computed(() => (winBoostValue.value ? sumAmounts([winValue.value, winBoostValue.value]) : null)),
    winBoostInfoRows: computed(() =>
      settings.isWinBoostOffered.value
        ? steps.value.map(({ count, boost }) => ({ count: String(count), boost: winBoostPercentageString(boost) }))
        : [],
    ),
    logBoostInfoClicked: () => logSystemEvent(SlipSystemEventDescription.WIN_BOOST_INFO_CLICK),
    logBoostInfoDialogShown: (message: string) => logSystemPopup('Multi bet bonus details popup view', message),
    logBoostInfoDialogClosed: (message: string) => logActionButtonClick(ActionEventId.COMBO_BOOST_CLOSE, message),
  }
})
