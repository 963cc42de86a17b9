/*
 * Holds the text and code of the last registration error, and turns errors about an account that
 * already exists into a dialog with ways on. The error code selects a description with wording and
 * analytics reports, and one shared dialog is built from it. Each button sends its report and then
 * runs the action that the caller passed in. Storing the error is a separate step for the caller,
 * since showing the dialog does not touch the two refs.
 */
import { ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { RemoteApiErrorExceptionCode } from '@/api/enums/errorCodes'
import { RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { blurActiveElement } from '@/kernel/dom/blurActiveElement'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { DialogAction, JumbotronIconKind, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * What the caller does for each way out of the dialog. The results of logIn and support are handed
 * back to the dialog's subscription, so they may be promises.
 */
export interface DuplicateActions {
  logIn(): unknown
  support(): unknown
  /**
   * Runs when the dialog is closed without a choice; no analytics event is sent for it here.
   */
  closed(): unknown
}

/**
 * Holds just what differs between a known contact and a known tax number; icon, width and closing
 * rules are the same for both.
 */
interface DuplicateDialog {
  title: string
  message: string
  logInLabel: string
  supportLabel: string
  reportLogIn(): void
  reportSupport(): void
}

/**
 * Shows the error's own message under a translated title, unlike the tax number variant, whose
 * texts are all translations.
 */
function describeKnownContact(message: string): DuplicateDialog {
  const { $t } = useI18n()
  // Builds the report without sending it: the event goes out when the returned function is called
  // by a button.
  const report = (label: string, text: string) => () =>
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event_action: RegistrationLabel.ALREADY_HAVE_ACCOUNT_POPUP_BUTTON_CLICK,
      event_label: label,
      click_text: text,
    })
  return {
    title: $t('TOVU_REGISTRATION_ALREADY_HAVE_SCORE_TITLE'),
    message,
    logInLabel: $t('JSPACC_LOGIN_ENTER'),
    supportLabel: $t('TOVU_SUPPORT'),
    reportLogIn: report(
      RegistrationLabel.ALREADY_HAVE_ACCOUNT_LOGIN_LABEL,
      RegistrationLabel.ALREADY_HAVE_ACCOUNT_LOGIN_CLICK_TEXT,
    ),
    reportSupport: report(
      RegistrationLabel.ALREADY_HAVE_ACCOUNT_HELP_LABEL,
      RegistrationLabel.ALREADY_HAVE_ACCOUNT_HELP_CLICK_TEXT,
    ),
  }
}

function describeKnownTaxNumber(method: string): DuplicateDialog {
  const { $t } = useI18n()
  // Kept in a constant because the analytics event repeats it, so the report names the title that
  // the visitor saw.
  const title = $t('TOVU_REGISTRATION_DUPLICATE_CPF_TITLE')
  const report = (event: CommonEvent, text: string) => () =>
    reportRegistrationEvent(event, {
      event_action: RegistrationLabel.REGISTRATION_ERROR_BUTTON_CLICK,
      click_text: text,
      error_code: RemoteApiErrorExceptionCode.DUPLICATE_CPF,
      message: title,
      method,
    })
  return {
    title,
    message: $t('TOVU_REGISTRATION_DUPLICATE_CPF_DESCRIPTION'),
    logInLabel: $t('TOVU_REGISTRATION_DUPLICATE_CPF_CONTINUE'),
    supportLabel: $t('TOVU_REGISTRATION_DUPLICATE_CPF_HELP'),
    reportLogIn: report(CommonEvent.CTA_BUTTON, 'Proceed'),
    reportSupport: report(CommonEvent.ACTION_BUTTON, 'Help'),
  }
}

function describeDuplicate({ code, message }: AbstractError, method: string): DuplicateDialog | undefined {
  // The cases come from two different enums, so the code is compared as a plain string.
  switch (code.toString()) {
    case RegistrationApiErrorCode.DUPLICATE_EMAIL:
    case RegistrationApiErrorCode.DUPLICATE_PHONE_NUMBER:
      return describeKnownContact(message)
    case RemoteApiErrorExceptionCode.DUPLICATE_CPF:
      return describeKnownTaxNumber(method)
    // Undefined marks an error that is no duplicate, and leaves the caller to deal with it.
    default:
      return undefined
  }
}

/** Offers the ways on when the account already exists. Gives false, and shows nothing, for any other error. */
function handleDuplicateError(error: AbstractError, actions: DuplicateActions, method: string): boolean {
  const dialog = describeDuplicate(error, method)
  if (!dialog) return false

  // Without a support page the preset's "Cancel" keeps the second place.
  const second = isRouteRegistered(RouteName.SUPPORT) && {
    action: DialogAction.ADDITIONAL_BUTTON,
    label: dialog.supportLabel,
  }
  blurActiveElement()
  useDialogs()
    .showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        title: dialog.title,
        confirmMessage: dialog.message,
        iconKind: JumbotronIconKind.ALERT,
        width: ModalWidth.SMALL,
        isCloseAllowed: true,
        isOverlayCloseAllowed: true,
        buttons: [{ label: dialog.logInLabel }, { ...second }],
      },
    })
    .subscribe({
      // The report goes first, because the action resets the registration and leaves the page.
      [DialogAction.CONFIRM]() {
        dialog.reportLogIn()
        return actions.logIn()
      },
      [DialogAction.ADDITIONAL_BUTTON]() {
        dialog.reportSupport()
        return actions.support()
      },
      [DialogAction.MODAL_CLOSE]: actions.closed,
    })
  // Given as soon as the dialog is shown. The visitor's choice comes later, through the
  // subscription above.
  return true
}

export function useRegistrationErrors() {
  const registrationError = ref('')
  const registrationErrorCode = ref('')

  return {
    registrationError,
    registrationErrorCode,
    // Calling either setter without an argument clears its value.
    setRegistrationError: (text = '') => void (registrationError.value = text),
    setRegistrationErrorCode: (code = '') => void (registrationErrorCode.value = code),
    handleDuplicateError,
  }
}
