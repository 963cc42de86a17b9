/*
 * Keeps the current step of the personal data page with a history of one step, the contact under
 * verification, and the state of a PIN detour. Forward moves go through one setter that remembers
 * the step being left, and going back uses that memory up. The contact must be recorded before the
 * step changes, because whether it is new is read from the step still current. A logout puts all
 * of it back to its first values and also removes the edit token.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import type { FormSnapshot } from '@/forms/engine/useFormData'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { removeEditToken } from './editToken'

export enum Stage {
  VIEW = 'VIEW',
  PHONE_CHANGE = 'PHONE_CHANGE',
  EMAIL_CHANGE = 'EMAIL_CHANGE',
  VERIFICATION = 'VERIFICATION',
}

export type Contact = 'phone' | 'email'

/** Which step the personal data page shows, and what must outlast a detour through the PIN screens. */
export const usePersonalDataStageStore = defineStore('personal-data-stage', () => {
  const currentStage = ref(Stage.VIEW)
  /** One step only. */
  const previousStage = ref<Stage | null>(null)
  const verificationType = ref<Contact>('phone')
  // Shallow, so a change is noticed when the whole object is replaced, not when a part inside it
  // is altered.
  const verificationPhone = shallowRef<PhoneNumberInput | null>(null)
  const verificationEmail = ref<string | null>(null)
  /** The contact being verified is to replace the one on file. */
  const isContactNew = ref(false)
  const isAwaitingPinReturn = ref(false)
  const pendingPinField = ref<Contact | null>(null)
  const pendingFormSnapshot = shallowRef<FormSnapshot | null>(null)

  const isAt = (...stages: Stage[]) => computed(() => stages.includes(currentStage.value))
  const isEditStage = isAt(Stage.PHONE_CHANGE, Stage.EMAIL_CHANGE)

  // From VIEW to PHONE_CHANGE to VERIFICATION, one step back gives PHONE_CHANGE; the memory is
  // then empty, so a second step back falls to VIEW.
  function setStage(stage: Stage) {
    previousStage.value = currentStage.value
    currentStage.value = stage
  }

  function goToPreviousStage() {
    currentStage.value = previousStage.value ?? Stage.VIEW
    previousStage.value = null
  }

  function resetToView() {
    currentStage.value = Stage.VIEW
    previousStage.value = null
  }

  function setContact(type: Contact, phone: PhoneNumberInput | null, email: string | null) {
    verificationType.value = type
    verificationPhone.value = phone
    verificationEmail.value = email
    // True when coming from PHONE_CHANGE or EMAIL_CHANGE, false from VIEW. Setting the stage first
    // would make this false every time.
    isContactNew.value = isEditStage.value
  }

  function startPhoneVerification(phone: PhoneNumberInput) {
    setContact('phone', phone, null)
    setStage(Stage.VERIFICATION)
  }

  function startEmailVerification(email: string) {
    setContact('email', null, email)
    setStage(Stage.VERIFICATION)
  }

  // Without a field, one left over from an earlier detour is cleared.
  function setAwaitingPinReturn(field: Contact | null = null) {
    isAwaitingPinReturn.value = true
    pendingPinField.value = field
  }

  function clearPinDetour() {
    isAwaitingPinReturn.value = false
    pendingPinField.value = null
    pendingFormSnapshot.value = null
  }

  function resetStore() {
    // Goes first, so that the contact is then reset from VIEW and does not count as new.
    resetToView()
    setContact('phone', null, null)
    clearPinDetour()
  }

  onLogout(() => {
    resetStore()
    removeEditToken()
  })

  return {
    currentStage,
    previousStage,
    verificationType,
    verificationPhone,
    verificationEmail,
    isContactNew,
    isAwaitingPinReturn,
    pendingPinField,
    pendingFormSnapshot,
    isViewStage: isAt(Stage.VIEW),
    isPhoneChangeStage: isAt(Stage.PHONE_CHANGE),
    isEmailChangeStage: isAt(Stage.EMAIL_CHANGE),
    isVerificationStage: isAt(Stage.VERIFICATION),
    isEditStage,
    setStage,
    goToPreviousStage,
    resetToView,
    startPhoneChange: () => setStage(Stage.PHONE_CHANGE),
    startEmailChange: () => setStage(Stage.EMAIL_CHANGE),
    startVerification: () => setStage(Stage.VERIFICATION),
    startPhoneVerification,
    startEmailVerification,
    setAwaitingPinReturn,
    clearPinDetour,
    resetStore,
    /** For the steps, whose own guard would end with them while their request is still under way. */
    unlessLoggedOut: useUnlessLoggedOut(),
  }
})
