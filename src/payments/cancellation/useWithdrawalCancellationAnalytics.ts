/*
 * Reports the appearance of a cancellation popup, a completed cancellation and a press in the
 * widget to the analytics service. The amount and count of the last cancellation live in the
 * closure: setWithdrawalData stores them and sendAnalyticsByClick reads them, so they have to be
 * called in that order and on the same instance.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useRouterStore } from '@/routing/useRouterStore'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent, PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import type { CancelWithdrawalData } from './CancelWithdrawalData'

export function useWithdrawalCancellationAnalytics() {
  const analytics = useAnalyticsService()
  const routerStore = useRouterStore()
  const user = useUserStore()
  const { currency } = useCurrency()
  // A click reported before setWithdrawalData would count as 1 withdrawal with an amount of 0.
  let cancelled = { amount: 0, count: 1 }

  // Ends in an empty text rather than undefined, because sendAnalyticsByClick uses the result as
  // an object key.
  const getLocation = ({ location }: CancelWithdrawalData) => location ?? routerStore.currentRouteName ?? ''
  const getLabel = () => `${routerStore.currentRouteName} modal`

  function sendAnalyticsWhenPopupSetVisible(data: CancelWithdrawalData) {
    analytics.push(YandexEvent.Z_WITHDRAWAL_CANCELLATION_POPUP, {
      withdrawals: { withdrawalCancellationPopUp: { location: getLocation(data) } },
    })
    analytics.pushDL(PaymentEvent.WITHDRAWAL_CANCELLATION_POPUP, {
      event_action: 'Modal popup',
      event_label: getLabel(),
    })
  }

  function sendAnalyticsByClick(data: CancelWithdrawalData) {
    const { amount, count } = cancelled
    // The values become nested keys: 2 withdrawals worth 50 in EUR on a route named deposits give
    // { deposits: { withdrawals_count: { 2: { EUR: 50 } } } }.
    const location = { [getLocation(data)]: { withdrawals_count: { [count]: { [currency.value]: amount } } } }
    analytics.push(YandexEvent.Z_WITHDRAWAL_CANCELLATION_CLICK, {
      withdrawals: { withdrawalCancellationClick: { location } },
    })
    analytics.pushDL(PaymentEvent.WITHDRAWAL_CANCELLATION, {
      event_action: 'Request cancellation',
      event_label: getLabel(),
      withdrawals_count: count,
      withdrawals_value: amount,
      currency: currency.value,
    })
  }

  function sendAnalyticsByCancelWidget() {
    // Takes the amount from the profile, since the stored pair is filled only after a
    // cancellation.
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      event_action: EventActionGoogleAnalytics.WITHDRAWAL_CANCELLATION_CLICKS,
      event_label: 'Pending withdrawal modal',
      click_text: 'Cancel',
      amount: user.profileData?.requestedWithdrawals?.requestedAmount ?? 0,
      currency: currency.value,
    })
  }

  return {
    sendAnalyticsWhenPopupSetVisible,
    sendAnalyticsByClick,
    sendAnalyticsByCancelWidget,
    setWithdrawalData: (amount: number, count: number) => void (cancelled = { amount, count }),
  }
}
