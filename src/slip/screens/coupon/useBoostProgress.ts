/*
 * Turns the boost state into the coupon's texts, its progress share and an info action. A daily
 * combo's boost takes precedence over the accumulator's steps, and both are worded by the same
 * percent helper. The info action logs the click and then opens either a page or a dialog.
 */
import { computed, reactive } from 'vue'
import { floorDecimal } from '@/kernel/values/decimals'
import { useAppRouter } from '@/routing/useAppRouter'
import { winBoostPercentageString } from '@/slip/core/boost/boostPercentages'
import { getShownBoost } from '@/slip/core/boost/boostSteps'
import { useAccumulatorBoost } from '@/slip/core/boost/useAccumulatorBoost'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipRootContext } from '@/slip/screens/slipContext'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The line of the coupon that tells how far the accumulator is boosted. */
export function useBoostProgress() {
  const { $t } = useI18n()
  const root = useSlipRootContext()
  const boost = reactive(useAccumulatorBoost())
  const payer = useSlipPayerStore()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { showDialog } = useDialogs()

  // A win boost has a formatter for its steps; otherwise the step is already the percentage, so 15
  // becomes "15%".
  const toPercent = (step: number) => (boost.isWinBoost ? winBoostPercentageString(step) : `${step}%`)

  /** A daily combo has a boost of its own, which does not grow. */
  const comboBoost = computed(() => {
    // When the payer earns no boost this is false, so the combo's percentage disappears and
    // `earned` falls back to the accumulator.
    const value = payer.isBoostEarned && root.dailyComboBoost
    return value ? toPercent(getShownBoost(value, boost.isWinBoost)) : undefined
  })

  const earned = computed(() => {
    const percent = comboBoost.value ?? (boost.currentMultiplier ? toPercent(boost.currentMultiplier) : undefined)
    if (!percent) return ''
    const text = $t('TOVU_SLIP_BOOST_EARNED', { percent })
    // Rounded down, so the text does not show more than the boost brings.
    return boost.winBoostValue ? `${text} (${formatMoney(floorDecimal(boost.winBoostValue))})` : text
  })

  /** A boost that is switched on without any steps has nothing to promise. */
  const canGrow = computed(() => boost.isAccumulatorBoostApplicable && boost.maxMultiplier > 0)

  const nextStep = computed(() => {
    if (!canGrow.value) return ''
    if (boost.isMaxMultiplier) return $t('TOVU_SLIP_BOOST_MAX')
    const count = String(boost.itemsToNextBoost)
    return $t('TOVU_SLIP_BOOST_NEXT', { count, odds: boost.requiredOdds, percent: toPercent(boost.nextMultiplier) })
  })

  async function showInfo() {
    boost.logBoostInfoClicked()
    if (boost.isWinBoost) return void router.push({ name: RouteName.SLIP_WIN_BOOST_INFO })

    const message = $t('TOVU_SLIP_BOOST_INFO', { odds: boost.requiredOdds, max: toPercent(boost.maxMultiplier) })
    const options = { title: $t('TOVU_SLIP_BOOST_TITLE'), confirmMessage: message, iconName: CommonIconName.LIGHTNING }
    boost.logBoostInfoDialogShown(message)
    // Resolves once the dialog is done with, so the closing is logged after the showing.
    await showDialog({ presetName: PresetName.ALERT_SUCCESS, options }).promise
    boost.logBoostInfoDialogClosed(message)
  }

  // The share is 1 for a combo, else the reached part of the maximum: 5 of 20 gives 0.25. Dividing
  // by 1 when the maximum is 0 avoids NaN.
  return {
    isShown: computed(() => canGrow.value || !!comboBoost.value),
    share: computed(() => (comboBoost.value ? 1 : boost.currentMultiplier / (boost.maxMultiplier || 1))),
    earned,
    nextStep,
    showInfo,
  }
}
