/*
 * Prepares the page on which loyalty points are exchanged for money. The bonus store supplies the
 * minimum and the rate, the points store what the customer holds, and both are requested before
 * the page mounts. The typed text is the source of the rest: the amount, its validity and the
 * button's label follow from it, and a press hands a valid amount to useEncashBonus.
 */
import { computed, onBeforeMount, ref, watch } from 'vue'
import { POINTS_LABEL, reportLoyalty } from '@/bonuses/loyalty/loyaltyReports'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useLoad } from '@/kernel/load/useLoad'
import { useI18n } from '@/stores/i18n/useI18n'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useEncashBonus } from './useEncashBonus'

const DEFAULT_CHOICES = [10_000, 20_000, 30_000]

export function useBonusWithdrawalsRoutePage() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const siteConfig = useSiteConfigStore()
  const bonuses = useBonusStore()
  const points = useBonusLoyaltyStore()
  const { encash, isProcessing, formatWorth } = useEncashBonus()
  const terms = useLoad(() => Promise.all([bonuses.fetchEncashBonusData(), points.fetchBonusLoyalty()]))

  /** The field starts with the minimum, and reports that by itself. */
  const text = ref('')
  /** Only whole points are exchanged, also where the field takes decimals. */
  const amount = computed(() => Number.parseInt(text.value, 10) || 0)
  // Both limits are inclusive: with a minimum of 1000 and 12500 points held, 1000 and 12500 pass,
  // 999 and 12501 do not. The check against 0 matters when the minimum is 0, because an empty
  // field also parses to 0.
  const isValid = computed(() => amount.value > 0 && amount.value >= bonuses.min && amount.value <= points.amountNumber)
  const isIntegerAmountOnly = computed(() => !siteConfig.isLoyaltyPointsDecimalEnabled)

  const fastChoicesOptions = computed(() => {
    const suggested = siteConfig.suggestedAmounts?.find(({ currency }) => currency === bonusCurrency)?.depositAmounts
    // An empty list of suggestions falls back to the defaults just as a missing one does.
    return (suggested?.length ? suggested : DEFAULT_CHOICES).map((value) => ({
      value,
      label: formatMoney(value, { currency: bonusCurrency, useGrouping: false }),
    }))
  })

  /** Otherwise the field names its limits. */
  const shortageHint = computed(() => {
    // Holding exactly the minimum is enough: 1000 of 1000 gives no hint, 640 of 1000 does.
    if (points.amountNumber >= bonuses.min) return undefined
    const minimum = formatMoney(bonuses.min, { currency: bonusCurrency })
    return `${$t('TOVU_NOT_ENOUGH_ORVOS')}. ${$t('TOVU_MIN_STAKE')}:\u00A0${minimum}`
  })

  const maxValueFastChoice = computed(() => {
    // The maximum then equals the minimum, and 0 stands for no separate choice. Otherwise it is
    // the whole holding, cut to 12500 from 12500.75 unless decimals are enabled.
    if (points.amountNumber === bonuses.min) return 0
    return isIntegerAmountOnly.value ? Math.trunc(points.amountNumber) : points.amountNumber
  })

  const buttonLabel = computed(() => {
    if (isProcessing.value) return $t('TOVU_PROCESSING')
    return isValid.value
      ? `${$t('TOVU_EXCHANGE_FOR')} ${formatWorth(amount.value)}`
      : $t('BONUS_WIDGET_EXCHANGE_BUTTON')
  })

  /** The amount that is being exchanged stays in view. */
  function handleInput(value: string | number) {
    if (!isProcessing.value) text.value = String(value)
  }

  onBeforeMount(terms.load)
  // Watches the parsed number, not the text, so going from "1000" to "1000.5" reports nothing.
  watch(amount, (sum) =>
    reportLoyalty(CommonEvent.SYSTEM_EVENT, {
      event_action: EventActionGoogleAnalytics.LOYALTY_REDEEM_CASH_CLICK,
      event_label: POINTS_LABEL,
      predefined_sum: sum,
      currency: bonusCurrency,
    }),
  )

  return {
    status: terms.status,
    retry: terms.retry,
    text,
    minBonusValue: computed(() => bonuses.min),
    maxBonusValue: computed(() => points.amountNumber),
    isIntegerAmountOnly,
    shortageHint,
    fastChoicesOptions,
    maxValueFastChoice,
    buttonLabel,
    isValid,
    isProcessing,
    handleInput,
    // Checks validity again at the press, so an amount outside the limits sends nothing however
    // the handler was called.
    onEncashBonus: () => isValid.value && encash(amount.value),
  }
}
