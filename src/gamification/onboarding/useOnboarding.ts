/*
 * Runs the slides of one onboarding: it follows the slide on screen, labels and handles the main
 * button, saves that the onboarding was shown, and exits. The slides come from the store, and the
 * swiper is put into the store so that the top bar can drive it too. A press on the button only
 * moves the swiper; the scroll event that follows updates the index and sends the report. On the
 * last slide the press completes the onboarding, and for the referral program it joins first.
 */
import { computed, onBeforeUnmount, onMounted, ref, type Ref, watch } from 'vue'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { toBoolean } from '@/kernel/text/conversions'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { exitOnboarding } from './exitOnboarding'
import { reportOnboardingClick, reportOnboardingCompleted, reportReferralLinkClick } from './onboardingAnalytics'
import { getOnboardingConfig } from './onboardingConfig'
import { useOnboardingStore } from './useOnboardingStore'

/** The slides of one onboarding, for as long as they are shown. */
export function useOnboarding(onboardingId: string, swiper: Readonly<Ref<VSwiperRef | null>>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { autoShow } = useAppRoute().query
  const store = useOnboardingStore()
  const { customerConfig, routeBack } = getOnboardingConfig(onboardingId)
  const isReferralProgram = onboardingId === OnboardingIdsEnum.REFERRAL_PROGRAM

  const slideIndex = ref(0)
  const isJoining = ref(false)
  // A plain variable, since nothing on screen depends on it. It is read after an await, when the
  // component may be gone.
  let hasLeft = false

  const onboardingSlides = computed(() => store.getOnboardingSlides(onboardingId))
  const isContentLoaded = computed(() => onboardingSlides.value.length > 0)
  // Without slides this compares 0 with -1, so an empty onboarding is not on its last slide.
  const isLastSlide = computed(() => slideIndex.value === onboardingSlides.value.length - 1)
  const getStep = () => ({ id: onboardingId, index: slideIndex.value, count: onboardingSlides.value.length })

  const buttonLabel = computed(() => {
    if (!isReferralProgram)
      return $t(isLastSlide.value ? 'TOVU_ONBOARDING_SWIPER_LAST_BUTTON' : 'TOVU_ONBOARDING_SWIPER_BUTTON')
    return $t(isLastSlide.value ? 'TOVU_REFERRAL_ONBOARDING_BUTTON_JOIN' : 'TOVU_REFERRAL_ONBOARDING_BUTTON_NEXT')
  })

  function runOnMounted() {
    // Checked once, on mount: with no slides held by then the page is left at once, and slides
    // that come later do not undo that.
    if (!isContentLoaded.value) return exitOnboarding(routeBack)
    // The referral onboarding is over only once the customer has joined.
    if (!customerConfig || isReferralProgram) return
    // Opened without `autoShow` in the query, the flag is saved as true; otherwise it takes the
    // value of the query.
    const value = autoShow === undefined || toBoolean(autoShow)
    return useUserStore().setAdditionalPropsUser({ config: customerConfig, value: { value } })
  }

  async function joinReferralProgram() {
    isJoining.value = true
    try {
      const hasJoined = await useReferralProgramStore().confirmation()
      // The customer may have left while the request ran, and an exit now would pull them off the
      // page they went to.
      if (hasJoined && !hasLeft) await exitOnboarding(RouteName.REFERRAL_PROGRAM)
    } finally {
      // Also runs when joining fails, so the button stops loading and can be pressed again.
      isJoining.value = false
    }
  }

  function handleClickSwiperButton() {
    if (!isLastSlide.value) return swiper.value?.slideToNextSlide()
    // Stands before the report, so a second press during the request neither completes the
    // onboarding twice nor joins twice.
    if (isJoining.value) return
    reportOnboardingCompleted(getStep(), buttonLabel.value)
    return isReferralProgram ? joinReferralProgram() : exitOnboarding(routeBack)
  }

  function onScroll({ activeSlide }: SwiperScrollEvent) {
    if (activeSlide === slideIndex.value) return
    // Reported before the index moves, so the step is the slide being left: from index 1 to 2 of 4
    // slides sends "2/4" with "Next". The index moves even when the report is held back.
    if (!store.isPreventOtherpushDL)
      reportOnboardingClick(getStep(), activeSlide > slideIndex.value ? 'Next' : 'Previous')
    slideIndex.value = activeSlide
  }

  function handleReferralProgramClick() {
    reportReferralLinkClick(EventActionGoogleAnalytics.PROMO_REFERRAL_PROGRAM_RULES_CLICK, {
      click_text: $t('TOVU_REFERRAL_PROGRAM_AGREEMENT_PART2'),
    })
    return router.push({ name: RouteName.REFERRAL_PROGRAM_AGREEMENT })
  }

  watch(swiper, (shown) => (store.swiper = shown))
  onMounted(runOnMounted)
  onBeforeUnmount(() => {
    hasLeft = true
    // Another onboarding may have put its own swiper in the store by now, and that one must stay.
    if (store.swiper === swiper.value) store.swiper = null
  })

  return {
    onboardingSlides,
    slideIndex,
    isContentLoaded,
    isLastSlide,
    isReferralProgram,
    buttonProperties: computed(() => ({
      fullWidth: true,
      isLoading: isJoining.value && isLastSlide.value,
      label: buttonLabel.value,
    })),
    handleClickSwiperButton,
    handleReferralProgramClick,
    onScroll,
  }
}
