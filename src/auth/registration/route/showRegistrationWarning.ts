/*
 * Shows a message in the standard warning dialog under a translated title, so that callers can
 * wait for the visitor to dismiss it.
 */
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/** Resolves when the dialog has been closed. */
export function showRegistrationWarning(message: string): Promise<void> {
  const options = { title: useI18n().$t('JS_CAPTION_ATTENTION'), confirmMessage: message }
  return useDialogs().showDialog({ presetName: PresetName.ALERT_WARNING, options }).promise
}
