/*
 * Shows the two notices of a wheel in trouble: a snackbar for a failed spin or load, and a dialog
 * for a wheel that is unavailable. Each has a fixed id, by which the snackbar can be hidden from
 * elsewhere and an open dialog is closed before a new one is shown. Stores and texts are looked up
 * at each call, so nothing is held between notices.
 */
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { DialogAction, JumbotronIconKind, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { AlertIconName } from '@/vocabulary/icons/AlertIconName'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { getImageOrIcon } from '@/vocabulary/icons/dialogPicture'

/**
 * Shared with the spin page, which hides the snackbar by this id when a new spin starts and when
 * the page is left.
 */
export const PROBLEM_SNACKBAR_ID = 'fortune-wheel-problem'

/** Only a spin may have been counted all the same, and no load. */
export function showProblemSnackbar(cause: 'spin' | 'load'): void {
  const { $t } = useI18n()
  useSnackbarsStore().show({
    id: PROBLEM_SNACKBAR_ID,
    type: SnackBarType.DEFAULT,
    title: $t('TOVU_FORTUNE_WHEEL_PROBLEM_TITLE'),
    text: cause === 'spin' ? $t('TOVU_FORTUNE_WHEEL_PROBLEM_TEXT') : $t('TOVU_LOAD_FAILED'),
    iconName: CommonIconName.INFO,
    cancel: {},
    requiresAuth: true,
  })
}

const UNAVAILABLE_DIALOG_ID = 'wheel-unavailable'

export function showUnavailableDialog(): void {
  const { $t } = useI18n()
  const { showDialog, closeDialog } = useDialogs()
  const { openAllPromotions, goToHome } = useLandingButtonsClickHandlers()

  // Several requests may fail for the one reason.
  closeDialog(UNAVAILABLE_DIALOG_ID)
  showDialog({
    id: UNAVAILABLE_DIALOG_ID,
    presetName: PresetName.CONFIRM,
    options: {
      title: $t('TOVU_FORTUNE_WHEEL_UNAVAILABLE_TITLE'),
      confirmMessage: $t('TOVU_FORTUNE_WHEEL_UNAVAILABLE_MESSAGE'),
      ...getImageOrIcon<never>({ alertIcon: AlertIconName.FAIL }),
      iconKind: JumbotronIconKind.ALERT,
      width: ModalWidth.DEFAULT,
      buttons: [{ label: $t('TOVU_OTHER_PROMOS_BUTTON') }, { label: $t('TOVU_CLOSE') }],
      dataTestId: 'promo-error',
    },
  }).subscribe({
    // Both ways out lead off the wheel's page: confirming opens all promotions, closing goes home.
    [DialogAction.CONFIRM]: () => void openAllPromotions(),
    [DialogAction.MODAL_CLOSE]: () => void goToHome(),
  })
}
