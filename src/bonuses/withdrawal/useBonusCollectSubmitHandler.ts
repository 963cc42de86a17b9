/*
 * Recognises one refusal of a bonus withdrawal by its error code, and answers it with a dialog
 * that can lead to the support page. The caller tests the error first and then shows the dialog,
 * whose form depends on whether the app has a support route.
 */
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { DialogAction, JumbotronIconKind, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The refusal for which `showFailNotificationModal` is shown. */
export function isBonusTransferError(error: unknown): boolean {
  // The guard comes first, because `code` can be read only from an `AbstractError`. Anything else
  // that was thrown gives false.
  return isAbstractError(error) && error.code.equals('WAGER_RESULT_TRANSFER_ERROR')
}

export function useBonusCollectSubmitHandler() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()

  /** Says that the bonus could not be moved to the balance, and offers support. */
  async function showFailNotificationModal() {
    // Without the route the dialog becomes a warning with no button of its own, so nothing offers
    // a page that does not exist.
    const hasSupport = isRouteRegistered(RouteName.SUPPORT)
    const support = {
      action: DialogAction.CONFIRM,
      label: $t('TOVU_BONUS_OUTPUT_REJECT_BTN'),
      kind: ButtonKind.PRIMARY,
    }
    const dialog = showDialog({
      presetName: hasSupport ? PresetName.CONFIRM : PresetName.ALERT_WARNING,
      options: {
        title: $t('TOVU_BONUS_OUTPUT_REJECT_TITLE'),
        confirmMessage: $t('TOVU_BONUS_OUTPUT_REJECT_TEXT'),
        iconKind: JumbotronIconKind.ALERT,
        width: ModalWidth.DEFAULT,
        buttons: hasSupport ? [support] : [],
        dataTestId: 'collect-bonus-confirm',
      },
    })
    // The promise of this function lasts until the customer has answered, so a caller that must go
    // on meanwhile does not await it.
    if (await isConfirmed(dialog)) await useAppRouter().push({ name: RouteName.SUPPORT })
  }

  return { showFailNotificationModal }
}
