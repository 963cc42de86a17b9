import { computed, onBeforeMount, onScopeDispose, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { DepositSystemData } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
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
  const { restoreBonus } = useCryptoBonusMemory(() => props.paymentSystem.paymentSystemId ?? undefined)
  let isLeft = false

  const loadAddress = () => crypto.selectPaymentMethod(props.paymentSystem.id)

  function isSiblingCoin(id: string): boolean {
    const own = props.paymentSystem.paymentSystemId
    const holdsOwn = ({ isFolded, paymentSystems }: PaymentCategory) =>
      isFolded && paymentSystems.some((system) => system.id === own)
    const coins = deposit.categories.find(holdsOwn)?.paymentSystems ?? []
    return id !== own && coins.some((coin) => coin.id === id && !coin.disabled)
  }

  async function start() {
    if (deposit.categories.length === 0) await deposit.loadDepositSystems().catch(reportQuietly)
    if (isLeft) return
    const name = restoreBonus()
    if (!name || !isSiblingCoin(name)) return loadAddress()
    await router.replace({ name: RouteName.DEPOSITS_DETAILS, params: { name }, query: { sum: route.query.sum } })
  }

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

  const depositLimitsTitle = computed(() => {
    const { cryptoMinAmount, cryptoMaxAmount } = crypto.current ?? {}
    const options = { currency: props.paymentSystem.minAmount?.currency || currency.value }
    const limits = { min: formatMoney(cryptoMinAmount ?? 0, options), max: formatMoney(cryptoMaxAmount ?? 0, options) }
    if (cryptoMinAmount && cryptoMaxAmount) return $t('TOVU_CRYPTO_LIMIT_HINT_TITLE', limits)
    if (cryptoMinAmount) return $t('TOVU_CRYPTO_LIMIT_HINT_TITLE_LEAST', limits)
    return cryptoMaxAmount ? $t('TOVU_CRYPTO_LIMIT_HINT_TITLE_MORE', limits) : ''
  })

  function handleCopy() {
    if (!crypto.current) return
    const bonus = deposit.currentBonus
    reportDepositProceed($t('TOVU_CRYPTO_COPY_ADDRESS'), {
      bonus_min_deposit: bonus?.minDepositAmount?.amount || 'undefined',
    })
    void copy({ data: crypto.current.address, notificationText: $t('TOVU_CRYPTO_COPY_ADDRESS_SUCCESS') })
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

  return { depositLimitsTitle, loadAddress, handleCopy, handlePushToMainPaymentPage }
}
