/*
 * Runs the step that switches two-factor off with a typed code. The shared form calls `send` with
 * a well-formed code, and whatever `send` throws ends up in that form's error dialog. Only a
 * confirmed switch-off moves the store and the customer data back to the turn-on step.
 */
import { reportTfaClick } from '@/auth/two-factor/shared/tfaAnalytics'
import { useTfaCodeForm } from '@/auth/two-factor/shared/useTfaCodeForm'
import { useTwoFactorAuthenticationStore } from '@/auth/two-factor/useTwoFactorAuthenticationStore'
import { AppError } from '@/kernel/errors/app/AppError'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useDisableStep() {
  const { $t } = useI18n()
  const store = useTwoFactorAuthenticationStore()
  const customer = useCustomerDataStore()

  const codeForm = useTfaCodeForm({
    submitButton: () => ({ id: 'disable-step-off-modal-button', label: $t('TOVU_TFA_DISABLE') }),
    hasPlaceholder: true,
    async send(code) {
      reportTfaClick(CommonEvent.CTA_BUTTON, 'Disable')
      // Such a refusal comes without a reason, so the customer gets the general text.
      if (!(await store.disableTFA(code))) throw new AppError()
      // These three run after the refusal check, so a refused code leaves the step and the keys as
      // they were.
      store.setCurrentStepTfaInit()
      store.resetReservedKeys()
      customer.setIsShowTurnOnTfaStep(true)
    },
  })

  return { ...codeForm, onRegenerateClick: () => reportTfaClick(CommonEvent.ACTION_BUTTON, 'Google Authenticator') }
}
