import { computed, nextTick, onBeforeUnmount, ref, useTemplateRef, watch } from 'vue'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormSnapshot } from '@/forms/engine/useFormData'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { logger } from '@/kernel/logging/logger'
import { getUuid } from '@/kernel/values/identifiers'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useContactActions } from './contacts/useContactActions'
import { CONTACT_FIELDS, findContact, useContactRules } from './contacts/useContactRules'
import { readEditToken, removeEditToken, storeEditToken } from './editToken'
import { decorateFields, getContactOptions, getCpfOptions, isCpfField } from './fieldDecorations'
import { mergeSnapshots } from './mergeSnapshots'
import { usePersonalDataInternational } from './usePersonalDataInternational'
import { type Contact, usePersonalDataStageStore } from './usePersonalDataStageStore'
import { useSimpleRegistrantProfileStore } from './useSimpleRegistrantProfileStore'

/** What the page that left for the PIN screens has handed over, if one did. */
function takePinDetour() {
  const stage = usePersonalDataStageStore()
  const detour = stage.isAwaitingPinReturn
    ? { contact: stage.pendingPinField, typed: stage.pendingFormSnapshot, token: readEditToken() }
    : undefined
  if (!detour?.contact) removeEditToken()
  stage.clearPinDetour()
  return detour
}

export function usePersonalDataPageV2() {
  const store = useSimpleRegistrantProfileStore()
  const stage = usePersonalDataStageStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isEditable, needsVerification } = useContactRules()
  const form = useTemplateRef<VFormRef>('form')

  const detour = takePinDetour()
  const token = detour?.token ?? getUuid()
  const { firstLoad, profileSchema, isTokenHasInSchemaFields, submit, ...shared } = usePersonalDataInternational(
    detour?.token,
  )

  let hasLeft = false
  const isEditing = ref(Boolean(detour?.token))
  const isEditMode = computed(() => isTokenHasInSchemaFields.value || isEditing.value)
  /** A new key makes the form anew, with the server's values alone. */
  const formKey = ref(0)
  /** The form as it was before the editing began, or before it gave way to a contact's step. */
  let savedSnapshot: FormSnapshot | null | undefined
  let changedContact: Contact | undefined

  const { isContactPending, changeContact, confirmContact, resumeChange } = useContactActions({
    getToken: () => token,
    getSnapshot: () => form.value?.getSnapshot(),
    onLeaveForm(contact, typed) {
      savedSnapshot = typed
      changedContact = contact
    },
  })

  function getFieldOptions(id: string, field: FormUiSchemaField) {
    const contact = findContact(id)
    if (contact) return getContactOptions(field, { isEditMode: isEditMode.value, isEditable: isEditable(contact) })
    return isCpfField(id) ? getCpfOptions(field, isEditMode.value) : undefined
  }

  const profileSchemaV2 = computed(() => {
    if (!profileSchema.value) return null
    const { schema, uiSchema } = decorateFields(profileSchema.value, getFieldOptions)
    return { schema, uiSchema: { ...uiSchema, submitButton: null } }
  })

  async function onClickEditData() {
    storeEditToken(token)
    savedSnapshot = form.value?.getSnapshot()
    if (await store.getProfileFields(token)) isEditing.value = true
  }

  async function cancelEditProfileFields(shouldRestore: boolean) {
    isEditing.value = false
    if (shouldRestore && savedSnapshot) form.value?.restoreFromSnapShot(savedSnapshot)
    savedSnapshot = undefined
    removeEditToken()
    // What was typed while the data were being saved must not pass for saved.
    if (await store.getProfileFields()) formKey.value += 1
  }

  async function onSubmit(output: FormOutput) {
    // Enter submits a form also while its button is off.
    if (!isEditMode.value) return
    // Once left, the form and its token may be those of a later visit.
    if ((await submit(output)) && !hasLeft) await cancelEditProfileFields(false)
  }

  async function onSuffixClick(fieldId: string, isIcon: boolean) {
    const contact = findContact(fieldId)
    if (contact) await (isIcon ? changeContact(contact) : confirmContact(contact))
  }

  async function onVerificationSuccess() {
    const isTypingKept = savedSnapshot && changedContact
    stage.resetToView()
    if (!isTypingKept) await cancelEditProfileFields(false)
  }

  /** A new form holds the server's values; they become what Cancel returns to. */
  async function restoreTyped(typed: FormSnapshot, contact?: Contact) {
    await nextTick()
    const fresh = form.value?.getSnapshot()
    if (!fresh) return
    form.value?.restoreFromSnapShot(mergeSnapshots(typed, fresh, contact && CONTACT_FIELDS[contact]))
    savedSnapshot = fresh
  }

  async function onBackInView() {
    const [typed, contact] = [savedSnapshot, changedContact]
    if (!typed || !contact) return
    savedSnapshot = changedContact = undefined
    storeEditToken(token)
    await store
      .getProfileFields(token)
      .catch((error) => logger.error('Failed to restore unsaved profile form data after contact edit', error))
    await restoreTyped(typed, contact)
  }

  async function resumeAfterPin() {
    if (!detour?.contact || !detour.token) return
    if (await resumeChange(detour.contact, detour.token, detour.typed)) return
    await firstLoad
    if (detour.typed) await restoreTyped(detour.typed)
  }

  void resumeAfterPin()
  watch(
    () => stage.isViewStage,
    // A logout also ends a step, and leaves nothing to come back to.
    (isView) => isView && isLoggedIn.value && onBackInView(),
  )
  onBeforeUnmount(() => {
    hasLeft = true
    if (!stage.isAwaitingPinReturn) stage.resetStore()
  })

  return {
    ...shared,
    profileSchemaV2,
    formKey,
    isEditMode,
    /** The form is being exchanged, so what is typed now would be lost. */
    isReloading: computed(() => store.isLoading),
    isContactPending,
    isPhoneChangeVerificationRequired: computed(() => needsVerification('phone')),
    isEmailChangeVerificationRequired: computed(() => needsVerification('email')),
    submitForm: () => form.value?.submit(),
    onSubmit,
    onClickEditData,
    cancelEditProfileFields,
    onSuffixClick,
    onVerificationSuccess,
  }
}
