/*
 * Derives the fast track's footer from the store's state: a waiting message, a main button for the
 * next step, and a second button for guests. The step functions pick a key, and the key selects
 * the label and the action from the tables here. Clicks are reported before the route changes.
 * Work that belongs to the surrounding page goes through the injected host.
 */
import { computed, inject } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getAwaitedStep, getNextStep } from './fastTrackProgress'
import { useVipFastTrackStore } from './useVipFastTrackStore'
import { vipFastTrackHostKey } from './vipFastTrackHost'

/**
 * The keys are the results of getAwaitedStep, so a new result there needs a label here.
 */
const WAITING_LABELS = {
  verification: 'TOVU_LANDING_VIP_FASTTRACK_VERIFICATION_PROCESS_LABEL',
  status: 'TOVU_LANDING_VIP_FASTTRACK_WAITING_STATUS_LABEL',
}

/** The message below the steps, or the buttons in its place. */
export function useVipFastTrackFooter() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useVipFastTrackStore()
  // Without a provider this is undefined, and the optional calls on it below are skipped without
  // an error.
  const host = inject(vipFastTrackHostKey, undefined)

  const awaitedStep = computed(() => getAwaitedStep(store.userData))
  const nextStep = computed(() => getNextStep(store.userData))
  // Also true before any state is loaded, because getNextStep answers 'login' for a missing state.
  const isGuest = computed(() => nextStep.value === 'login')

  function report(event_action: EventActionGoogleAnalytics, click_text: string, fields: object = {}) {
    const event_label = 'Express VIP section'
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, { event_action, event_label, click_text, ...fields })
  }

  // Keyed by the results of getNextStep. With 'deposit', for example, the first button shows the
  // deposit label and its take() opens the deposits route.
  const steps = {
    login: {
      label: 'TOVU_LANDING_VIP_FASTTRACK_LOGIN_BUTTON',
      take() {
        report(EventActionGoogleAnalytics.LOGIN_START_CLICK, 'LOGIN')
        return router.push({ name: RouteName.LOGIN })
      },
    },
    verification: {
      label: 'TOVU_LANDING_VIP_FASTTRACK_VERIFICATION_LABEL',
      take() {
        report(EventActionGoogleAnalytics.VERIFICATION_START_CLICK, 'Verification')
        // Set before the navigation, so that the flag already holds when the customer reaches the
        // verification page.
        store.setIsVipVerificationStarted(true)
        return host?.navigateToVipVerification()
      },
    },
    deposit: {
      label: 'TOVU_LANDING_VIP_FASTTRACK_DEPOSIT_LABEL',
      take() {
        report(EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICK, 'Deposit')
        return router.push({ name: RouteName.DEPOSITS })
      },
    },
  }

  const secondBtnLabel = computed(() =>
    isGuest.value ? $t('TOVU_LANDING_VIP_FASTTRACK_REGISTRATION_LABEL') : undefined,
  )

  async function secondBtnAction() {
    if (!isGuest.value) return
    // Awaited before the registration route is opened, so that the way back is settled by then.
    await host?.setRedirectFrom(RouteName.VIP)
    report(EventActionGoogleAnalytics.REGISTRATION_START_CLICK, secondBtnLabel.value ?? '', {
      reg_form_name: host?.currentFormName.value ?? '',
    })
    await router.push({ name: RouteName.REGISTRATION })
  }

  return {
    paragraphLabel: computed(() => awaitedStep.value && $t(WAITING_LABELS[awaitedStep.value])),
    firstBtnLabel: computed(() => nextStep.value && $t(steps[nextStep.value].label)),
    secondBtnLabel,
    // Does nothing when there is no next step, as while a review is pending.
    firstBtnAction: () => nextStep.value && steps[nextStep.value].take(),
    secondBtnAction,
  }
}
