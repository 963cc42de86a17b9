/*
 * Drives the page on which a customer copies the address of a coin. It joins the address from the
 * crypto store, the amount that the customer's limits leave and the bonus choice kept for coins.
 * On opening, the stored choice is restored before the address is requested, because the request
 * carries the bonus code, and that choice may lead on to another coin. The page gets the coin only
 * when its address is loaded and the limits allow a deposit; the amounts and bonus hints follow
 * from that.
 */
import { computed, onBeforeMount, onScopeDispose, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { DepositSystemData } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { formatMinimumDeposit } from '@/payments/bonus/bonusFacts'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import type { PaymentCategory } from '@/payments/core/lists/usePaymentsCategories'
import { reportDepositProceed } from '@/payments/system/reportDepositProceed'
import { returnToRoute } from '@/payments/top-bar/returnToRoute'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCryptoBonusMemory } from './useCryptoBonusMemory'
import { useCryptoPaymentStore } from './useCryptoPaymentStore'
import { useDepositAllowance } from './useDepositAllowance'

export interface PaymentsCryptoProps {
  /** The coin. It stays the previous one while another loads. */
  paymentSystem: DepositSystemData
}

export function usePaymentsCrypto(props: PaymentsCryptoProps) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const { copy } = useCopyToClipboard()
  const deposit = useDepositStore()
  const crypto = useCryptoPaymentStore()
  const allowance = useDepositAllowance()
  const { restoreBonus } = useCryptoBonusMemory(() => props.paymentSystem.paymentSystemId ?? undefined)
  // Tells start() that the page was left while it was still waiting.
  let isLeft = false

  const loadAddress = () => crypto.selectPaymentMethod(props.paymentSystem.id)

  // True for another enabled coin in the same folded category as the current one. If the category
  // is not known, the answer is false and the customer stays where they are.
  function isSiblingCoin(id: string): boolean {
    const own = props.paymentSystem.paymentSystemId
    const holdsOwn = ({ isFolded, paymentSystems }: PaymentCategory) =>
      isFolded && paymentSystems.some((system) => system.id === own)
    const coins = deposit.categories.find(holdsOwn)?.paymentSystems ?? []
    return id !== own && coins.some((coin) => coin.id === id && !coin.disabled)
  }

  async function start() {
    // The categories are needed to recognize a sibling coin. If they cannot be loaded, the failure
    // is only reported and the page goes on with its own coin.
    if (deposit.categories.length === 0) await deposit.loadDepositSystems().catch(reportQuietly)
    // After leaving, restoring the bonus would overwrite the choice for other methods with nothing
    // to put it back, and the redirect would pull the customer here again.
    if (isLeft) return
    const name = restoreBonus()
    // When the stored choice belongs to a sibling, this coin's address is not requested. The
    // watcher below asks for the sibling's once its data is there.
    if (!name || !isSiblingCoin(name)) return loadAddress()
    // Replacing the entry keeps Back from returning to the coin that was skipped. Only the sum is
    // carried over from the query.
    await router.replace({ name: RouteName.DEPOSITS_DETAILS, params: { name }, query: { sum: route.query.sum } })
  }

  // The store outlives the page, so the address and QR state of an earlier visit have to go before
  // anything is shown.
  crypto.resetState()
  crypto.switchQRShown(false)
  onBeforeMount(start)
  onScopeDispose(() => (isLeft = true))
  // The address goes as soon as another coin is asked for. The new one is asked for once that coin's bonuses are known.
  watch(
    () => deposit.paymentSystemData?.id,
    (id) => (id ? loadAddress() : crypto.resetState()),
    { flush: 'post' },
  )

  const format = (amount: number) =>
    formatMoney(amount, { currency: props.paymentSystem.minAmount?.currency || currency.value })

  /** Why no coins may be sent now. They would arrive, and not be credited. */
  const limitRefusal = computed(() => {
    const { cryptoMinAmount: min } = crypto.current ?? {}
    const left = allowance.left.value
    // With a minimum of 20 and 15 left the coin is refused; with exactly 20 left it is not. A coin
    // without a minimum is compared with the smallest positive number, so it is refused only when
    // nothing is left. While the address or the allowance is unknown there is no refusal yet.
    if (!crypto.current || left === undefined || left >= (min || Number.MIN_VALUE)) return ''
    if (left <= 0) return $t('TOVU_CRYPTO_DEPOSIT_LIMIT_REACHED')
    return $t('TOVU_CRYPTO_DEPOSIT_LIMIT_REFUSAL', { left: format(left), min: format(min ?? 0) })
  })
  // An unknown allowance hides the coin as well, though without a refusal text. This way no
  // address appears before the limits have been checked.
  const coin = computed(() => (allowance.left.value === undefined || limitRefusal.value ? undefined : crypto.current))

  // A maximum that is missing or 0 counts as no maximum. With 85 left and no maximum for the coin
  // the result is 85, and Infinity remains when neither sets a bound.
  const maximum = computed(() => Math.min(coin.value?.cryptoMaxAmount || Infinity, allowance.left.value ?? Infinity))
  const depositLimitsTitle = computed(() => {
    const min = coin.value?.cryptoMinAmount
    const hasMax = maximum.value < Infinity
    const limits = { min: format(min ?? 0), max: format(hasMax ? maximum.value : 0) }
    // Minimum and maximum can meet, for example when the limits leave 20 and the coin needs at
    // least 20. Then only one amount is possible and a range would mislead.
    if (min === maximum.value) return $t('TOVU_CRYPTO_LIMIT_HINT_TITLE_ONLY', limits)
    if (min && hasMax) return $t('TOVU_CRYPTO_LIMIT_HINT_TITLE', limits)
    if (min) return $t('TOVU_CRYPTO_LIMIT_HINT_TITLE_LEAST', limits)
    return hasMax ? $t('TOVU_CRYPTO_LIMIT_HINT_TITLE_MORE', limits) : ''
  })

  /** What the chosen bonus needs, unless every amount that can be sent brings it. */
  const bonusHint = computed(() => {
    const bonus = deposit.currentBonus
    const least = deposit.selectedBonusMinAmount
    // A bonus that needs 30 gets a hint on a coin with a minimum of 20, but not on one with a
    // minimum of 30, where each allowed deposit is large enough.
    if (!coin.value || !bonus || least <= (coin.value.cryptoMinAmount ?? 0)) return ''
    const amount = formatMinimumDeposit(bonus, formatMoney)
    // If only 20 can still be sent, a bonus that needs 30 cannot be reached, and the text says so
    // instead of naming a goal.
    return least > maximum.value
      ? $t('TOVU_CRYPTO_BONUS_OUT_OF_REACH', { amount })
      : $t('TOVU_DEPOSIT_BONUS_MODAL_MIN_AMOUNT_MESSAGE', { amount })
  })

  function handleCopy() {
    // Nothing is copied or reported while the address is withheld.
    if (!coin.value) return
    const bonus = deposit.currentBonus
    reportDepositProceed($t('TOVU_CRYPTO_COPY_ADDRESS'), {
      bonus_min_deposit: bonus?.minDepositAmount?.amount || 'undefined',
    })
    void copy({ data: coin.value.address, notificationText: $t('TOVU_CRYPTO_COPY_ADDRESS_SUCCESS') })
  }

  function handlePushToMainPaymentPage() {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS,
      event_label: 'Deposit method modal',
      click_text: $t('TOVU_CHOOSE_ANOTHER_METHOD'),
      system_id: props.paymentSystem.id,
    })
    analytics.clickMap({ depositMethod: 'chooseAnotherMethod' })
    returnToRoute(router, RouteName.DEPOSITS)
  }

  return {
    coin,
    limitRefusal,
    depositLimitsTitle,
    bonusHint,
    hasError: computed(() => crypto.hasError || allowance.hasFailed.value),
    // Either request may be the one that failed, so both are repeated.
    retry: () => Promise.all([loadAddress(), allowance.retry()]),
    handleCopy,
    handlePushToMainPaymentPage,
  }
}
