/*
 * Shows a ready-made message in a small error dialog with one close button, and returns without
 * waiting for the visitor to close it.
 */
import { blurActiveElement } from '@/kernel/dom/blurActiveElement'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'

/** For a refusal that belongs to no field. */
export function showRefusalAlert(message: string): void {
  const { $t } = useI18n()
  // Takes the focus off the form's field before the dialog opens over it.
  blurActiveElement()
  useDialogs().showDialog({
    presetName: PresetName.ALERT_ERROR,
    options: {
      title: $t('TOVU_MODALTITLE_ATTENTION'),
      confirmMessage: message,
      width: ModalWidth.SMALL,
      buttons: [{ kind: ButtonKind.PRIMARY, action: DialogAction.MODAL_CLOSE, label: $t('JSP_PCL_FBOT_CLOSE') }],
    },
  })
}
