/*
 * Runs the stepped first-launch page: it picks the steps on mount, keeps the position among them
 * and offers actions to go on, to skip and to ask for push permission. The three actions share one
 * busy flag, so a second tap during a pending one is dropped. Going on from the last step,
 * skipping, or having no steps at all ends in the same finish, which stores the first launch and
 * then replaces the page with a waiting deep link, the configured post screen or home.
 */
import { computed, onMounted, ref, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { StartupOnboardingPostScreen, StartupOnboardingStepId as Step } from '@/api/enums/onboarding'
import { logger } from '@/kernel/logging/logger'
import { setAppWasLaunched } from '@/native/identity/firstLaunch'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { askForPushAtLaunch } from '@/shell/first-launch/askForPushAtLaunch'
import { consumeDeepLinkRedirect } from '@/shell/first-launch/onboardingNavigation'
import { loadStartBonusText } from '@/shell/first-launch/startBonusText'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { AppOnboardingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

const EVENT_LABEL = 'app-initial-onboarding'

const POST_SCREENS = new Map<unknown, RouteName>([
  [StartupOnboardingPostScreen.LOGIN, RouteName.LOGIN],
  [StartupOnboardingPostScreen.REGISTRATION, RouteName.REGISTRATION],
])

/** The configured steps that this version knows and this phone can follow up. */
async function findSteps(): Promise<Step[]> {
  const biometrics = useNativeBiometricAuthStore()
  // Must come before the table below, which copies the biometric flag once and does not follow
  // later changes.
  await biometrics.refreshState()
  const isPossible: Record<Step, boolean> = {
    [Step.APP_FEATURES]: true,
    [Step.BONUS_DETAILS]: true,
    [Step.WELCOME_BONUS_INTRO]: true,
    [Step.PUSH_NOTIFICATIONS]: usePushNotificationsStore().isSupported,
    [Step.TOUCH_ID]: biometrics.isSupported,
  }
  const screens = useSiteConfigStore().onboardingBlock?.onboardingStartupScreens ?? []
  // Keeps the configured order and drops entries without an id, as well as ids that the table does
  // not know, whose lookup gives undefined.
  return screens.flatMap(({ id }) => (id && isPossible[id] === true ? [id] : []))
}

export function useWelcomeOnboardingPage() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const { pushDL } = useAnalyticsService()
  const steps = shallowRef<readonly Step[]>([])
  const index = ref(0)
  const isBusy = ref(false)

  // With three steps this turns true at index 2. It is also true for an empty list, where 0 >= -1.
  const isLastStep = computed(() => index.value >= steps.value.length - 1)

  function report(event: AppOnboardingEvent, action: EventActionGoogleAnalytics, clickText: string) {
    const step = `${index.value + 1}/${steps.value.length}`
    pushDL(event, { event_action: action, event_label: EVENT_LABEL, step, click_text: clickText })
  }

  const reportClick = (text: string) =>
    report(AppOnboardingEvent.ONBOARDING, EventActionGoogleAnalytics.ONBOARDING_BUTTON_CLICK, text)

  async function whileBusy(action: () => Promise<unknown>) {
    if (isBusy.value) return
    isBusy.value = true
    // The flag is cleared on failure too, so the buttons work again, while the rejection still
    // reaches the caller.
    await action().finally(() => (isBusy.value = false))
  }

  async function finish() {
    // A key store that fails only brings these screens back next time.
    await setAppWasLaunched().catch((error: unknown) => logger.warn('Unable to store the first launch', error))
    // A post screen other than these two, or none at all, gives undefined here.
    const name = POST_SCREENS.get(siteConfig.onboardingBlock?.onboardingPostScreen)
    await router.replace(consumeDeepLinkRedirect({ name: isRouteRegistered(name) ? name : RouteName.HOME }))
  }

  async function advance() {
    if (isLastStep.value) {
      report(AppOnboardingEvent.ONBOARDING_COMPLETED, EventActionGoogleAnalytics.ONBOARDING_COMPLETION, 'Next')
      return finish()
    }
    reportClick('Next')
    // Raised only after the report, which reads the index: leaving the first of three steps is
    // sent as 1/3.
    index.value += 1
  }

  async function enablePush() {
    const status = (await askForPushAtLaunch()) ? 'On' : 'Off'
    pushDL(AppOnboardingEvent.PUSH_NOTIFICATIONS, { event_label: EVENT_LABEL, status })
    // Calls the bare function, because this already runs under the busy flag and the exposed
    // `next` would return at once.
    await advance()
  }

  function skip() {
    reportClick('Skip')
    return finish()
  }

  // The condition is false at index 0, where a decrement would give -1, and during a pending
  // action, which would otherwise have its step changed underneath it.
  useCloseOnBack(
    () => (index.value -= 1),
    () => index.value > 0 && !isBusy.value,
  )

  onMounted(async () => {
    // Set before the bonus text is requested, so the steps can appear without waiting for it.
    steps.value = await findSteps()
    if (steps.value.length === 0) await finish()
    else if (steps.value.includes(Step.BONUS_DETAILS)) await loadStartBonusText()
  })

  return {
    steps,
    index,
    step: computed(() => steps.value[index.value]),
    isLastStep,
    next: () => whileBusy(advance),
    skip: () => whileBusy(skip),
    enablePush: () => whileBusy(enablePush),
  }
}
