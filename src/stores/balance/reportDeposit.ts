/*
 * Turns one deposit into the events that the analytics services expect. The routes and themes are
 * read when the function is called, while the events are sent in callbacks given to
 * reportToAnalytics. A first deposit and a later one lead to different events, and both use up or
 * clear the bet slip marker. It does not look for duplicates: the caller must pass each deposit
 * once.
 */
import type { DepositMetric } from '@/api/types/finance/balance'
import { useRouterStore } from '@/routing/useRouterStore'
import { reportToAnalytics, type TrackedDeposit } from '@/stores/analytics/storeAnalytics'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { getBetSlipDepositMadeFrom, resetBetSlipDepositPending } from './betSlipDeposit'

export function reportDeposit(
  { firstDeposit, paymentSystemId, paymentId, systemAmount }: DepositMetric,
  { login, country }: Pick<TrackedDeposit, 'login' | 'country'>,
): void {
  const { theme, firstTheme } = useThemeStore()
  const { previousRouteName, previousRouteUrl } = useAnalyticsCommonDataStore()
  const { currentRouteName, currentRouteFullUrl } = useRouterStore()
  // The data layer gets the id in lower case, while trackDeposit below gets it as the server wrote
  // it.
  const systemId = paymentSystemId.toLowerCase()
  const payload = {
    first_theme: firstTheme,
    event_action: 'Deposit completion',
    status: 'Success',
    first_deposit: firstDeposit,
    system_id: systemId,
    transaction_id: String(paymentId),
    amount: systemAmount,
    // The system amount is in dollars, whatever the account's currency.
    currency: 'USD',
    customer_id: login,
    userId: login,
    lead_section: previousRouteName,
    previous_page_url: previousRouteUrl,
    event_category: currentRouteName,
    full_url: currentRouteFullUrl,
  }

  reportToAnalytics((analytics) =>
    analytics.trackDeposit({
      login,
      isFirstDeposit: firstDeposit,
      method: paymentSystemId,
      price: systemAmount,
      country,
    }),
  )
  reportToAnalytics((analytics) => {
    // The prefix is added here, so VISA is sent as "depvisa".
    analytics.push(YandexEvent.Z_MAKE_DEPOSITE, {
      deposits: { ok: { paymentSystemId: `dep${systemId}`, firstDeposit } },
    })
    if (!firstDeposit) {
      // Asking where the deposit was made also uses the marker up. With "visa" pending, a VISA
      // deposit gives Slip and the next one gives Standard.
      analytics.pushDL(PaymentEvent.MAKE_DEPOSIT, { ...payload, made_from: getBetSlipDepositMadeFrom(systemId) })
      return
    }
    // The first-deposit event has no made_from, so nothing else would clear the marker, and a
    // later deposit could be taken for one from the slip.
    resetBetSlipDepositPending()
    analytics.pushDL(PaymentEvent.FIRST_DEPOSIT, payload)
    analytics.push(YandexEvent.Z_AB_TEST_NEW_USERS, {
      ab_test_light_mode: { [firstTheme.toLowerCase()]: { first_deposit: theme.toLowerCase() } },
    })
  })
}
