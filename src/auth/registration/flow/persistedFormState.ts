import { CustomerFieldType } from '@/api/enums/auth'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { type FormDataObject, isFormData } from '@/forms/schema/formValues'
import { type FormPhoneValue, isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { isRecord } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'

export const REGISTRATION_PERSISTED_STATE_KEY = 'registrationPersistedFormState'

/** What lets a phone check go on after a reload. */
export interface PersistedFormState {
  submittedPhone?: Partial<FormPhoneValue>
  lastRequestedForm?: RegistrationForm | null
  prevFormData?: FormDataObject
}

export function isRestorablePersistedForm(value: unknown): value is RegistrationForm {
  const uiSchema = isRecord(value) && value.uiFormSchema
  return isRecord(uiSchema) && Array.isArray(uiSchema.fields) && Array.isArray(uiSchema.order)
}

/** Keeps the valid parts. Throws for a text that is no JSON. */
export function parsePersistedRegistrationFormState(text: string): PersistedFormState {
  const stored: unknown = JSON.parse(text)
  if (!isRecord(stored)) return {}
  const { submittedPhone, prevFormData, lastRequestedForm } = stored
  return {
    ...(isPartialFormPhoneValue(submittedPhone) && { submittedPhone }),
    ...(isFormData(prevFormData) && { prevFormData }),
    ...(isRestorablePersistedForm(lastRequestedForm) && { lastRequestedForm }),
  }
}

export function readPersistedFormState(): PersistedFormState {
  try {
    const text = useSessionStorageManager().getItem(REGISTRATION_PERSISTED_STATE_KEY)
    return text ? parsePersistedRegistrationFormState(text) : {}
  } catch (error) {
    logger.error('Unable to restore registration form state', error)
    return {}
  }
}

/** A server can send back everything that it was given. */
function withoutPassword(form?: RegistrationForm | null): RegistrationForm | null | undefined {
  if (!form?.uiFormSchema) return form
  const fields = form.uiFormSchema.fields?.map((field) =>
    field.id === CustomerFieldType.PASSWORD ? { ...field, defaultValue: null } : field,
  )
  return { ...form, uiFormSchema: { ...form.uiFormSchema, fields } }
}

/** The password is left out, and so are cleared values, for which the data would not be restored. */
export function persistFormState({ prevFormData = {}, lastRequestedForm, submittedPhone }: PersistedFormState): void {
  const kept = Object.entries(prevFormData).filter(
    ([key, value]) => key !== CustomerFieldType.PASSWORD && value != null,
  )
  try {
    const text = JSON.stringify({
      submittedPhone,
      lastRequestedForm: withoutPassword(lastRequestedForm),
      prevFormData: Object.fromEntries(kept),
    })
    useSessionStorageManager().setItem(REGISTRATION_PERSISTED_STATE_KEY, text)
  } catch (error) {
    logger.error('Unable to persist registration form state', error)
  }
}

export function clearPersistedRegistrationFormState(): void {
  useSessionStorageManager().removeItem(REGISTRATION_PERSISTED_STATE_KEY)
}
