/*
 * Drives the onboarding's top bar: its title, its skip or restart button, the info link and the
 * reports of these clicks. It has no slides of its own. The step is read from the swiper that the
 * page puts in the store, and the id comes from the route. The sub button moves that same swiper,
 * and it silences the page's scroll report while it does so.
 */
import { computed, onBeforeUnmount, onMounted } from 'vue'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { Timer } from '@/kernel/time/Timer'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { exitOnboarding } from './exitOnboarding'
import { reportOnboardingClick, reportReferralLinkClick } from './onboardingAnalytics'
import { getOnboardingConfig, getOnboardingId } from './onboardingConfig'
import { useOnboardingStore } from './useOnboardingStore'

export function useOnboardingTopBar() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const store = useOnboardingStore()
  const modals = useDesktopModalStore()

  // Until the page has put its swiper in the store, index and count are both 0, which does not
  // count as the last slide because 0 is not -1.
  const step = computed(() => ({
    id: getOnboardingId(route),
    index: store.swiper?.getActiveSlideIndex() ?? 0,
    count: store.swiper?.getNumberOfSlides() ?? 0,
  }))
  const config = computed(() => getOnboardingConfig(step.value.id))
  const isLastSlide = computed(() => step.value.index === step.value.count - 1)

  function onSubButtonClick() {
    const { id, count } = step.value
    // Set before the swiper moves, or the page would report "Next" or "Previous" on top of this
    // click. The timer lifts it, so later swipes are reported again.
    store.isPreventOtherpushDL = true
    Timer.setTimeout(() => (store.isPreventOtherpushDL = false), 1)
    // Sent before the move, while the step is still the slide that was clicked on: a restart from
    // the third of three slides reports "3/3".
    reportOnboardingClick(step.value, isLastSlide.value ? 'Restart' : 'Skip')

    if (isLastSlide.value) return store.swiper?.slideToSlide(0)
    // Joining cannot be skipped.
    if (id === OnboardingIdsEnum.REFERRAL_PROGRAM) return store.swiper?.slideToSlide(Math.max(count - 1, 0))
    // Uses the same exit as the page's last button, so skipping and finishing lead to the same
    // place.
    return exitOnboarding(config.value.routeBack)
  }

  // Pushes without a check of its own; `hasInfo` tells whether the route is registered.
  function openInfo() {
    const name = config.value.infoLinkRouteName
    if (name === RouteName.REFERRAL_PROGRAM_INFO) reportReferralLinkClick('Promo referral program info click')
    return router.push({ name })
  }

  // Kept in a constant, so that unmounting removes the very function that mounting added.
  const pushDLCloseOnboarding = () => reportOnboardingClick(step.value, 'Close')
  onMounted(() => modals.addCloseEventListener(pushDLCloseOnboarding))
  onBeforeUnmount(() => modals.removeCloseEventListener(pushDLCloseOnboarding))

  return {
    title: computed(() => (config.value.topBarTitleVIZ ? $t(config.value.topBarTitleVIZ) : '')),
    isLastSlide,
    isSkippable: computed(() => !!store.getOnboardingById(step.value.id)?.skippable),
    hasInfo: computed(() => isRouteRegistered(config.value.infoLinkRouteName)),
    subButtonProps: computed(() => ({
      label: $t(isLastSlide.value ? 'TOVU_BUTTON_RESTART' : 'TOVU_BUTTON_SKIP'),
      kind: ButtonKind.SECONDARY,
      height: ButtonHeight.SMALL,
      rounded: true,
    })),
    // Only reports the click; it does not navigate.
    onBackClick: () => reportOnboardingClick(step.value, 'Previous'),
    onSubButtonClick,
    openInfo,
  }
}
