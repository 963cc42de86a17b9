/*
 * Brings together the parts of the promotion details page and returns one object for its view. The
 * core gives the record and its actions, the loader fills the stores, and the cashback and
 * nickname parts may take over the join press. Control starts at the watcher on the route's
 * address, which calls loadPage: reload, report, then scroll. Countdown and button are derived
 * from the stores, so each reload updates them without further calls. An ended countdown comes
 * back through sendRequest and may start another reload.
 */
import { computed, shallowRef, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { SportBonusState } from '@/api/enums/bonuses'
import { PromoActionType } from '@/api/enums/promotions'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import type { PromotionButtonProps } from '@/promotions/details/button/usePromotionButton'
import { usePromotionNicknameRequest } from '@/promotions/details/nickname/usePromotionNicknameRequest'
import { getCategoryRewardPayload } from '@/promotions/details/rewardPayloads'
import { usePromotionDetailsCore } from '@/promotions/details/usePromotionDetailsCore'
import { useLeaderBoardStoreV2 } from '@/promotions/leaderboards/useLeaderBoardStoreV2'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { isPromoWithCoupons, shouldShowWagerTimer } from '@/promotions/store/promotionStatus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useIdentificationNeededModal } from '@/stores/dialogs/useIdentificationNeededModal'
import { useI18n } from '@/stores/i18n/useI18n'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { usePromotionCashback } from './usePromotionCashback'
import { usePromotionDetailsLoad } from './usePromotionDetailsLoad'
import { usePromotionDetailsScroll } from './usePromotionDetailsScroll'

export function usePromotionDetailsRoutePage() {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const { isLoggedIn } = useIsLoggedIn()
  const siteConfig = useSiteConfigStore()
  const navigation = useNavigationItemsStore()
  const store = usePromotionsStore()
  const cashbackStore = useCashbackStore()
  const boardsV2 = useLeaderBoardStoreV2()
  const { openLogin, openTerms } = useLandingButtonsClickHandlers()
  const { showIdentificationNeededModal } = useIdentificationNeededModal()

  const core = usePromotionDetailsCore({ ownsLeaderBoard: true })
  const { currentPromotion, actionUrl } = core
  // The loader writes the route's address into this same ref, so the core and the board lookup
  // below follow each reload.
  const { status, contentLoaded, reload } = usePromotionDetailsLoad(actionUrl)
  const cashback = usePromotionCashback(reload)
  const nickname = usePromotionNicknameRequest(core)

  // Undefined until it is filled through the returned ref; nothing in this composable sets it.
  const couponLayout = shallowRef<{ isFilled: boolean } | null>()
  const hasCoupons = computed(() => isPromoWithCoupons(currentPromotion.value))
  // Without coupons the page can be scrolled once it is ready. With coupons it must also wait for
  // isFilled, and a missing layout counts as not filled.
  const { goToResults, planScroll } = usePromotionDetailsScroll(
    core,
    () => status.value === 'ready' && (!hasCoupons.value || !!couponLayout.value?.isFilled),
  )

  // A participant in the cashback gets both the moment and its meaning from the cashback store,
  // everyone else from the promotions store. The two must come from one source, or the title would
  // name a start while the clock counts to an end.
  const countdown = computed(() => {
    const { state, wagerExpiredAt } = currentPromotion.value?.sportBonus ?? {}
    const isCashback = cashback.isCustomerParticipatingCashback.value
    return {
      isBeforeStart: isCashback ? cashbackStore.isCashbackBeforeStart : store.isBeforeStart,
      timestamp: isCashback ? cashbackStore.cashbackCounterTimestamp : store.counterTimestamp,
      isCashback,
      isAltTimeName: isCashback,
      isWagerExpiredAtTimer: shouldShowWagerTimer(wagerExpiredAt, state),
    }
  })

  // Three separate reasons for a clock. The last is a wager deadline on a bonus that is not
  // closed. Without a sportBonus the state is undefined, which passes the CLOSED test, but the
  // missing wagerExpiredAt still makes the result false.
  const hasCounter = computed(() => {
    const { state, wagerExpiredAt } = currentPromotion.value?.sportBonus ?? {}
    return store.hasCounter || countdown.value.isCashback || (state !== SportBonusState.CLOSED && !!wagerExpiredAt)
  })

  const buttonProperties = computed((): PromotionButtonProps | undefined => {
    // While participation is settling, the store's settlingButton goes before the core's button;
    // if the store has none, the core's is used. With neither there is no button at all.
    const buttonItem = (store.isParticipationSettling && store.settlingButton) || core.promotionButton.value
    if (!buttonItem) return undefined
    return {
      buttonItem,
      isDisabled:
        isLoggedIn.value && store.isBlockParticipationButton && hasCounter.value && countdown.value.isBeforeStart,
      buttonIsLoading:
        core.isDoingActionButton.value || cashback.isConfirming.value || nickname.isNicknameModalLoading.value,
      timestamp: countdown.value.timestamp,
      name: currentPromotion.value?.name,
      analyticsData: core.analyticsData.value,
    }
  })

  // The nickname comes before the cashback or the usual action. On that path nothing is joined
  // here: requestNickname just opens the form, and the joining is left to joinAfterRequest.
  async function preDoButtonAction() {
    if (nickname.isNicknameRequestNeeded.value) await nickname.requestNickname()
    else await (cashback.isCashback.value ? cashback.joinCashback() : core.doButtonAction())
  }

  async function goToLoginPage() {
    analytics.clickMap({ enter: 'promoPageEnter' })
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      click_text: 'LOGIN',
      event_action: 'Login start click',
      event_label: 'Promotions',
    })
    // A coupon campaign logs in through the landing's openLogin, other types through the login
    // route. The reports above are the same for both.
    await (currentPromotion.value?.promotionType === PromoActionType.COUPON
      ? openLogin()
      : router.push({ name: RouteName.LOGIN }))
  }

  async function onTermsClick() {
    // Held in a constant so that the report and the terms opened below concern the same promotion,
    // even if a reload replaces it between them.
    const promotion = currentPromotion.value
    if (!promotion?.termsOfActions) return
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.PROMO_TERMS_CLICK,
      click_text: $t('TOVU_PROMO_TERMS'),
      ...getCategoryRewardPayload(promotion),
    })
    await openTerms(promotion.termsOfActions, promotion.actionId, promotion.promotionType)
  }

  /** A reload builds the countdown anew, and one whose moment has passed ends at once. */
  const endedCountdowns = new Set<number>()

  // Meant for the countdown's 'send' event. Suppose the clock reaches 1000: the timestamp is noted
  // and the page reloads. If the rebuilt clock still counts to 1000 it ends at once, is found in
  // the set and stops there. A new timestamp of 2000 gets a reload of its own.
  async function sendRequest() {
    const { timestamp, isBeforeStart } = countdown.value
    // Only the server opens a button that waits for the start.
    const hasChanged = cashbackStore.actualRoundStartDate || (isBeforeStart && store.isBlockParticipationButton)
    // The end of a clock matters only with an actual round of the cashback, or with a blocked
    // button that waits for the start. An archived promotion is left as it is.
    if (!hasChanged || currentPromotion.value?.isArchived || endedCountdowns.has(timestamp)) return
    // Noted before the await, because the clock can be rebuilt and end again while this reload is
    // still running.
    endedCountdowns.add(timestamp)
    await reload()
  }

  async function loadPage() {
    // The scroll is planned before the reload and carried out after it.
    const scroll = planScroll()
    // False covers a failed, refused or overtaken reload, and a route that is no longer this page;
    // none of them may report or scroll.
    if (!(await reload())) return
    const categoryName = navigation.promotionCategoriesNavigationItems.find(
      ({ id }) => id === route.params.categoryId,
    )?.caption
    const promotionName = currentPromotion.value?.name
    // Sent only when both names are known. An unknown category skips the report, and the scroll
    // still follows.
    if (categoryName && promotionName) store.promotionsSendYM({ categoryName, promotionName })
    await scroll()
  }

  // The immediate run is the page's first load. Leaving the page changes the address too, and
  // reload turns that call away by the route's name.
  watch(() => route.params.actionUrl, loadPage, { immediate: true })

  // Puts the record's own category into the address: with 'a' in the route and 'b' in the record,
  // the route becomes 'b'. Replacing keeps the address with 'a' out of the history. actionUrl
  // stays the same, so loadPage is not run again.
  watch(currentPromotion, async (promotion) => {
    const { name, params, query } = route
    // During a change of promotion the store may still hold the previous record, whose category
    // must not be written into the new address.
    if (name !== RouteName.PROMOTION_DETAILS || promotion?.actionUrl !== params.actionUrl) return
    const categoryId = promotion?.categoryId
    if (categoryId && categoryId !== params.categoryId)
      await router.replace({ name, params: { ...params, categoryId }, query })
  })

  // Later keys win over earlier ones of the same name, so the page's own entries come last. The
  // keys of buttonHandlers and couponHandlers are event names, such as 'participate' and 'bet',
  // and must match what the buttons emit.
  return {
    ...core,
    ...cashback,
    ...nickname,
    status,
    contentLoaded,
    hasCoupons,
    couponLayout,
    countdown: computed(() => (hasCounter.value ? countdown.value : undefined)),
    /** The countdown is out of sight, and keeps its place. */
    isCountdownHidden: computed(() => store.isParticipationSettling),
    buttonProperties,
    buttonHandlers: {
      participate: preDoButtonAction,
      leaderboard: core.scrollToLeaderBoard,
      exchange: core.doButtonAction,
      login: goToLoginPage,
      'on-bonus-wallet': core.scrollToTerms,
      custom: core.goToCustomLink,
      play: core.goToPlay,
      'play-complex': core.goToPlayComplex,
      'identification-needed': showIdentificationNeededModal,
      deposit: core.doDeposit,
    },
    /** Only a coupon campaign has these three. */
    couponHandlers: { bet: () => core.goToBet(), 'go-to-broadcast': core.goToBroadcast, 'go-to-results': goToResults },
    hasGames: computed(
      () =>
        siteConfig.isPromotionsTournamentGamesEnabled &&
        currentPromotion.value?.promotionType === PromoActionType.LEADERBOARD_EG,
    ),
    /** A tournament whose board has failed keeps the block, for its Retry. */
    isLeaderBoard: computed(() => {
      // The configuration picks the store here as it does in the loader, so the block looks at the
      // board that was loaded.
      const main = siteConfig.isLeaderboardV2Enabled
        ? boardsV2.getProperties(actionUrl.value)
        : core.leaderBoardProperties.value
      // Rows show the block for any type of promotion. Without rows, a failure shows it only for a
      // leader board promotion, and an empty board that loaded well stays hidden.
      return !!main?.list.length || (!!main?.isFailed && core.isLeaderBoardPromo.value)
    }),
    loadPage,
    reload,
    sendRequest,
    onTermsClick,
  }
}
