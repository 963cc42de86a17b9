/*
 * Turns the server's refusals of a completion form into something the customer can see. Errors
 * that belong to a field go into customErrors, which the form shows; the rest end in a dialog. An
 * answer with a form goes through showFieldErrors, and a thrown error through showFailure, which
 * opens a dialog only if no field error is there. Both report to analytics.
 */
import { shallowRef } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import { getReportedErrorCode, useCpfCheckRateLimit } from '@/auth/registration/flow/useCpfCheckRateLimit'
import { showChoiceDialog } from '@/auth/showChoiceDialog'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormDataObject } from '@/forms/schema/formValues'
import { addCustomFieldError, extractCustomerFormErrors, removeCustomFieldError } from '@/forms/server/customErrors'
import { pushReachGoal } from '@/kernel/bus/AnalyticsBusEvent'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

const { CPF, EMAIL, PHONE_INPUT } = CustomerFieldType

/**
 * Places an error code under the field it speaks of. A code that is not listed adds no field
 * error, so it leads to the dialog unless the schema has errors of its own.
 */
const FIELD_BY_CODE: Partial<Record<string, CustomerFieldType>> = {
  DUPLICATE_EMAIL: EMAIL,
  EMAIL_VALIDATION_FAILED: EMAIL,
  INVALID_PHONE: PHONE_INPUT,
  INVALID_CPF: CPF,
  DUPLICATE_CPF: CPF,
  UNDERAGE_USER: CPF,
  CPF_CHECK_RATE_LIMIT: CPF,
}

const BLOCKED_TEXT_KEYS: Partial<Record<string, string>> = {
  MODIFICATION_BLOCKED_EMAIL: 'TOVU_MODIFICATION_BLOCKED_EMAIL_TXT',
  MODIFICATION_BLOCKED_MOBILE: 'TOVU_MODIFICATION_BLOCKED_MOBILE_TXT',
}

/**
 * An empty object is truthy, and showFailure would take it for a visible error and skip the
 * dialog; hence null for no errors.
 */
const orNull = (errors: FormCustomErrors) => (Object.keys(errors).length > 0 ? errors : null)

function showErrorDialog(message: string, code: string) {
  const { $t } = useI18n()
  const pin = usePinCodeStore()
  // Codes for a blocked modification get a translated text and a choice between support and
  // closing; for others the server's message is shown in a plain warning.
  const blockedKey = BLOCKED_TEXT_KEYS[code]
  const dialog = blockedKey
    ? showChoiceDialog({ title: $t('TOVU_MODIFICATION_BLOCKED_TITLE'), confirmMessage: $t(blockedKey) }, [
        { action: DialogAction.CONFIRM, label: $t('TOVU_HELP_BUTTON_IN_MODAL'), leadsToSupport: true },
        { action: DialogAction.MODAL_CLOSE, label: $t('TOVU_MODIFICATION_BLOCKED_CLOSE_BTN') },
      ])
    : useDialogs().showDialog({
        presetName: PresetName.ALERT_WARNING,
        options: { title: $t('JS_CAPTION_ATTENTION'), confirmMessage: message },
      })
  dialog.subscribe({
    [DialogAction.CONFIRM]: () => useAppRouter().push({ name: RouteName.SUPPORT }),
    [DialogAction.MODAL_CLOSE]() {
      // With a PIN step under way, closing the dialog brings back the completion fields inside the
      // PIN screen. It is the flag by which moveOn chooses onSaved.
      if (pin.step) pin.setShowCompleteRegistrationFields(true)
    },
  })
}

/** Shows the server's complaints about a saved form: under their fields where it can, else in a dialog. */
export function useCompletionErrors() {
  const store = useRegistrationCompletionStore()
  const { registrationMissingDetailsError } = useRegistrationAnalytics()
  const customErrors = shallowRef<FormCustomErrors | null>(null)
  // Takes away just the CPF error with this message. Errors of other fields stay, and when it was
  // the last one the value becomes null.
  const { noteRateLimit, ...rateLimit } = useCpfCheckRateLimit((message) => {
    customErrors.value = orNull(removeCustomFieldError(customErrors.value ?? {}, CPF, message))
  })

  /** False when the answer's form names no field. */
  function showFieldErrors({ uiFormSchema, formError }: RegistrationForm, formData: FormDataObject): boolean {
    customErrors.value = orNull(extractCustomerFormErrors(uiFormSchema ?? {}, formData))
    // One error stands for them all: it decides the return value and is the only one reported, so
    // an answer with three field errors gives one analytics event.
    const [first] = Object.values(customErrors.value ?? {}).flat()
    if (first) registrationMissingDetailsError(formError || first.message, 'SCHEMA_VALIDATION_ERROR')
    return Boolean(first)
  }

  function showFailure(error: AbstractError, formData: FormDataObject) {
    const { message } = error
    const code = error.code.toString()
    registrationMissingDetailsError(message, getReportedErrorCode(error))

    // Other errors, such as the AppError that send throws, have no place on the form and skip to
    // the dialog. Without a schema there are no fields to attach an error to.
    if (error instanceof GqlApiBatchedSubRequestError && store.uiSchema) {
      const known = extractCustomerFormErrors(store.uiSchema, formData)
      const field = FIELD_BY_CODE[code]
      // An error on a field that the form lacks would be seen by nobody.
      const isOnForm = field && store.uiSchema.fields?.some(({ id }) => id === field)
      // For example, INVALID_CPF on a form without a CPF field adds nothing; if the schema has no
      // errors either, the value is null and the dialog opens.
      customErrors.value = orNull(isOnForm ? addCustomFieldError(known, field, message, formData[field]) : known)
      // Comes after the assignment, because the callback given to useCpfCheckRateLimit edits the
      // errors that are set there.
      noteRateLimit(error)
    }
    if (customErrors.value) return
    pushReachGoal(YandexEvent.MODAL_ERROR_MESSAGES, { registration: { error: { message, code } } })
    // An error without a message is still reported above, but an empty dialog is not opened.
    if (message) showErrorDialog(message, code)
  }

  return { ...rateLimit, customErrors, showFieldErrors, showFailure }
}
