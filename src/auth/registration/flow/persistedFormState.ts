import { CustomerFieldType } from '@/api/enums/auth'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { CustomCustomerFieldType, RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { isCodeAwaited } from '@/auth/sms/isCodeAwaited'
import { type FormDataObject, isFormData } from '@/forms/schema/formValues'
import { type FormPhoneValue, isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { isRecord } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { ServerDate } from '@/kernel/time/ServerDate'
import { REGISTRATION_PERSISTED_STATE_KEY } from '@/stores/storage/customerKeys'

/** What must not be stored. */
export const SECRET_FIELDS: readonly string[] = [
  CustomerFieldType.PASSWORD,
  RegistrationFieldName.SMS_CODE,
  CustomCustomerFieldType.CAPTCHA_TOKEN,
  CustomCustomerFieldType.CAPTCHA_TOKEN_V3,
  CustomCustomerFieldType.CAPTCHA_TOKEN_TURNSTILE,
]

/** What lets a phone check go on after the end of the app, which its visitor may close to read the code. */
export interface PersistedFormState {
  submittedPhone?: Partial<FormPhoneValue>
  lastRequestedForm?: RegistrationForm | null
  prevFormData?: FormDataObject
}

export function isRestorablePersistedForm(value: unknown): value is RegistrationForm {
  const uiSchema = isRecord(value) && value.uiFormSchema
  return isRecord(uiSchema) && Array.isArray(uiSchema.fields) && Array.isArray(uiSchema.order)
}

/** Keeps the valid parts, for as long as the code is awaited. Throws for a text that is no JSON. */
export function parsePersistedRegistrationFormState(text: string): PersistedFormState {
  const stored: unknown = JSON.parse(text)
  if (!isRecord(stored) || !isCodeAwaited(stored.sentAt)) return {}
  const { submittedPhone, prevFormData, lastRequestedForm } = stored
  return {
    ...(isPartialFormPhoneValue(submittedPhone) && { submittedPhone }),
    ...(isFormData(prevFormData) && { prevFormData }),
    ...(isRestorablePersistedForm(lastRequestedForm) && { lastRequestedForm }),
  }
}

export function readPersistedFormState(): PersistedFormState {
  try {
    const text = useLocalStorageManager().getItem(REGISTRATION_PERSISTED_STATE_KEY)
    return text ? parsePersistedRegistrationFormState(text) : {}
  } catch (error) {
    logger.error('Unable to restore registration form state', error)
    return {}
  }
}

/** A server can send back everything that it was given. */
function withoutSecrets(form?: RegistrationForm | null): RegistrationForm | null | undefined {
  if (!form?.uiFormSchema) return form
  const fields = form.uiFormSchema.fields?.map((field) =>
    SECRET_FIELDS.includes(field.id) ? { ...field, defaultValue: null } : field,
  )
  return { ...form, uiFormSchema: { ...form.uiFormSchema, fields } }
}

/** Secrets are left out, and so are cleared values, for which the data would not be restored. */
export function persistFormState({ prevFormData = {}, lastRequestedForm, submittedPhone }: PersistedFormState): void {
  const kept = Object.entries(prevFormData).filter(([key, value]) => !SECRET_FIELDS.includes(key) && value != null)
  try {
    const text = JSON.stringify({
      submittedPhone,
      lastRequestedForm: withoutSecrets(lastRequestedForm),
      prevFormData: Object.fromEntries(kept),
      sentAt: ServerDate.now(),
    })
    useLocalStorageManager().setItem(REGISTRATION_PERSISTED_STATE_KEY, text)
  } catch (error) {
    logger.error('Unable to persist registration form state', error)
  }
}

/** The app was closed while its visitor waited for a code, and they have not left the code screen since. */
export const isPhoneCheckKept = () => Boolean(readPersistedFormState().lastRequestedForm)

export function clearPersistedRegistrationFormState(): void {
  useLocalStorageManager().removeItem(REGISTRATION_PERSISTED_STATE_KEY)
}
