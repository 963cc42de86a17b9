/*
 * Joins the stores behind the list of open bets into the values and handlers that its view needs.
 * Data comes from the pending-bets store, which the view reloads at a fixed interval as long as
 * there are bets. The handlers lead out of the list: to the cash-out panel, the history, the
 * details of one bet or the share dialog. Those that navigate close the slip first. The list state
 * is handed out as computeds, so the view follows the store.
 */
import { computed } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BetType } from '@/api/enums/bets'
import { TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { SECOND_MS } from '@/kernel/time/durations'
import { ActionEventId } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutEventName } from '@/slip/core/cash-out/useCashoutEventName'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { ShareEventSource } from '@/slip/core/sharing/shareRequests'
import { useSlipShare } from '@/slip/core/sharing/useSlipShare'
import { TopLevelTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useSlipWalletSettings } from '@/slip/core/wallet/useSlipWalletSettings'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { TargetParamHistory } from '@/vocabulary/analytics/clickMapTargets'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { MyBetItem } from './myBetItem'
import { usePendingBetsStore } from './usePendingBetsStore'

/**
 * The id goes in as text, as route params are strings; callers convert a numeric bet id
 * themselves.
 */
export function getHistoryDetailsRoute(id: string): RouteLocationRaw {
  return { name: RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS, params: { group: TransactionGroup.BET, id } }
}

/** An event that ends tells nobody, and a settled bet must not go on offering a cash-out. */
const REFRESH_MS = 10 * SECOND_MS

/** The slip's second tab: the customer's open bets. They are kept fresh while it is on show. */
export function useMyBetsView() {
  const root = useSlipRootStore()
  const view = useSlipViewSettingsStore()
  const pendingBets = usePendingBetsStore()
  const cashout = useCashoutStore()
  const router = useAppRouter()
  const { getCashoutEventName } = useCashoutEventName()
  const { isCustomerBetShareEnabled, showAmountSwitcher, showBetShareDialog } = useSlipShare()
  const { logActionButtonClick } = useSlipEventLogging()
  // Shared by the link's address and the click handler, so both lead to the same page. The click
  // only adds a filter to the query.
  const history = { name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY }

  // The panel is opened before the first offer is requested, so the customer sees it while the
  // offer is still on its way. The promise is kept and awaited later, which lets the click be
  // logged without waiting for the server.
  async function cashoutClick(bet: MyBetItem): Promise<void> {
    view.setSlipFullHeight(true)
    cashout.setSlipCashoutState(true)
    const firstOffer = cashout.initCashout({
      betId: bet.id,
      betType: bet.betType,
      gtmEventSource: CashoutGtmEventSource.SLIP,
      transactionType: bet.accountType,
      stakeAmount: bet.stakeAmount,
      eventName: getCashoutEventName({ ...bet, betCount: bet.itemsQuantity }),
      // Of an accumulator, that is a list of any length.
      outcome: bet.betType === BetType.EXPRESS ? undefined : bet.runnerName,
      odds: bet.odd,
    })
    void cashout.logCashoutButtonClicked()
    // During the wait the customer may have opened the cash-out of another bet. The panel is
    // therefore closed only if the failed bet is still the current one; otherwise the newer panel
    // would vanish.
    try {
      await firstOffer
    } catch (error) {
      // No offer will follow, so the panel would wait for ever.
      if (cashout.currentBetId === bet.id) cashout.setSlipCashoutState(false)
      // Closing the panel does not settle the error, so the caller still receives it.
      throw error
    }
  }

  // The interval and the condition are passed as functions, so the bet count is read when it is
  // needed and not once at setup. The condition ties the refresh to a list that has bets, sparing
  // requests for an empty one.
  useComponentSyncState(
    () => pendingBets.loadPendingBets(true),
    () => REFRESH_MS,
    { disableLoginLogoutHandlers: true, condition: () => pendingBets.pendingBetsCount > 0 },
  )

  // Resetting the flag first takes the view back to its loading state. The store raises it again
  // even if this load fails, so the loader cannot stay for ever.
  function retryLoading(): Promise<void> {
    pendingBets.setIsLoaded(false)
    return pendingBets.loadPendingBets()
  }

  // The top tab is put back to the slip itself, so the open bets are not what shows when the slip
  // is opened next.
  function historyLinkClick() {
    root.handleSlipClose()
    view.selectTopTab(TopLevelTabs.SLIP)
    useAnalyticsService().clickMap({ history: TargetParamHistory.BET_SLIP })
    logActionButtonClick(ActionEventId.GO_TO_FULL_HISTORY)
    void router.push({ ...history, query: { filter: 'ALL_BETS' } })
  }

  function myBetsItemClick(betId: number) {
    root.handleSlipClose()
    void router.push(getHistoryDetailsRoute(String(betId)))
  }

  function shareBet(bet: MyBetItem) {
    showAmountSwitcher()
    showBetShareDialog(
      {
        betId: bet.id,
        accountType: bet.accountType ?? UiAccountType.MAIN,
        showAmount: true,
        eventSource: ShareEventSource.OPEN_BET,
      },
      {
        eventsCount: bet.itemsQuantity ?? 1,
        odds: bet.odd || '-',
        betMode: bet.betType.toLowerCase(),
        isBetBuilder: bet.isBbLabelShown,
      },
    )
  }

  // State is wrapped in computeds because a plain read here would copy the value of this moment.
  // The store's actions can be handed on as they are.
  return {
    myBetsList: computed(() => pendingBets.myBets),
    pendingBetsCount: computed(() => pendingBets.pendingBetsCount),
    isPendingBetsLoaded: computed(() => pendingBets.isLoaded),
    hasLoadFailed: computed(() => pendingBets.hasLoadFailed),
    hasMoreBets: computed(() => pendingBets.hasMorePendingBets),
    isPendingBetsLoadingMore: computed(() => pendingBets.isLoadingMore),
    /** Absent where the application has no history. */
    historyUrl: computed(() => (isRouteRegistered(history.name) ? router.resolve(history).href : undefined)),
    hasDetailsPage: computed(() => isRouteRegistered(RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS)),
    isSportBonusWalletEnabled: useSlipWalletSettings().isSportBonusWalletEnabled,
    shareEnabled: isCustomerBetShareEnabled,
    loadPendingBets: pendingBets.loadPendingBets,
    loadMorePendingBets: pendingBets.loadMorePendingBets,
    retryLoading,
    cashoutClick,
    historyLinkClick,
    myBetsItemClick,
    shareBet,
  }
}
