/*
 * Backs the form that sets a new password through the hash of a mailed link. A submit sends hash
 * and password to the user store, and the outcome goes either to a success dialog, which leads on
 * by button or by timer, or to a refusal shown on the field or in a dialog. The caller decides
 * what follows success through onSuccess, which gets the id of the dialog.
 */
import { computed, shallowRef } from 'vue'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { addCustomFieldError } from '@/forms/server/customErrors'
import { isPasswordRuleBroken } from '@/forms/server/passwordRefusal'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { SECOND_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'

const DEFAULT_REDIRECT_SECONDS = 5

/**
 * At least eight characters with a Latin letter and a digit among them: "Fresh-pass2" passes,
 * "password" fails for want of a digit.
 */
const schema: FormSchema = {
  type: 'object',
  required: ['password'],
  properties: { password: { type: 'string', minLength: 8, pattern: '^(?=.*[a-zA-Z])(?=.*[0-9]).*$' } },
}

export function useUntrustedDeviceRecoverForm(props: { hashId: string }, onSuccess: (dialogId: string) => void) {
  const user = useUserStore()
  const siteConfig = useSiteConfigStore()
  const { showDialog, closeDialog } = useDialogs()
  const { $t } = useI18n()
  const customErrors = shallowRef<FormCustomErrors | null>(null)
  /** A second request would find the link used up by the first. */
  let isSending = false

  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { label: $t('TOVU_REGISTRATION_CHANGE_PASSWORD') },
    fields: {
      password: {
        widget: FormControlType.Password,
        title: $t('RESTORE_PASSWORD_INPUT_NEW_PASSWORD'),
        default: '',
        options: { placeholder: $t('TOVU_PASSWORD_INPUT_PLACEHOLDER'), autocomplete: 'new-password' },
      },
    },
  }))

  function showSuccess() {
    // A setting of 0 falls back to 5 as well, so the dialog cannot vanish the moment it appears.
    const seconds = siteConfig.untrustedDevicePasswordResetRedirectTimer || DEFAULT_REDIRECT_SECONDS
    const { id, subscribe } = showDialog({
      presetName: PresetName.ALERT_SUCCESS,
      options: {
        title: $t('TOVU_PROFILE_UPDATE_PASSWORD'),
        confirmMessage: $t('TOVU_DEVICE_RECOVER_SUCCESS', { time: String(seconds) }),
        buttons: [{ action: DialogAction.MODAL_CLOSE, label: $t('TOVU_ACCESS_DENIED_ERROR_BUTTON') }],
      },
    })
    const timer = Timer.setTimeout(finish, seconds * SECOND_MS)
    subscribe({ [DialogAction.MODAL_CLOSE]: finish })

    // Reached by the button or by the timer, whichever comes first. Clearing the timer keeps it
    // from calling onSuccess a second time after the button was pressed.
    function finish() {
      onSuccess(id)
      Timer.clearTimeout(timer)
      closeDialog(id)
    }
  }

  function showRefusal(caught: unknown, password: string) {
    // This has to come before the error is read as a refusal: with the answer lost, the password
    // may have been changed already.
    if (isAnswerLost(caught)) return showOutcomeUnknown($t('TOVU_PASSWORD_OUTCOME_UNKNOWN'))
    const { code, message } = toAbstractError(caught)
    const showOnField = (text: string) => (customErrors.value = addCustomFieldError({}, 'password', text, password))
    if (code.equals('PASSWORDS_SAME')) {
      showOnField($t('TOVU_UNTRUSTED_DEVICE_SAME_PASSWORDS'))
    } else if (isPasswordRuleBroken(caught)) {
      // A broken password rule belongs beside the input, in the server's own words; other refusals
      // get a dialog, and one without a message shows nothing.
      showOnField(message)
    } else if (message) {
      const options = { title: $t('TOVU_MODALTITLE_ATTENTION'), confirmMessage: message }
      showDialog({ presetName: PresetName.ALERT_WARNING, options })
    }
  }

  async function onSubmit({ formData, errors }: FormOutput) {
    // The flag is set before the first await, so a second press in the same tick already returns
    // here.
    if (errors || isSending) return
    const password = String(formData.password)
    isSending = true
    // Both outcomes are handled in one then, so a refused request does not reject here and the
    // flag is released for another try.
    await user
      .markDeviceUntrusted({ hash: props.hashId, password })
      .then(showSuccess, (error) => showRefusal(error, password))
    isSending = false
  }

  return { schema, uiSchema, customErrors, onSubmit }
}
