/*
 * Saves the new password at the end of a restore, by link or by phone code, and leads to a login
 * form that is already filled in. The store tells which of the two ways applies, and with it the
 * schema and the request. Refusals of the password return to its field, a lost answer gets a
 * message of its own, and other errors go to handleError. Leaving the page clears the store.
 */
import { computed, onBeforeUnmount, onMounted, ref, shallowRef } from 'vue'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { LoginType } from '@/api/enums/auth'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { type LoginPrefill, setPendingLoginPrefill } from '@/auth/login/pendingLoginPrefill'
import { RestorePasswordFieldName as Field, type RestoreType } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { addCustomFieldError } from '@/forms/server/customErrors'
import { isPasswordRuleBroken } from '@/forms/server/passwordRefusal'
import { getPhoneString, useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useRestorePasswordLastRoutePage() {
  const router = useAppRouter()
  const store = useRestorePasswordStore()
  const forms = useFormsStore()
  const analytics = useRestorePasswordAnalytics()
  const { showDialog } = useDialogs()
  const { handleError } = useErrorHandler()
  const { $t } = useI18n()
  const isStillHere = useStillHere()
  const { parsePhone } = useFormDefaultPhoneValue()
  const isPending = ref(false)
  // Replaced as a whole and never changed in place, so a shallow ref is enough for the form to
  // notice.
  const customErrors = shallowRef<FormCustomErrors | null>(null)

  // Without a restore type this is the empty type itself and not a schema.
  const schema = computed(() => {
    const type = store.restorePasswordLastStepType
    return type && (type === LoginType.EMAIL ? forms.restoreByEmail : forms.restoreByPhone)
  })

  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { label: $t('JS_REG_NEEDED_FIELDS_SAVE') },
    fields: {
      [Field.PASSWORD]: {
        widget: FormControlType.Password,
        title: $t('RESTORE_PASSWORD_INPUT_NEW_PASSWORD'),
        autofocus: true,
        options: { placeholder: $t('TOVU_NEW_PASSWORD_INPUT_PLACEHOLDER'), autocomplete: 'new-password' },
      },
    },
  }))

  // Must run before the page is left, because unmounting clears the verified email and phone it
  // reads.
  function getLoginPrefill(loginType: RestoreType): LoginPrefill {
    const { verifiedEmail, verifiedPhone } = store
    const phone = verifiedPhone && parsePhone(getPhoneString(verifiedPhone))
    // The verified email can be null or false as well as text; both become undefined, so the login
    // gets an address or nothing.
    return { loginType, hasEnteredData: true, email: verifiedEmail || undefined, phone: phone ?? undefined }
  }

  /** A restore by code began on the login page, which is still in the history; a link may have opened the app. */
  function goToLogin(type: RestoreType) {
    // Stored before the navigation, so that the prefill is waiting when the login page opens.
    setPendingLoginPrefill(getLoginPrefill(type))
    if (type === LoginType.PHONE) router.back({ name: RouteName.LOGIN })
    else void router.replace({ name: RouteName.LOGIN })
  }

  async function showSuccess(type: RestoreType) {
    // Asked once, before the dialog, so that the button and the navigation rest on the same
    // answer.
    const isHere = await isStillHere()
    showDialog({
      presetName: PresetName.ALERT_SUCCESS,
      options: {
        title: $t('TOVU_RESTORE_PASSWORD_SUCCESS'),
        confirmMessage: $t('TOVU_RESTORE_PASSWORD_SUCCESS_DESCRIPTION'),
        ...(isHere && { buttons: [{ action: DialogAction.CONFIRM, label: $t('TOVU_DO_LOGIN') }] }),
      },
    })
    // The login lies ready under the message. Elsewhere the message only tells, and leads nowhere.
    if (isHere) goToLogin(type)
  }

  async function onSubmit(output: FormOutput) {
    // Read once at the start: the same type then serves the request, the analytics and the way to
    // the login, even if the store changes meanwhile.
    const type = store.restorePasswordLastStepType
    if (!type || isPending.value) return
    // Counts clicks on a form with errors too, but not those made while a request is running.
    analytics.saveClick(type)
    if (output.errors) return
    isPending.value = true
    // The refusal of the previous password must not stand beside the new attempt.
    customErrors.value = null
    try {
      if (type === LoginType.PHONE) await store.doRestorePasswordByPhoneStore(output)
      else await store.doRestorePasswordByEmailStore(output)
      // Reached only if the request didn't throw, so a success is reported once the server has
      // accepted the password.
      analytics.recoverySuccess(type)
      await showSuccess(type)
    } catch (error) {
      // The password may have changed, and then the link or the code is used up.
      if (isAnswerLost(error)) return showOutcomeUnknown($t('TOVU_PASSWORD_OUTCOME_UNKNOWN'))
      // Only a broken password rule can be mended in the field; anything else goes to the general
      // handler.
      if (!isPasswordRuleBroken(error)) return handleError(error)
      // The refused password goes along with the message, so the error is tied to that value.
      customErrors.value = addCustomFieldError({}, Field.PASSWORD, error.message, output.formData[Field.PASSWORD])
    } finally {
      isPending.value = false
    }
  }

  // For a link that failed: the old data is cleared first, so that the request page starts from
  // its first step.
  function onRetry() {
    analytics.emailTryAgainClick()
    store.clearCurrentRestoreData()
    return router.replace({ name: RouteName.RESTORE_PASSWORD })
  }

  onMounted(() => {
    // The link was verified before the page opened, so its failure is already in the store and can
    // be reported at once.
    if (store.fetchInitErrorMessage) analytics.emailVerificationError(store.fetchInitErrorCode ?? '')
  })
  // The verified data would let a later visit pass as if a code or link had just been accepted,
  // and the old error message would show again.
  onBeforeUnmount(() => {
    store.clearVerifiedData()
    store.clearCurrentRestoreData()
    store.setFetchInitErrorMessage(null)
  })

  return { store, schema, uiSchema, isPending, customErrors, onSubmit, onRetry }
}
