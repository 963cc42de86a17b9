import { escapeHtml } from '@/kernel/html/htmlEntities'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'

/** Says how an action ended. Dialogs show HTML, and the message may come from outside. */
export function showResult(isSuccess: boolean, { message = '', ...texts }: { title?: string; message?: string }): void {
  useDialogs().showDialog({
    presetName: isSuccess ? PresetName.ALERT_SUCCESS : PresetName.ALERT_ERROR,
    options: { ...texts, confirmMessage: escapeHtml(message) },
  })
}
