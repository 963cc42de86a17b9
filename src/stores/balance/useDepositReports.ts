/*
 * Collects deposits until the customer's data is there, then hands each one over to analytics.
 * Loads bring deposits in, and the watcher on isLoaded sends off those that came too early. The
 * qualified deposit goes its own way, by a flag in the customer's data.
 */
import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doAppsFlyerQualifiedDepositsReported } from '@/api/operations/finance/balance'
import type { DepositMetric } from '@/api/types/finance/balance'
import { logger } from '@/kernel/logging/logger'
import { reportToAnalytics } from '@/stores/analytics/storeAnalytics'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/**
 * Both calls start together once analytics is there, neither waiting for the other. If one fails,
 * the customer notices nothing and a line is logged.
 */
function reportQualifiedDeposit(login: string): void {
  reportToAnalytics((analytics) =>
    Promise.all([
      analytics.trackDepositQualified({ login }),
      doAppsFlyerQualifiedDepositsReported(useGraphqlClient(), { options: {} }, { silent: true }),
    ]).catch((error) => logger.info(`AppsFlyer trackDepositQualified: ${error}`)),
  )
}

/** Tells analytics of each deposit once in the page's life. A report names the customer, so it waits for their data. */
export function useDepositReports() {
  const customer = useCustomerDataStore()
  // Kept through a logout, so that a deposit which the server lists again after the next login is
  // not repeated.
  const reportedIds = new Set<DepositMetric['paymentId']>()
  const waiting: DepositMetric[] = []

  function reportDeposits(deposits: readonly DepositMetric[] = []) {
    waiting.push(...deposits)
    if (!customer.isLoaded) return
    // splice empties the list as it hands it over, so the next call starts with new deposits only.
    for (const deposit of waiting.splice(0)) {
      if (reportedIds.has(deposit.paymentId)) continue
      reportedIds.add(deposit.paymentId)
      // Read before the import below, which takes time: a logout meanwhile could change them.
      const { login, country } = customer
      reportToAnalytics(async () => (await import('./reportDeposit')).reportDeposit(deposit, { login, country }))
    }
  }

  watch(
    () => customer.isLoaded,
    () => reportDeposits(),
  )
  watch(
    () => customer.isAppsFlyerDepositQualified,
    (isQualified) => {
      // The watcher also runs at once, for a flag that was set before this was created.
      if (isQualified) reportQualifiedDeposit(customer.login)
    },
    { immediate: true },
  )
  // Deposits still waiting would otherwise be reported under the next customer's name.
  onLogout(() => waiting.splice(0))

  return { reportDeposits }
}
