/*
 * Drives the password page in its three modes: creating a first password, changing one, and
 * confirming one for the removal of a linked account. `usePasswordMode` picks the mode, which
 * decides the schema shown and what `onSubmit` does: a confirmation hands the password to the
 * unlink flow without a request, while the other two go through `save`. A request ends in
 * `showSuccess` or `showRefusal`, neither of which is awaited, so the form is released while their
 * dialogs are open. The unlink flow store outlives the page and is reset when the customer goes
 * somewhere outside that flow.
 */
import { computed, onScopeDispose, ref, shallowRef, useTemplateRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ValidationSchema } from '@/api/enums/settings'
import { ApiError } from '@/api/errors/ApiError'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { doInitPassword } from '@/api/operations/customer/profile'
import { useChangePassword } from '@/auth/contacts/useChangePassword'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import type { VFormRef } from '@/forms/engine/formContract'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { addCustomFieldError } from '@/forms/server/customErrors'
import { isPasswordRuleBroken } from '@/forms/server/passwordRefusal'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useLoad } from '@/kernel/load/useLoad'
import { useUnlinkFlowStore } from '@/profile/linked-accounts/useUnlinkFlowStore'
import { showFailure } from '@/profile/showFailure'
import { returnToPage } from '@/routing/history/returnToPage'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useLeavingDialog } from '@/stores/dialogs/useLeavingDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getPasswordUiSchema, PASSWORD_SCHEMAS } from './passwordForms'
import { usePasswordMode } from './usePasswordMode'

/**
 * Typed as `unknown[]` so that `includes` accepts whatever `getName` gives, also when that is no
 * known route name.
 */
const UNLINK_FLOW_ROUTES: unknown[] = [RouteName.PASSWORD_CHANGE, RouteName.LINKED_ACCOUNTS]

/**
 * A missing or null field reads as an empty string, so two absent fields compare as equal.
 */
const textOf = ({ formData }: FormOutput, field: string) => String(formData[field] ?? '')

/** The field that a refusal is about, if it is about one. */
function findRefusedField(error: unknown): string | undefined {
  // The old password is looked at first, because this error names its field. The errors below
  // carry no such name and are put down to the new password.
  if (error instanceof GqlApiBatchedSubRequestError && error.extensions.fieldName === 'oldPassword')
    return 'oldPassword'
  const isTechnical = error instanceof ApiError && error.code.equals(ApiErrorCode.API_TECH)
  return isTechnical || isPasswordRuleBroken(error) ? 'newPassword' : undefined
}

export function usePasswordChangePage() {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const router = useAppRouter()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const forms = useFormsStore()
  const unlinkFlow = useUnlinkFlowStore()
  const { changePassword } = useChangePassword()
  const mode = usePasswordMode()
  const isStillHere = useStillHere()
  const thankAndLeave = useLeavingDialog()
  const form = useTemplateRef<VFormRef>('passwordChangeForm')

  const customErrors = shallowRef<FormCustomErrors>({})
  const isPending = ref(false)
  // Follows the mode: a change uses the schema fetched from the server, the other modes have
  // theirs in `PASSWORD_SCHEMAS`.
  const schema = computed(() => (mode.value === 'change' ? forms.changePasswordSchema : PASSWORD_SCHEMAS[mode.value]))

  // The two calls fill the stores, so the result is read from there afterwards. A customer who is
  // already loaded is not fetched again; `Promise.all` then just receives `true`.
  const needs = useLoad(async () => {
    const customerData = customer.isLoaded || user.loadCustomerData(true)
    await Promise.all([forms.fetchSchema(ValidationSchema.CHANGE_PASSWORD), customerData])
    return [readRecord(forms.changePasswordSchema), readRecord(customer.customerData)]
  })

  // Starts from an empty object, so the new message replaces all earlier ones. The text of the
  // field goes along as the value that the message is about.
  function showError(output: FormOutput, field: string, message: string) {
    customErrors.value = addCustomFieldError({}, field, message, textOf(output, field))
  }

  /** Answers whether the two passwords of a creation are the same. */
  function checkRepetition(output: FormOutput): boolean {
    const isSame = textOf(output, 'confirmPassword') === textOf(output, 'newPassword')
    if (isSame) customErrors.value = {}
    else showError(output, 'confirmPassword', $t('TOVU_PASSWORDS_DO_NOT_MATCH'))
    return isSame
  }

  function onBlur(output: FormOutput) {
    // An empty repetition is left alone here, so passing through the field shows no mismatch.
    // `save` compares again, whatever was or was not blurred.
    if (output.field === 'confirmPassword' && textOf(output, output.field)) checkRepetition(output)
  }

  async function initPassword(password: string): Promise<true> {
    const send = async () => readRecord(await doInitPassword(useGraphqlClient(), { options: { password } }))
    // When the answer is lost, the second function decides: it reloads the customer, and a
    // `passwordNotSet` that is now false means the password went through.
    await sendAndCheck(send, async () => {
      await user.loadCustomerData(true)
      return !customer.passwordNotSet
    })
    // Gives `true` so that `createPassword` can tell a finished request from the falsy result
    // after a logout.
    return true
  }

  async function createPassword(password: string) {
    if (!(await unlinkFlow.unlessLoggedOut(initPassword(password)))) return
    // The local update makes `usePasswordMode` go from "create" to "change" without another load.
    customer.updateLocalCustomerData({ passwordNotSet: false })
    // With "init" pending, the unlink flow was waiting for a password to exist, and the one just
    // created serves it without being asked for again.
    if (unlinkFlow.pendingPasswordResume === 'init') unlinkFlow.setCapturedPassword(password)
  }

  async function showSuccess() {
    // Taken before the dialog is awaited, as the store may hold another login, or none, by the
    // time it closes.
    const username = customer.login
    pushDL(CommonEvent.SYSTEM_POPUP, {
      event_action: 'Profile settings successfully changed password popup view',
      status: 'Success',
    })
    await thankAndLeave({
      title: $t('TOVU_PROFILE_UPDATE_PASSWORD'),
      buttons: [{ label: $t('TOVU_PROFILE_UPDATE_PASSWORD_BUTTON') }],
      dataTestId: 'profile-update-password',
    })
    pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: 'Close',
      event_action: 'Profile settings successfully changed password popup button click',
    })
    await useCasAuthStore().deleteSavedLogins({ username })
  }

  async function showRefusal(error: unknown, output: FormOutput) {
    // Once the page has been left there is no field to show an error under, so `field` is false
    // and the failure goes on to a dialog.
    const field = (await isStillHere()) && findRefusedField(error)
    // The field must be in the form that was sent. For example, a refusal of `oldPassword` cannot
    // show in a creation that holds just `newPassword` and `confirmPassword`.
    if (field && field in output.formData && error instanceof Error) return showError(output, field, error.message)
    // What was typed stays: if the change went through, another try finds the old password wrong.
    if (isAnswerLost(error)) return showOutcomeUnknown($t('TOVU_PASSWORD_OUTCOME_UNKNOWN'))
    const options = { title: $t('TOVU_MODALTITLE_ATTENTION'), dataTestId: 'profile-update-password-error' }
    await showFailure(error, options).promise
    // The form is emptied after the dialog closes. Errors under a field and lost answers return
    // earlier and keep what was typed.
    form.value?.reset()
  }

  async function save(output: FormOutput) {
    // The click is reported before the repetition is compared, so a save stopped by a mismatch is
    // counted too.
    pushDL(CommonEvent.SYSTEM_EVENT, { click_text: 'Save', event_action: 'Profile settings change password click' })
    if (mode.value === 'create' && !checkRepetition(output)) return
    const newPassword = textOf(output, 'newPassword')
    customErrors.value = {}
    isPending.value = true
    try {
      // The mode is read when the request starts. `createPassword` later changes it, which no
      // longer affects this save.
      const request =
        mode.value === 'create'
          ? createPassword(newPassword)
          : changePassword({ oldPassword: textOf(output, 'oldPassword'), newPassword })
      // Whatever the request resolves to becomes `true`, so a falsy result can come only from
      // `unlessLoggedOut`, and no success is shown for a session that has ended.
      if (await unlinkFlow.unlessLoggedOut(request.then(() => true))) void showSuccess()
    } catch (error) {
      void showRefusal(error, output)
    } finally {
      isPending.value = false
    }
  }

  async function onSubmit(output: FormOutput) {
    // `isPending` keeps a second submit from sending the password twice.
    if (output.errors || isPending.value) return
    if (mode.value !== 'confirm') return save(output)
    // The password must be in the store before the return, because the linked accounts page goes
    // on with it.
    unlinkFlow.setCapturedPassword(textOf(output, 'currentPassword'))
    returnToPage(router, { name: RouteName.LINKED_ACCOUNTS })
  }

  void needs.load()
  onScopeDispose(() => {
    // Going on to the linked accounts keeps the pending step and the captured password; ending up
    // on any route not listed drops both.
    if (unlinkFlow.pendingPasswordResume && !UNLINK_FLOW_ROUTES.includes(router.getName())) unlinkFlow.reset()
  })

  // `status` is ready as soon as a schema and the customer are there, whatever the load says. A
  // creation, whose schema is local, therefore needs just the customer.
  return {
    mode,
    status: computed(() => (schema.value && customer.isLoaded ? 'ready' : needs.status.value)),
    retry: needs.retry,
    schema,
    uiSchema: computed(() => getPasswordUiSchema(mode.value)),
    customErrors,
    isPending,
    onSubmit,
    onBlur,
  }
}
