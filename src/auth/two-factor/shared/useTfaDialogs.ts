import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { useTwoFactorAuthenticationStore } from '@/auth/two-factor/useTwoFactorAuthenticationStore'
import { normalizeError } from '@/kernel/errors/normalizeError'
import {
  DialogAction,
  DialogComponent,
  DialogPriority,
  JumbotronIconKind,
  ModalWidth,
  PresetName,
} from '@/stores/dialogs/dialogEnums'
import type { DialogHandle, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import TfaCodesModal from './TfaCodesModal.vue'

const tfaCodesPresetOptions: DialogOptions = {
  modalComponent: DialogComponent.CustomModal,
  customComponent: TfaCodesModal,
  iconName: CommonIconName.CHECK_OUTLINE,
  iconKind: JumbotronIconKind.SUCCESS,
  width: ModalWidth.SMALL,
  fullHeight: true,
  isFullHeightCentered: false,
}

export function useTfaDialogs() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const { copy } = useCopyToClipboard()
  const store = useTwoFactorAuthenticationStore()

  /** Shows nothing for a request that the app itself has withdrawn, as it does on a logout. */
  function showTfaErrorDialog(error: unknown, title?: string): DialogHandle | undefined {
    if (error instanceof ApiRequestAbortedError) return undefined
    return showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: {
        priority: DialogPriority.error,
        title: title ?? $t('JS_CAPTION_ATTENTION'),
        confirmMessage: normalizeError(error).message,
        dataTestId: 'tfa-error',
      },
    })
  }

  function showTfaSuccessDialog(overrides: DialogOptions): DialogHandle {
    return showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        ...tfaCodesPresetOptions,
        props: { codes: store.stringifyReservedKeys },
        buttons: [
          { action: DialogAction.CONFIRM, label: $t('TOVU_MODAL_COPY') },
          { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_CLOSE_CUSTOMER_NOTIFICATION') },
        ],
        dataTestId: 'tfa-success',
        ...overrides,
      },
    })
  }

  function copyReservedKeys() {
    const notificationText = $t('TOVU_COPY_KEYS_TEXT')
    void copy({ data: store.reservedKeys.join(' '), notificationText, isProfileModalTooltip: false })
  }

  return { showTfaErrorDialog, showTfaSuccessDialog, copyReservedKeys }
}
