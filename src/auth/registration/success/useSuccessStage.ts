/*
 * Backs the screen that follows a registration: it hands over the generated password, copies it on
 * a click, leads on to the change of password and reports the click on the deposit button.
 * Password and stage both live in the registration store; here there are only the handlers.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { logger } from '@/kernel/logging/logger'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { useBriefTooltip } from '@/ui-kit/tooltip/useBriefTooltip'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

function reportDepositClick() {
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
    event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS,
    event_label: 'Registration modal',
  })
}

export function useSuccessStage() {
  const store = useSimplifiedRegistrationStore()
  const { copy } = useCopyToClipboard()
  const { isTooltipShown, showTooltip } = useBriefTooltip()

  async function onCopyPasswordClick() {
    const { generatedPassword: data } = store
    // Without a generated password the click ends here, with neither tooltip nor warning.
    if (!data) return
    // The tooltip waits for the result of the copying, so that it never confirms a copy that
    // failed.
    if (await copy({ data })) showTooltip()
    else logger.warn('Failed to copy password to clipboard')
  }

  return {
    userPassword: computed(() => store.generatedPassword),
    isTooltipShown,
    onCopyPasswordClick,
    goToChangePassword: () => store.goToStage({ stage: RegistrationStage.ChangePassword }),
    reportDepositClick,
  }
}
