/*
 * Shows a captcha component in a dialog and turns the way the dialog closes into a
 * VerificationResult. createCaptchaModal opens the dialog and gives its handle, and
 * awaitCaptchaModal takes that handle and waits for the close. The value of the close is sorted
 * into a token, an error or a cancellation, and failures are resolved as results with status
 * ERROR, not thrown.
 */
import type { Component } from 'vue'
import type { CaptchaType } from '@/api/enums/auth'
import { logCaptchaStage } from '@/auth/captcha/captchaLog'
import { CaptchaServiceError, getCaptchaErrorMessage } from '@/auth/captcha/CaptchaServiceError'
import { isCaptchaToken, type VerificationResult, VerificationResultStatus } from '@/auth/captcha/verificationResult'
import { isError, isNullOrUndefined, isRecord } from '@/kernel/guards/guards'
import { Json } from '@/kernel/json/Json'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogHandle, DialogHandlers, DialogRecord } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/** The dialog as the body of a captcha modal gets it. */
export type CaptchaDialog<Props> = DialogRecord & { captchaProps: Props }

interface ResultOptions {
  captchaType: CaptchaType
  logIdentifier: string
  unexpectedErrorMessage?: string
}

/**
 * Null and undefined pass too, because a close without a value is an ordinary dismissal. An object
 * passes only with a token or an Error in captchaResponse.
 */
function isReCaptchaResponse(value: unknown): value is { captchaResponse: string | Error } | null | undefined {
  if (isNullOrUndefined(value)) return true
  return isRecord(value) && (isCaptchaToken(value.captchaResponse) || isError(value.captchaResponse))
}

function toResult(value: unknown, options: ResultOptions): VerificationResult {
  const { captchaType, logIdentifier, unexpectedErrorMessage } = options
  const log = (message: string) => logCaptchaStage(logIdentifier, message)

  // This test must come first: below it, the value is either empty or an object whose
  // captchaResponse is a token or an Error.
  if (!isReCaptchaResponse(value)) {
    log('modal closed with unknown response')
    const error = new CaptchaServiceError({
      message: unexpectedErrorMessage ?? getCaptchaErrorMessage(),
      log: `[${logIdentifier}]: unknown response=${Json.stringify(value)}`,
      payload: { captchaType },
    })
    return { status: VerificationResultStatus.ERROR, error }
  }
  if (!value) {
    log('modal closed without a response, canceled')
    return { status: VerificationResultStatus.CANCELED }
  }

  const { captchaResponse } = value
  // The widget's error is handed on as the same object. The unexpectedErrorMessage option replaces
  // the general text only for a response of unknown shape.
  if (isError(captchaResponse)) {
    log(`modal closed with error=${captchaResponse.message}`)
    return { status: VerificationResultStatus.ERROR, error: captchaResponse }
  }
  // Only the length of the token goes to the log, not the token.
  log(`modal closed with token, length=${captchaResponse.length}`)
  return { status: VerificationResultStatus.SUCCESS, token: captchaResponse }
}

function createCaptchaModalResolvers({
  resolveFunc,
  ...options
}: ResultOptions & { resolveFunc: (result: VerificationResult) => void }): DialogHandlers {
  return { [DialogAction.MODAL_CLOSE]: ({ value }) => resolveFunc(toResult(value, options)) }
}

export function createCaptchaModal(component: Component, captchaProps: object): DialogHandle {
  const { $t } = useI18n()
  const dialog = useDialogs().showDialog({
    presetName: PresetName.CUSTOM,
    options: {
      modalComponent: DialogComponent.CustomModal,
      customComponent: component,
      title: $t('TOVU_CAPTCHA_CHECK_MODAL_CAPTION'),
      fullHeight: false,
      dataTestId: 'verify-captcha-callback',
      props: { captchaProps },
    },
  })
  logCaptchaStage('createCaptchaModal', `dialog opened, id=${dialog.id}`)
  return dialog
}

/** The result is the value that the modal closes with. A modal that is taken off the queue counts as dismissed. */
export function awaitCaptchaModal(dialog: DialogHandle, options: ResultOptions): Promise<VerificationResult> {
  return new Promise((resolve) => {
    // Two events can settle this promise, and a promise keeps its first outcome. The close handler
    // therefore has to run before dialog.promise is fulfilled, or a token would be lost to
    // CANCELED. After a close with a value, the second resolve has no effect.
    dialog.subscribe(createCaptchaModalResolvers({ ...options, resolveFunc: resolve }))
    void dialog.promise.then(() => resolve({ status: VerificationResultStatus.CANCELED }))
  })
}
