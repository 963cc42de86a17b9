import { PinCodeState } from '@/api/enums/auth'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import { useAppRouter } from '@/routing/useAppRouter'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isPinChangeUnfinished } from './unfinishedChange'

/** Tells a customer who has broken off the change of the PIN that there is none now. */
export async function offerPinChoice(): Promise<void> {
  const pin = usePinCodeStore()
  // The mark may be all that is left of a change that the server refused, or that another device has ended.
  await pin.refreshAfterChange()
  const isWithoutPin = pin.status === PinCodeState.INITIAL || pin.status === PinCodeState.RESET
  if (!isWithoutPin || !isPinChangeUnfinished()) return

  const { $t } = useI18n()
  const texts = { title: $t('TOVU_PIN_CHANGE_UNFINISHED_TITLE'), confirmMessage: $t('TOVU_PIN_CHANGE_UNFINISHED') }
  const dialog = showChoiceDialog(
    { ...texts, iconName: CommonIconName.SHIELD_LOCK, dataTestId: 'pin-change-unfinished' },
    [
      { action: DialogAction.CONFIRM, label: $t('TOVU_ENTER_NEW_PIN_CODE') },
      { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_SET_PIN_CODE_LATER') },
    ],
  )
  if (!(await isConfirmed(dialog))) return
  pin.setStepWithLS(PinCodeStep.UPDATE)
  pin.setRouteFrom({ name: RouteName.CUSTOMER_SETTINGS })
  await useAppRouter().push({ name: RouteName.PIN_CODE_PROFILE })
}
