import { computed, onBeforeUnmount, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { copyTextToClipboard } from '@/ui-kit/clipboard/copyTextToClipboard'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

const TOOLTIP_MS = 1500

function reportDepositClick() {
  useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
    event_action: EventActionGoogleAnalytics.DEPOSIT_LEAD_BUTTON_CLICKS,
    event_label: 'Registration modal',
  })
}

export function useSuccessStage() {
  const store = useSimplifiedRegistrationStore()
  const isTooltipShown = ref(false)
  let timer: number | undefined

  async function onCopyPasswordClick() {
    if (!store.generatedPassword) return
    try {
      await copyTextToClipboard(store.generatedPassword)
    } catch (error) {
      return logger.warn('Failed to copy password to clipboard', error)
    }
    if (isTooltipShown.value) return
    isTooltipShown.value = true
    timer = Timer.setTimeout(() => (isTooltipShown.value = false), TOOLTIP_MS)
  }

  onBeforeUnmount(() => Timer.clearTimeout(timer))

  return {
    userPassword: computed(() => store.generatedPassword),
    isTooltipShown,
    onCopyPasswordClick,
    goToChangePassword: () => store.goToStage({ stage: RegistrationStage.ChangePassword }),
    reportDepositClick,
  }
}
