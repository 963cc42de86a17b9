/*
 * Loads the customer's wallets and passes each part on: the main balance to the finance store, the
 * currency to its own store, the deposits to their reports. The bonus and cashback balances are
 * held here. Socket events and loads both end in the same state, and an event of the main wallet
 * also starts a load. A logout empties what is held here, and the answer of a load still under way
 * is then dropped.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BalanceWalletType } from '@/api/enums/accountEvents'
import { getBalance } from '@/api/operations/finance/balance'
import type { SubscriptionPayloads } from '@/api/types/subscriptions'
import { isNumber, isNumberFinite } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { useCustomerFinanceStore } from './useCustomerFinanceStore'
import { useDepositReports } from './useDepositReports'

const POLLING_PERIOD = 5000
/**
 * Timestamp 0 stands for no balance yet. The same object is used at the start and after each
 * logout, so it must not be changed in place.
 */
const NO_CBC_BALANCE = { balance: 0, lastModifiedAt: 0 }

/** Keeps the balances fresh from its first use on: by the socket, or by polling while there is none. */
export const useCustomerBalanceUpdateStore = defineStore('customer-balance-update', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const customer = useCustomerDataStore()
  const finance = useCustomerFinanceStore()
  const currencyStore = useCurrencyStore()
  const { reportDeposits } = useDepositReports()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()

  /** The casino bonus wallet, from polls and socket events alike. */
  const cbcBalanceFromPolling = shallowRef(NO_CBC_BALANCE)
  /** The socket has delivered a casino bonus balance in this page's life. A logout does not take that back. */
  const hasCbcBalanceFromPolling = ref(false)
  const cashbackFromPolling = ref(0)

  async function loadData(silent?: boolean) {
    if (!isLoggedIn.value) return
    // There is no record when the customer has logged out meanwhile or a newer load has overtaken
    // this one. Nothing may be written then.
    const record = await unlessLoggedOut(unlessOvertaken(getBalance(useGraphqlClient(), {}, { silent })))
    if (!record) return

    const { balance, lastModifiedAt, currency, depositMetrics, cbcBalance, cashbackBalance } = record
    // The finance store compares timestamps itself, so an event that was newer than this answer
    // keeps its balance.
    finance.setBalance(balance, lastModifiedAt)
    currencyStore.setCurrency(currency)
    reportDeposits(keepReadable(depositMetrics))
    // A missing bonus balance counts as 0, whereas a missing cashback, below, leaves the last
    // value as it is.
    cbcBalanceFromPolling.value = { balance: isNumberFinite(cbcBalance) ? cbcBalance : 0, lastModifiedAt }
    if (isNumber(cashbackBalance)) cashbackFromPolling.value = cashbackBalance
  }

  async function applyChange(change: SubscriptionPayloads['onBalanceChange']) {
    const { walletTypeId, availableBalance, date } = change
    if (walletTypeId === BalanceWalletType.MAIN) {
      // The amount is shown at once, without waiting for the load below.
      finance.setBalance(availableBalance, date)
      // The event has the amount alone; the change may have been a deposit, or have moved other wallets.
      await loadData(true)
    } else if (walletTypeId === BalanceWalletType.CBC) {
      cbcBalanceFromPolling.value = { balance: availableBalance, lastModifiedAt: date }
      hasCbcBalanceFromPolling.value = true
    } else if (walletTypeId !== BalanceWalletType.BETTING) {
      // A change of the betting wallet is ignored on purpose, as nothing here holds it. Only a
      // type that is not known at all is logged.
      logger.error(`Unsupported balance type: ${walletTypeId}`, change)
    }
  }

  // While there is no socket, loadData runs every 5 seconds. It also runs on each connection,
  // since events sent before the subscription was there are lost. Without that, a change during a
  // short break would stay unseen until the next event.
  useWebSockets().subscribeAuthorized({
    method: 'onBalanceChange',
    isEnabled: useWebSocketsConfig().isBalanceEnabled,
    polling: { timeout: POLLING_PERIOD, callback: loadData, callOnConnect: true },
    // A message may come without a balance change, and is then passed over.
    onMessage: ({ onBalanceChange }) => onBalanceChange && applyChange(onBalanceChange),
  })

  onLogout(() => {
    cbcBalanceFromPolling.value = NO_CBC_BALANCE
    cashbackFromPolling.value = 0
  })

  // isLoaded speaks of the customer's data, not of the balances. Whether the main balance has
  // arrived is told by isBalanceKnown in the finance store.
  return {
    isLoaded: computed(() => customer.isLoaded),
    cbcBalanceFromPolling,
    hasCbcBalanceFromPolling,
    cashbackFromPolling,
    loadData,
  }
})
