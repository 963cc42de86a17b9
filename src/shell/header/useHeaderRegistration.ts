/*
 * Serves the login and registration buttons of the header. Both taps go to the click map and the
 * data layer under the same label, login through the shared helper and registration with an event
 * of its own that adds the form name. The click handlers only report and do not navigate.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useLoginLink } from '@/routing/useLoginLink'
import { useI18n } from '@/stores/i18n/useI18n'
import { TargetParamEnter } from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportLoginStart } from './reportLoginStart'

const EVENT_LABEL = 'Header'

export function useHeaderRegistration() {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()

  // The form name and the translated text are read at the moment of the tap, so the event carries
  // the values in force then.
  function onRegistrationClick() {
    analytics.clickMap({ registration: 'headerRegistration' })
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      click_text: $t('JSPNAV_USTAT_REGISTER'),
      event_action: EventActionGoogleAnalytics.REGISTRATION_START_CLICK,
      event_label: EVENT_LABEL,
      reg_form_name: useCurrentFormName().value,
    })
  }

  return {
    loginLink: useLoginLink(),
    hasRegistration: computed(() => isRouteRegistered(RouteName.REGISTRATION)),
    onLoginClick: () => reportLoginStart(TargetParamEnter.HEADER, EVENT_LABEL),
    onRegistrationClick,
  }
}
