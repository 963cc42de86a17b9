/*
 * Derives the top bar of the personal data page from the stage store: a title and a back arrow for
 * the inner steps, neither for the plain view. Going back inside a step returns to the step before
 * it, and leaves the page only from the view.
 */
import { computed } from 'vue'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { usePersonalDataStageStore } from './usePersonalDataStageStore'

export function usePersonalDataTopBarRouteComponent() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const stage = usePersonalDataStageStore()

  const stepTitle = computed(() => {
    if (stage.isPhoneChangeStage) return $t('TOVU_REGISTRATION_CHANGE_PHONE_NAV_TITLE')
    if (stage.isEmailChangeStage) return $t('JSPACC_VERIFY_EMAIL_CHANGE')
    if (!stage.isVerificationStage) return undefined
    return stage.verificationType === 'phone'
      ? $t('TOVU_PERSONAL_DATA_VERIFY_PHONE_TITLE')
      : $t('TOVU_PERSONAL_DATA_VERIFY_EMAIL_TITLE')
  })

  // The condition is a function, so the stage is read when it is called, not once at setup.
  useCloseOnBack(stage.goToPreviousStage, () => !stage.isViewStage)

  return {
    stepTitle,
    prefixIconName: computed(() => (stage.isViewStage ? undefined : CommonIconName.ARROW_LEFT)),
    // Unlike the back button, closing leaves through the router from any step.
    onClose: () => router.back(),
    onBack: () => (stage.isViewStage ? router.back() : stage.goToPreviousStage()),
  }
}
