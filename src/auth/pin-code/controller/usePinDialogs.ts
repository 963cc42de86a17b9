/*
 * Shows the steps that are dialogs instead of a keypad. The controller calls showStepDialog when a
 * step is entered, and the step picks the function that builds the dialog and subscribes to its
 * buttons. Accepting the offer only sets the next step, which the controller's watcher then
 * enters; the other answers end in leave and so in the finish that was handed in.
 */
import { onUnmounted } from 'vue'
import {
  reportOfferAccepted,
  reportOfferDeclined,
  reportOfferView,
  reportSuccessClick,
  reportSuccessView,
} from '@/auth/pin-code/pinAnalytics'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { DialogAction, DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { usePageDialog } from '@/stores/dialogs/usePageDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import PinCodeSuccessModal from './PinCodeSuccessModal.vue'

const FULL_PAGE: DialogOptions = { fullHeight: true, isFullHeightCentered: false }

/** The steps that are dialogs. */
export function usePinDialogs(finish: () => void) {
  const pin = usePinCodeStore()
  const siteConfig = useSiteConfigStore()
  const { showPageDialog, closePageDialog } = usePageDialog()
  const { $t } = useI18n()

  // A confirmed code may be held for a reset that is resumed after login. It is emptied here, so
  // that a later resume does not create a PIN from it.
  function leave() {
    pin.holdConfirmedCode('')
    finish()
  }

  function showOffer() {
    // With a limit of 3 and two offers dismissed, 2 + 1 equals 3 and the decline button reads as
    // final. If the limit is not set, the sum never matches and the label stays "later".
    const isLastOffer = pin.pinCodeModalCounter + 1 === siteConfig.pinCodeModalShowLimit
    const acceptLabel = $t('TOVU_SET_PIN_CODE')
    const declineLabel = isLastOffer ? $t('TOVU_DONT_SHOW_AGAIN') : $t('TOVU_SET_PIN_CODE_LATER')
    const options = {
      width: ModalWidth.SMALL,
      iconName: CommonIconName.SHIELD_LOCK,
      title: $t('TOVU_SET_PIN_CODE_TITLE'),
      confirmMessage: $t('TOVU_SET_PIN_CODE_DESCRIPTION'),
      buttons: [{ label: acceptLabel }, { action: DialogAction.SECONDARY_CLICK, label: declineLabel }],
    }
    // Closing the window passes no label, which tells it apart from a press of the decline button
    // in the report.
    function decline(label?: string) {
      reportOfferDeclined(label)
      leave()
    }

    reportOfferView()
    showPageDialog(PresetName.CONFIRM, options).subscribe({
      [DialogAction.CONFIRM]() {
        reportOfferAccepted(acceptLabel)
        pin.setStepWithLS(PinCodeStep.CREATE)
      },
      [DialogAction.SECONDARY_CLICK]: () => decline(declineLabel),
      [DialogAction.MODAL_CLOSE]: () => decline(),
    })
  }

  // A click on the settings in the popup raises the flag, and closing is then not reported as a
  // further click.
  function reportCreatedClosed() {
    if (!pin.isSuccessPopupSettingsClicked) reportSuccessClick()
  }

  function showCreated() {
    const options = {
      ...FULL_PAGE,
      modalComponent: DialogComponent.CustomModal,
      customComponent: PinCodeSuccessModal,
      title: pin.isReset ? $t('TOVU_PIN_CODE_IS_CHANGED_TITLE') : $t('TOVU_PIN_CODE_IS_SET_TITLE'),
    }
    // Lowered before the dialog opens, or a click in an earlier popup would silence the report for
    // this one.
    pin.setIsSuccessPopupSettingsClicked(false)
    reportSuccessView()
    showPageDialog(PresetName.ALERT_SUCCESS, options).subscribe({
      [DialogAction.MODAL_CLOSE]() {
        reportCreatedClosed()
        leave()
      },
    })
  }

  function showUpdated() {
    const options = {
      ...FULL_PAGE,
      title: $t('TOVU_PIN_CODE_IS_CHANGED_TITLE'),
      confirmMessage: $t('TOVU_PIN_CODE_IS_CHANGED_DESCRIPTION'),
    }
    showPageDialog(PresetName.ALERT_SUCCESS, options).subscribe({ [DialogAction.MODAL_CLOSE]: leave })
  }

  function showTokenExpired() {
    const options = {
      ...FULL_PAGE,
      topBarText: $t('TOVU_PIN_RESTORE_TITLE'),
      confirmMessage: pin.resetErrorMessage || $t('TOVU_DEVICE_RECOVER_OLD_LINK'),
    }
    showPageDialog(PresetName.ALERT_WARNING, options).subscribe({
      [DialogAction.MODAL_CLOSE]() {
        // After a lost answer the token is still held, for it may not have been used. Closing this
        // dialog gives it up.
        pin.resetPinCodeToken({ value: '' })
        leave()
      },
    })
  }

  const stepDialogs: Partial<Record<PinCodeStep, () => void>> = {
    [PinCodeStep.MODAL_CREATE]: showOffer,
    [PinCodeStep.MODAL_CREATE_SUCCESS]: showCreated,
    [PinCodeStep.MODAL_UPDATE_SUCCESS]: showUpdated,
    [PinCodeStep.TOKEN_EXPIRED]: showTokenExpired,
  }

  onUnmounted(() => {
    // Covers leaving the page with the popup still open. An ordinary close has already reported
    // and set the step to null through finish, so nothing is counted twice.
    if (pin.step === PinCodeStep.MODAL_CREATE_SUCCESS) reportCreatedClosed()
  })

  // A step without a dialog does nothing here, so the controller may pass in keypad steps and
  // COUNTDOWN too.
  return { showStepDialog: (step: PinCodeStep) => stepDialogs[step]?.(), closePageDialog }
}
