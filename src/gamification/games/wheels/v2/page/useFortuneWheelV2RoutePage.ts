/*
 * Connects the wheel of fortune page to its store, its spin cycle and its analytics. The first
 * load runs on mount, and later ones follow a login, the closing of the profile modal or a timer
 * that has run out, all through `reloadAndTell`. The view gets the round's data as computed
 * values, together with what the spin cycle offers it.
 */
import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { PromoActionType } from '@/api/enums/promotions'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { useNativeAppInterface } from '@/native/useNativeAppInterface'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSpinCycle } from './useSpinCycle'
import { useWheelAnalytics } from './useWheelAnalytics'

const SMALL_WIDTH = 340

export function useFortuneWheelV2RoutePage() {
  const router = useAppRouter()
  const store = useFortuneWheelV2Store()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { goToHome, openTerms } = useLandingButtonsClickHandlers()
  const analytics = useWheelAnalytics()
  // These two are taken out of `cycle`, so the view cannot reload without the problems being told:
  // it gets `reloadAndTell` in their place.
  const { reload, showLoadProblems, ...cycle } = useSpinCycle()

  const isSmall = ref(false)
  const measure = () => void (isSmall.value = document.documentElement.clientWidth < SMALL_WIDTH)

  async function reloadAndTell() {
    // When `reload` answers false, nothing is told.
    if (await reload()) showLoadProblems()
  }

  async function onLearnMoreClick() {
    analytics.reportRulesClick(cycle.isSpinButtonDisabled.value)
    if (useNativeAppInterface().isWebView)
      await openTerms(store.termsKey, store.campaignId, PromoActionType.FORTUNE_WHEEL)
    else await router.push({ name: RouteName.WHEEL_OF_FORTUNE_INFO })
  }

  onMounted(async () => {
    // A wheel that is switched off is not loaded on mount, though the subscriptions below are set
    // up all the same.
    if (!siteConfig.isFortuneWheelEnabled) return
    measure()
    store.checkMusicState()
    // Availability is reported only here, after the first successful load, so later reloads do not
    // count the same visit again.
    if (!(await reload())) return
    showLoadProblems()
    if (store.isFortuneWheelAvailable) analytics.reportAvailable()
  })
  // The store outlives the page, so the flag is cleared lest it stay set after the customer has
  // left.
  onBeforeUnmount(() => store.setErrorForNotificationStatus(false))

  useWindowResize(measure)
  // Closing the login modal without logging in leads home. After a login the customer stays, and
  // the watch on `isLoggedIn` loads the wheel.
  useBusSafeSubscribe(BusEvent.LOGIN_MODAL_CLOSE, () => isLoggedIn.value || goToHome())
  useBusSafeSubscribe(BusEvent.DESKTOP_PROFILE_MODAL_CLOSE, reloadAndTell)
  watch(isLoggedIn, (isIn) => isIn && reloadAndTell())

  // Until a round is held, the view sees no rewards, a spin count of 0 and undefined deadlines.
  return {
    ...cycle,
    isSmall,
    reloadAndTell,
    rewards: computed(() => store.round?.rewards ?? []),
    spinCount: computed(() => store.round?.spinCount ?? 0),
    spinDeadlineTimer: computed(() => store.round?.spinDeadline),
    nextRoundStartTimer: computed(() => store.round?.nextRoundStartAt),
    onLearnMoreClick,
    // A spin ends with a reload of its own, before which the wheel must keep the rewards that it is turning to.
    onTimerStopped: () => cycle.isLoading.value || reloadAndTell(),
  }
}
