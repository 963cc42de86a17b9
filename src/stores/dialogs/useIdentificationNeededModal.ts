/*
 * Tells the customer that identification is needed, and leads to the verification page if that
 * route exists and the customer agrees. The store's queue shows the dialog; the promise returned
 * here ends once it has gone and any navigation is done.
 */
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isConfirmed } from './askDialog'
import { JumbotronIconKind, ModalWidth, PresetName } from './dialogEnums'
import { useDialogs } from './useDialogs'

export function useIdentificationNeededModal() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()

  async function showIdentificationNeededModal(): Promise<void> {
    // Without the route there is nothing to agree to, so the warning preset is used, and its close
    // button survives the empty `buttons` list. With it, only the first button is relabelled, and
    // cancel stays.
    const canVerify = isRouteRegistered(RouteName.CUSTOMER_VERIFICATION)
    const dialog = showDialog({
      id: 'identification-needed',
      presetName: canVerify ? PresetName.CONFIRM : PresetName.ALERT_WARNING,
      options: {
        title: $t('TOVU_IDENTIFICATION_NEEDED_TITLE'),
        confirmMessage: $t('TOVU_IDENTIFICATION_NEEDED_MESSAGE'),
        iconName: CommonIconName.SHIELD_ACCOUNT_VARIANT,
        iconKind: JumbotronIconKind.ALERT,
        width: ModalWidth.SMALL,
        dataTestId: 'identification-needed',
        buttons: canVerify ? [{ label: $t('TOVU_BONUSES_IDENTIFICATION_BUTTON') }] : [],
      },
    })
    if (await isConfirmed(dialog)) await useAppRouter().push({ name: RouteName.CUSTOMER_VERIFICATION })
  }

  return { showIdentificationNeededModal }
}
