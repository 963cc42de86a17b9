/*
 * Opens the dialogs of the two-factor pages and copies the reserved keys. The callers get a handle
 * back for errors and for the key dialog, and subscribe to the buttons themselves; the dialog
 * about lost keys handles its own answer. The keys come from the two-factor store, so they must
 * still be there when a dialog opens or the copy button is pressed.
 */
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import { useTwoFactorAuthenticationStore } from '@/auth/two-factor/useTwoFactorAuthenticationStore'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useAppRouter } from '@/routing/useAppRouter'
import { isConfirmed } from '@/stores/dialogs/askDialog'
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
import { RouteName } from '@/vocabulary/routes/routeNames'
import TfaCodesModal from './TfaCodesModal.vue'

/**
 * Shared by both key dialogs, after switching on and after a renewal, so a change here shows in
 * both.
 */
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
  const router = useAppRouter()
  const { showDialog } = useDialogs()
  const { copy } = useCopyToClipboard()
  const store = useTwoFactorAuthenticationStore()

  /** Shows nothing for a request that the app itself has withdrawn, as it does on a logout. */
  function showTfaErrorDialog(error: unknown, title?: string): DialogHandle | undefined {
    // Callers await the dialog's `promise` through an optional chain, so with no dialog they carry
    // on at once.
    if (error instanceof ApiRequestAbortedError) return undefined
    // A title from the caller wins over the general one; the login page passes its own.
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

  // The overrides are spread last and can replace any option, including `props` and `buttons`.
  // Passing `buttons` replaces the whole list, so one without the copy or close action would leave
  // the caller's handler for it unused.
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

  /** Two-factor is on, but the answer with the reserved codes was lost. */
  async function showKeysLostDialog() {
    const options = { title: $t('TOVU_TFA_ENABLED'), confirmMessage: $t('TOVU_TFA_KEYS_LOST'), dataTestId: 'tfa-lost' }
    const dialog = showChoiceDialog(options, [
      { action: DialogAction.CONFIRM, label: $t('JSPACC_SETT_G2SV_REGENERATE_BTN') },
      { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_CLOSE_CUSTOMER_NOTIFICATION') },
    ])
    // Waits for the customer's choice and goes to the renewal page only on a confirmed one;
    // closing leaves the customer where they are.
    if (await isConfirmed(dialog)) await router.push({ name: RouteName.TWO_FACTOR_AUTHENTICATION_REGENERATE })
  }

  // Reads the keys at the moment of the call, so it has to run before `resetReservedKeys`. They
  // are copied as one line, parted by single spaces.
  function copyReservedKeys() {
    const notificationText = $t('TOVU_COPY_KEYS_TEXT')
    void copy({ data: store.reservedKeys.join(' '), notificationText, isProfileModalTooltip: false })
  }

  return { showTfaErrorDialog, showTfaSuccessDialog, showKeysLostDialog, copyReservedKeys }
}
