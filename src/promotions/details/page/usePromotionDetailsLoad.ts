/*
 * Loads the list, the opened promotion and its leader board together, and decides what each
 * failure shows: a refusal dialog, the login page or a general error. The address comes from the
 * route and is copied into the `actionUrl` ref that the caller shares. Watchers on the session,
 * balance, notification and bonus stores start the same reload. One guard spans all reloads, so an
 * overtaken one drops its outcome. The store's isPromotionAvailable flag remembers, between
 * reloads, that a guest has been sent to log in.
 */
import { computed, onBeforeUnmount, ref, type Ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PromoActionType } from '@/api/enums/promotions'
import { ApiError } from '@/api/errors/ApiError'
import { GqlApiPromotionIsUnavailableError, GqlApiPromotionNotFoundError } from '@/api/errors/subRequestErrors'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { getCategoryRewardPayload } from '@/promotions/details/rewardPayloads'
import { useLeaderBoardStore } from '@/promotions/leaderboards/useLeaderBoardStore'
import { useLeaderBoardStoreV2 } from '@/promotions/leaderboards/useLeaderBoardStoreV2'
import { PromotionsType } from '@/promotions/store/promotionEnums'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { getHistoryState } from '@/routing/history/historyState'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { AlertIconName } from '@/vocabulary/icons/AlertIconName'
import { getAlertIcon } from '@/vocabulary/icons/dialogPicture'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * A null, missing or other reason is no ending. Watchers use the boolean, so null to 'EXPIRED'
 * fires once, and 'EXPIRED' to 'REFUSED' does not fire again.
 */
const isEnding = (reason?: string | null) => reason === 'REFUSED' || reason === 'EXPIRED'

/** Loads the page's promotion, and loads it again whenever the customer's part in it may have changed. */
export function usePromotionDetailsLoad(actionUrl: Ref<string>) {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const bus = useEventsBus()
  const { isLoggedIn } = useIsLoggedIn()
  const siteConfig = useSiteConfigStore()
  const store = usePromotionsStore()
  const cashback = useCashbackStore()
  const bonuses = useBonusStore()
  const balanceUpdates = useCustomerBalanceUpdateStore()
  const notifications = useFrontNotificationsStore()
  const boards = useLeaderBoardStore()
  const boardsV2 = useLeaderBoardStoreV2()
  const latest = createLatestGuard()

  // Rises after the first attempt at the details, failed or not, and stays up through later
  // reloads.
  const contentLoaded = ref(false)
  /** The server has refused the address, and a dialog says so. */
  const isRefused = ref(false)
  // One view for each use of this composable; later reloads do not send another.
  let isViewReported = false

  const reportError = (fields: object) =>
    useAnalyticsService().pushDL(MarketingEvent.PROMO_ERROR, {
      event_action: EventActionGoogleAnalytics.PROMO_ERROR_POPUP_VIEW,
      ...fields,
    })

  function showRefusal(title: string, confirmMessage: string) {
    // Overrides the store's status in the returned `status`, until the next reload lowers it.
    isRefused.value = true
    store.showDialogWithError({ title, confirmMessage, image: getAlertIcon(AlertIconName.FAIL) })
    reportError({ message: title })
  }

  /** The promotion may be for customers only. */
  async function askToLogIn() {
    // Lowered before the navigation: the next reload reads it as a declined login, and so does the
    // handler of LOGIN_MODAL_CLOSE.
    store.setPromotionAvailability(false)
    // Read before the push below, after which the route would give the login page's address
    // instead of this one.
    useAfterLoginUrl().push(route.fullPath)
    await router.push({ name: RouteName.LOGIN, state: { toRoute: getHistoryState()?.current } })
  }

  // Refusals are dealt with first and return, so only other errors reach the reports at the end.
  // For a promotion that is not found, a customer gets the dialog, a guest is sent to log in, and
  // a guest who has already declined gets the not-found message.
  async function handleError(error: unknown, hasDeclinedLogin: boolean) {
    if (error instanceof GqlApiPromotionIsUnavailableError)
      return showRefusal($t('TOVU_PROMO_UNAVAILABLE_TITLE'), $t('TOVU_PROMO_UNAVAILABLE_MESSAGE'))
    if (error instanceof GqlApiPromotionNotFoundError) {
      if (isLoggedIn.value)
        return showRefusal($t('TOVU_PROMO_NOT_FOUND_TITLE'), $t('TOVU_PROMO_NOT_FOUND_WRONG_URL_MESSAGE'))
      if (!hasDeclinedLogin) return askToLogIn()
      isRefused.value = true
      // Once the dialog has been answered, the flag is up again and the list is on its way.
      return store.isPromotionAvailable ? undefined : store.showErrorNotFound()
    }
    if (error instanceof ApiError)
      reportError({
        message: error.message,
        error_code: String(error.code),
        ...getCategoryRewardPayload(store.promotion),
      })
    // A page that has failed as a whole says so itself.
    if (store.detailsStatus === 'failed') reportQuietly(error)
    else bus.emit(BusEvent.HANDLE_ERROR, { error: toAbstractError(error) })
  }

  async function loadDetails(url: string) {
    try {
      await store.loadPromotionDetailsWithPolling({ actionUrl: url, initial: true })
      // Checked after the load, so a promotion that did not become ready counts as no view, and a
      // later successful reload may still send it.
      if (!isViewReported && store.detailsStatus === 'ready') {
        isViewReported = true
        bus.emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'view', promotionId: store.promotion?.id ?? '' })
      }
      // Waits for the details. If it rejects, loadDetails rejects too although the promotion may
      // be ready, and handleError then uses the bus instead of the quiet report.
      await cashback.getCashback()
    } finally {
      contentLoaded.value = true
    }
  }

  // The address serves as both actionUrl and id, so either store takes the same request. The
  // chosen board is reset before its new rows are asked for.
  function loadBoard(url: string) {
    const request = { actionUrl: url, id: url, isUpdateAfterLogin: true }
    const isV2 = siteConfig.isLeaderboardV2Enabled
    ;(isV2 ? boardsV2 : boards).resetLeaderBoard()
    return isV2 ? boardsV2.getLeaderBoardV2(request) : boards.getLeaderBoard(request)
  }

  /** Never rejects. It empties the records, so the page is built anew; false when that did not come about. */
  async function reload(): Promise<boolean> {
    // The watchers below can fire once the route has moved on. Such a call returns false before it
    // touches the guard, the ref or the stores.
    const url = route.params.actionUrl
    if (route.name !== RouteName.PROMOTION_DETAILS || !isString(url)) return false
    const isLatest = latest.start()
    // Read before the requests start, since they may change the flag, and handleError needs to
    // know how things stood before this attempt.
    const hasDeclinedLogin = !store.isPromotionAvailable
    actionUrl.value = url
    isRefused.value = false

    // In one tick, so that the three share a request.
    const [list, details] = await Promise.allSettled([
      store.getListOfAll(PromotionsType.PROMO),
      loadDetails(url),
      loadBoard(url),
    ])
    // A newer reload has begun, or the page is going away: this one's errors must not open dialogs
    // over what is now shown.
    if (!isLatest()) return false
    // The details come first: if both fail, their reason is handled and the list's is dropped. The
    // board's result is left out, because its failure is shown in its own block.
    const failure = [details, list].find((result) => result.status === 'rejected')
    if (failure) await handleError(failure.reason, hasDeclinedLogin)
    return store.detailsStatus === 'ready'
  }

  // Reloads on a truthy value alone, so a flag that falls or data that is cleared costs no
  // request.
  const reloadIf = (isDue: unknown) => void (isDue && reload())

  // Without reloadIf, because logging out changes the customer's part as much as logging in.
  watch(isLoggedIn, reload)
  watch(() => balanceUpdates.hasCbcBalanceFromPolling, reloadIf)
  watch(() => notifications.hasFomoNotification, reloadIf)
  watch(() => bonuses.wagerCreatedData, reloadIf)
  watch(() => bonuses.bonusCreatedAt, reloadIf)
  watch(() => bonuses.wagerResultReceived, reloadIf)
  watch(() => isEnding(bonuses.sportBonusCloseReason), reloadIf)
  watch(
    () => isEnding(bonuses.bonusCloseReason),
    (hasEnded) => {
      reloadIf(hasEnded)
      // Lowering the flag fires its own watcher with false, which reloadIf ignores, so this starts
      // no second reload.
      if (hasEnded) notifications.setHasFomoNotification(false)
    },
  )
  watch(
    () => bonuses.sportBonusWagerCreatedAt,
    (createdAt) => reloadIf(createdAt && store.promotion?.promotionType === PromoActionType.SBC),
  )
  // Progress is written into the loaded record without a request, so the page is not emptied at
  // each step of the wager.
  watch(
    () => bonuses.sportBonusWagerData,
    (data) => data && store.updateSportBonusWagerProgress(data),
  )
  useBusSafeSubscribe(BusEvent.LOGIN_MODAL_CLOSE, () => {
    // The login was closed without a session while the flag was still down, which means that the
    // guest declined it.
    if (!isLoggedIn.value && !store.isPromotionAvailable) store.showErrorNotFound()
  })

  onBeforeUnmount(() => {
    // A reload still under way then ends without handling its errors.
    latest.cancel()
    // The next details page may already have opened its own address, and clearing that would take
    // away its record.
    if (store.openedActionUrl === actionUrl.value) store.setOpenedActiveUrl()
  })

  return {
    status: computed((): LoadStatus => (isRefused.value ? 'failed' : store.detailsStatus)),
    contentLoaded,
    reload,
  }
}
