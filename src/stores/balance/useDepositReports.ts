import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doAppsFlyerQualifiedDepositsReported } from '@/api/operations/finance/balance'
import type { DepositMetric } from '@/api/types/balance'
import { logger } from '@/kernel/logging/logger'
import { useRouterStore } from '@/routing/useRouterStore'
import { reportToAnalytics } from '@/stores/analytics/storeAnalytics'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { getBetSlipDepositMadeFrom, resetBetSlipDepositPending } from './betSlipDeposit'

function reportDeposit({ firstDeposit, paymentSystemId, paymentId, systemAmount }: DepositMetric): void {
  const { login, country } = useCustomerDataStore()
  const { theme, firstTheme } = useThemeStore()
  const { previousRouteName, previousRouteUrl } = useAnalyticsCommonDataStore()
  const { currentRouteName, currentRouteFullUrl } = useRouterStore()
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
    analytics.push(YandexEvent.Z_MAKE_DEPOSITE, {
      deposits: { ok: { paymentSystemId: `dep${systemId}`, firstDeposit } },
    })
    if (!firstDeposit) {
      analytics.pushDL(PaymentEvent.MAKE_DEPOSIT, { ...payload, made_from: getBetSlipDepositMadeFrom(systemId) })
      return
    }
    resetBetSlipDepositPending()
    analytics.pushDL(PaymentEvent.FIRST_DEPOSIT, payload)
    analytics.push(YandexEvent.Z_AB_TEST_NEW_USERS, {
      ab_test_light_mode: { [firstTheme.toLowerCase()]: { first_deposit: theme.toLowerCase() } },
    })
  })
}

function reportQualifiedDeposit(login: string): void {
  reportToAnalytics((analytics) =>
    Promise.all([
      analytics.trackDepositQualified({ login }),
      doAppsFlyerQualifiedDepositsReported(useGraphqlClient(), { options: {} }),
    ]).catch((error) => logger.info(`AppsFlyer trackDepositQualified: ${error}`)),
  )
}

/** Tells analytics of each deposit once in the page's life. A report names the customer, so it waits for their data. */
export function useDepositReports() {
  const customer = useCustomerDataStore()
  const reportedIds = new Set<DepositMetric['paymentId']>()
  const waiting: DepositMetric[] = []

  function reportDeposits(deposits: readonly DepositMetric[] = []) {
    waiting.push(...deposits)
    if (!customer.isLoaded) return
    for (const deposit of waiting.splice(0)) {
      if (reportedIds.has(deposit.paymentId)) continue
      reportedIds.add(deposit.paymentId)
      reportDeposit(deposit)
    }
  }

  watch(
    () => customer.isLoaded,
    () => reportDeposits(),
  )
  watch(
    () => customer.isAppsFlyerDepositQualified,
    (isQualified) => {
      if (isQualified) reportQualifiedDeposit(customer.login)
    },
    { immediate: true },
  )
  onLogout(() => waiting.splice(0))

  return { reportDeposits }
}
