/*
 * Keeps the state of a registration that has to outlast a single submit: the submitted phone, the
 * last requested form, the accepted data, the errors and the pending flag. The refs are created
 * per call and take their first values from the persisted state where it has them. Later changes
 * stay in memory until persistPhoneCheck writes the phone, the form and the data back.
 */
import { computed, ref, shallowRef } from 'vue'
import type { RegistrationForm } from '@/api/types/auth/registration'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormDataObject } from '@/forms/schema/formValues'
import { type FormPhoneValue, isFormPhoneValue } from '@/forms/schema/phoneValue'
import { phoneNumberStarModifier } from '@/kernel/text/masking'
import { clearPersistedRegistrationFormState, persistFormState, readPersistedFormState } from './persistedFormState'

export type SubmissionState = ReturnType<typeof useSubmissionState>

/** What the submits so far have left behind. It starts from what was kept before a restart. */
export function useSubmissionState() {
  const restored = readPersistedFormState()
  if (!restored.lastRequestedForm) clearPersistedRegistrationFormState()
  const submittedPhone = shallowRef<Partial<FormPhoneValue>>(restored.submittedPhone ?? {})
  /** The form that the server answered the last submit with. */
  const lastRequestedForm = shallowRef<RegistrationForm | null>(restored.lastRequestedForm ?? null)
  /** The data of the last main form that was not turned down. */
  const prevFormData = shallowRef<FormDataObject>(restored.prevFormData ?? {})
  const regFormCustomErrors = shallowRef<FormCustomErrors>({})
  const isFormPending = ref(false)
  /** The account exists but needs more data; the form is then never freed. */
  const isAdditionalRegistrationNeeded = ref(false)
  // A plain variable, so nothing reactive follows it. It holds one callback: setting another
  // replaces the first.
  let processCallback: (() => void) | undefined

  function setSubmittedPhone(value?: unknown) {
    // Anything but a complete phone value empties the number and also drops the persisted state.
    // The form and the data in memory stay as they are.
    submittedPhone.value = isFormPhoneValue(value) ? value : { prefix: '', suffix: '' }
    if (!isFormPhoneValue(value)) clearPersistedRegistrationFormState()
  }

  function persistPhoneCheck() {
    persistFormState({
      submittedPhone: submittedPhone.value,
      lastRequestedForm: lastRequestedForm.value,
      prevFormData: prevFormData.value,
    })
  }

  function firePendingRegistrationProcessCallback() {
    const callback = processCallback
    // Emptied before the call, so a second fire does nothing, and a callback that registers a new
    // one does not have it wiped afterwards.
    processCallback = undefined
    callback?.()
  }

  return {
    submittedPhone,
    lastRequestedForm,
    prevFormData,
    regFormCustomErrors,
    isFormPending,
    isAdditionalRegistrationNeeded,
    submitResult: ref(''),
    codeDeliveryMethod: ref<string>(),
    submittedPhoneStarred: computed(() => phoneNumberStarModifier(submittedPhone.value)),
    hasCustomErrors: computed(() => Object.keys(regFormCustomErrors.value).length > 0),
    setSubmittedPhone,
    persistPhoneCheck,
    clearLastRequestedForm: () => void (lastRequestedForm.value = null),
    setRegFormCustomErrors: (errors: FormCustomErrors) => void (regFormCustomErrors.value = errors),
    // Freeing the form works only while no additional data is needed: with
    // isAdditionalRegistrationNeeded true, a call with false still leaves isFormPending true. A
    // full reset therefore has to clear that flag first, as resetRegistrationState does.
    setFormPendingStatus: (isPending = false) =>
      void (isFormPending.value = isPending || isAdditionalRegistrationNeeded.value),
    setPendingRegistrationProcessCallback: (callback: () => void) => void (processCallback = callback),
    firePendingRegistrationProcessCallback,
    clearPendingRegistrationProcessCallback: () => void (processCallback = undefined),
  }
}
