import { escapeHtml } from '@/kernel/html/htmlEntities'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'

/** Says how an action ended. Dialogs show HTML, and the message may come from outside. */
export function showResult(isSuccess: boolean, title: string, message = ''): void {
  useDialogs().showDialog({
    presetName: isSuccess ? PresetName.ALERT_SUCCESS : PresetName.ALERT_ERROR,
    options: { title, confirmMessage: escapeHtml(message) },
  })
}
