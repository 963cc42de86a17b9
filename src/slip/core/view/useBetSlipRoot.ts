/*
 * Puts together what the slip's root view needs: state read from the slip stores, and handlers
 * that log an action and pass it on to the store or router that carries it out. The stores own
 * nearly everything; kept here are only the bet mode last tapped and the timer behind the scroll
 * lock. Scroll events lock the slip's updates, and a pause in scrolling or the view's disappearing
 * releases them. The parts for view props, scrolling and the way back to the coupon are separate
 * composables merged into the one result.
 */
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { SlipTypeId } from '@/api/enums/bets'
import { Timer } from '@/kernel/time/Timer'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import {
  ActionEventId,
  SlipCtaEventDescription,
  SlipSystemEventDescription,
} from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipUserSettings } from '@/slip/core/user-settings/useSlipUserSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { CLEAR_BETS_LOG_MESSAGE, SlipClosingType } from './slipClosing'
import { SettingsTabs } from './slipTabs'
import { useBackToSlipCoupon } from './useBackToSlipCoupon'
import { useSlipViewProps } from './useSlipViewProps'
import { useSlipViewSettingsStore } from './useSlipViewSettingsStore'

/**
 * How long no scroll event may arrive before scrolling counts as over.
 */
const SCROLL_END_MS = 300

/** The slip is not re-synced under a moving finger. */
function useInnerScrollLock() {
  const view = useSlipViewSettingsStore()
  const slip = useSlipInfoStore()
  let scrollEndTimer: number | undefined

  function setScrolling(isScrolling: boolean) {
    // Drops the pending release first, so each scroll event restarts the wait. With events at 0,
    // 100 and 200 ms, the lock is released at 500 ms and not at 300 ms.
    Timer.clearTimeout(scrollEndTimer)
    // Both stores are set together, so the view's scrolling state and the slip's update lock do
    // not drift apart.
    view.setCurrentlyScrolling(isScrolling)
    slip.setUpdateLockStatus(isScrolling)
  }

  function handleInnerScroll() {
    setScrolling(true)
    // Must come after setScrolling(true), which clears the timer that was running until now.
    scrollEndTimer = Timer.setTimeout(() => setScrolling(false), SCROLL_END_MS)
  }

  // A view that goes away sends no more scroll events, so the lock is released at once and the
  // pending timer is dropped with it.
  return { handleInnerScroll, onDisappear: () => setScrolling(false) }
}

/** All that the slip's root view shows and does. */
export function useBetSlipRoot() {
  const root = useSlipRootStore()
  const view = useSlipViewSettingsStore()
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const multiSingles = useMultiSinglesStore()
  const userSettings = useSlipUserSettings()
  const siteConfig = useSiteConfigStore()
  const router = useAppRouter()
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { logActionButtonClick, logCtaButtonClick, logSystemEvent } = useSlipEventLogging()

  // Empty until the customer picks a mode in this view. useSlipViewProps is given the ref itself,
  // so it can follow later choices.
  const lastChosenBetMode = ref('')
  // The site's configuration decides which of the two limits pages applies. Both hasLimitsPage and
  // handleLimitsClick read this name, so the page that is checked for is the page that is opened.
  const limitsRouteName = computed(() =>
    siteConfig.responsibleGamblingRedirectEnabled
      ? RouteName.RESPONSIBLE_GAMBLING_BET_LIMIT
      : RouteName.RESPONSIBLE_GAMBLING_BETTING_LIMITS,
  )

  // Takes no argument, so an event object handed over by a view does not reach handleSlipClose.
  const closeSlip = () => root.handleSlipClose()

  // Without a closing type the slip still closes, but the click map is told nothing.
  function onManualClose(closingType?: SlipClosingType) {
    closeSlip()
    if (closingType) useAnalyticsService().clickMap({ closeBetSlip: closingType })
  }

  function onClearBetsCancel() {
    // The fixed message is logged instead of the translated question, so the reports are the same
    // in each language.
    logActionButtonClick(ActionEventId.CANCEL_REMOVE_BET_EVENTS, CLEAR_BETS_LOG_MESSAGE)
    view.setClearBetListWarnVisibility(false)
  }

  function onClearBetsConfirm() {
    logCtaButtonClick(SlipCtaEventDescription.REMOVE_BET_ITEMS, CLEAR_BETS_LOG_MESSAGE)
    root.clearBetList()
  }

  function emptySlipButtonClick() {
    if (isLoggedIn.value) {
      logSystemEvent(SlipSystemEventDescription.EMPTY_SLIP_SETTINGS)
      view.showSlipSettings()
      return
    }
    logSystemEvent(SlipSystemEventDescription.EMPTY_SLIP_BUTTON)
    closeSlip()
    void router.push({ name: RouteName.CMS_HOW_TO_BET })
  }

  function onSelectBetMode(mode: SlipTypeId) {
    void slip.selectBetMode(mode)
    // Set without waiting for selectBetMode, so it holds what was tapped even while the store is
    // still at work.
    lastChosenBetMode.value = mode
  }

  function editFastBets() {
    // Chosen before the panel is shown, so it opens on the fast bets and not on the tab that was
    // active before.
    userSettings.selectSettingsTab(SettingsTabs.FAST_BETS)
    view.showSlipSettings()
  }

  function handleLimitsClick() {
    placing.onLimitsButtonClick()
    // The name is read at the moment of the click, so a change in the site's configuration is
    // taken into account.
    void router.push({ name: limitsRouteName.value })
  }

  // State is wrapped in computed because a property read from a store once would no longer follow
  // it, while store functions can be passed on as they are. A slip that is still being restored
  // does not count as empty, although it may have no events yet; otherwise the empty view would
  // appear before the saved selections arrive.
  return {
    ...useSlipViewProps(lastChosenBetMode),
    ...useInnerScrollLock(),
    ...useBackToSlipCoupon(),
    isClearBetListWarnVisible: computed(() => view.isClearBetListWarnVisible),
    isCouponCollapsible: useSlipSiteConfigSettings().isCouponCollapsible,
    isRestoringSavedSlip: computed(() => slip.isRestoringSavedSlip),
    isEmpty: computed(() => !slip.isRestoringSavedSlip && slip.slipEventsCount === 0),
    isEmptySlipButtonHidden: computed(() => !isLoggedIn.value),
    emptySlipButtonLabel: computed(() =>
      isLoggedIn.value ? $t('JS_SLIP_BET_SETTINGS') : $t('JSPNAV_BETSLIP_HOWTOPLACE_BET'),
    ),
    dailyComboBoost: computed(() => slip.dailyComboBoost),
    isStreamMode: computed(() => slip.isStreamMode),
    hasLimitsPage: computed(() => isRouteRegistered(limitsRouteName.value)),
    onDisplayAnimationEnd: root.handleDisplayAnimationEnd,
    onManualClose,
    closeSlip,
    openSlipContextRelatively: root.openSlipContextRelatively,
    switchToMyBets: root.switchToMyBets,
    selectTopTab: view.selectTopTab,
    showSlipSettings: view.showSlipSettings,
    toggleSlipCollapsed: view.toggleSlipCollapsed,
    expandSlip: view.expandSlip,
    onClearBetsCancel,
    onClearBetsConfirm,
    emptySlipButtonClick,
    onSelectBetMode,
    onEventDeleteClick: slip.removeBetClick,
    onGroupDeleteClick: slip.removeMultipleBets,
    onBankerClick: slip.toggleBanker,
    onAcceptSinglePriceChanges: slip.acceptSinglePriceChanges,
    allowTotalHandicapChanges: slip.allowTotalHandicapChanges,
    onSingleStakeInput: multiSingles.updateStakeValueInMultiSingles,
    onMultiSinglesInputFocus: multiSingles.onMultiSinglesInputFocus,
    onMultiSinglesInputBlur: multiSingles.onMultiSinglesInputBlur,
    handleSinglesMobileInput: multiSingles.handleSinglesMobileInput,
    editFastBets,
    handleSlipResultLeave: placing.handleSlipResultLeave,
    resetResultErrorState: placing.resetResultErrorState,
    handleLimitsClick,
    logActionButtonClick,
  }
}
