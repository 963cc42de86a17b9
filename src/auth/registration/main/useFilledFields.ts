import { computed, type Ref } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { getEmailLogin, getPasswordFromFormData, getPhoneLogin } from '@/auth/registration/flow/registrationLogin'
import { getFormSnapshotFromFilledFields } from '@/auth/registration/forms/filledFields'
import { CustomCustomerFieldType } from '@/auth/registration/forms/registrationFieldNames'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import type { VFormRef } from '@/forms/engine/formContract'
import { isString } from '@/kernel/guards/guards'
import { filterRecord } from '@/kernel/values/reshapeRecord'

type FormRef = Readonly<Ref<VFormRef | null>>

const isPhonePart = (key: string) => key.startsWith(`${CustomerFieldType.PHONE_INPUT}/`)

/** Carries what was typed over a change of tab, or a visit to another page. The terms are always ticked anew. */
export function useFilledFields(form: FormRef) {
  const store = useSimplifiedRegistrationStore()

  function saveFilledFields() {
    if (!form.value) return
    const { [CustomerFieldType.TERMS_CHECKBOX]: _terms, ...values } = form.value.getSnapshot().formData
    // An emptied field has no key, and its earlier text would come back.
    for (const id of Object.keys(store.currentFormProperties?.uiSchema.fields ?? {})) {
      if (isString(store.formFilledFields[id])) values[id] ??= ''
    }
    store.saveFormFilledFields(values)
  }

  function restoreFromSnapshot() {
    const saved = getFormSnapshotFromFilledFields(filterRecord(store.formFilledFields, (value) => value !== ''))
    if (!saved || !form.value) return
    // The fresh form has already made a whole number of the saved parts of the phone.
    const fresh = form.value.getSnapshot().formData
    const phone = filterRecord(fresh, (_, key) => isPhonePart(key))
    const touched = [...saved.touched].filter((key) => !isPhonePart(key))
    if (phone[CustomCustomerFieldType.PHONE_INPUT_SUFFIX]) touched.push(...Object.keys(phone))
    form.value.restoreFromSnapShot({ formData: { ...fresh, ...saved.formData, ...phone }, touched: new Set(touched) })
  }

  return { saveFilledFields, restoreFromSnapshot }
}

/** True while the form holds a contact or a password. */
export function useWhenRegistrationFormPartiallyFilled(form: FormRef) {
  return computed(() => {
    const formData = form.value?.getCurrentOutput().formData ?? {}
    return Boolean(getPhoneLogin(formData) ?? getEmailLogin(formData) ?? getPasswordFromFormData(formData))
  })
}
