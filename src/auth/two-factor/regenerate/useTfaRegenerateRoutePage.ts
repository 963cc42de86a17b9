/*
 * Runs the page that replaces the reserved codes: a typed code goes to the store, and the new keys
 * are shown in a dialog. The shared code form does the checking, the pending state and the error
 * dialogs, while this composable adds the request, the key dialog and the analytics. The new keys
 * live in the store from the answer until the dialog is closed.
 */
import {
  reportTfaClick,
  reportTfaPopup,
  TfaEventActionGoogleAnalytics as Action,
} from '@/auth/two-factor/shared/tfaAnalytics'
import { useTfaCodeForm } from '@/auth/two-factor/shared/useTfaCodeForm'
import { useTfaDialogs } from '@/auth/two-factor/shared/useTfaDialogs'
import { useTwoFactorAuthenticationStore } from '@/auth/two-factor/useTwoFactorAuthenticationStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

const PAGE_CLICK = Action.TWO_FACTOR_AUTHENTICATION_REGENERATE_CODES_CLICK

export function useTfaRegenerateRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useTwoFactorAuthenticationStore()
  const { showTfaSuccessDialog, copyReservedKeys } = useTfaDialogs()

  const codeForm = useTfaCodeForm({
    submitButton: () => ({ label: $t('TOVU_TFA_REGENERATE_CODES') }),
    hasPlaceholder: true,
    isValidatedOnChange: true,
    async send(code) {
      await store.regenerateTFA(code)
      // An answer that leaves the store without keys opens no dialog.
      if (store.reservedKeys.length > 0) showReservedKeys()
    },
  })

  function showReservedKeys() {
    const dialog = showTfaSuccessDialog({
      title: $t('TOVU_TFA_RESERVED_KEYS_UPDATED'),
      topBarText: $t('JS_MOBILE_SETTINGS_TFAUTH_TITLE'),
    })
    reportTfaPopup(Action.TWO_FACTOR_AUTHENTICATION_CODES_POPUP, 'success')

    dialog.subscribe({
      // Copying leaves the keys in the store, so they can be copied again; closing is what drops
      // them.
      [DialogAction.CONFIRM]() {
        copyReservedKeys()
        reportTfaClick(CommonEvent.CTA_BUTTON, 'Copy', Action.TWO_FACTOR_AUTHENTICATION_CODES_POPUP_COPY)
        codeForm.form.value?.reset()
        return false
      },
      // The store is emptied here because nothing on this page needs the keys once their dialog
      // has gone.
      [DialogAction.MODAL_CLOSE]() {
        codeForm.form.value?.reset()
        store.resetReservedKeys()
        reportTfaClick(CommonEvent.ACTION_BUTTON, 'Close', Action.TWO_FACTOR_AUTHENTICATION_CODES_POPUP_CLOSE)
      },
    })
  }

  return {
    ...codeForm,
    // Stands after the spread, so it replaces the form's own `onSubmit`. The click is reported
    // before the check for errors: a malformed code counts as a click, although nothing is sent.
    onSubmit(output: FormOutput) {
      reportTfaClick(CommonEvent.CTA_BUTTON, 'Get reserved codes', PAGE_CLICK)
      return codeForm.onSubmit(output)
    },
    openSettings() {
      void router.push({ name: RouteName.TWO_FACTOR_AUTHENTICATION })
      reportTfaClick(CommonEvent.ACTION_BUTTON, 'Google Authenticator', PAGE_CLICK)
    },
  }
}
