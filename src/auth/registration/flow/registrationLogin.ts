/*
 * Works out which login and password a registration's form data stands for, and passes them to the
 * credential store. The getters give undefined for a login that is not there, which lets callers
 * fall back to other data, and saveNativeRegData stores nothing unless it has both parts.
 */
import { CustomerFieldType, CustomerRegistrationType } from '@/api/enums/auth'
import type { LoginPinCodeInput } from '@/api/types/auth/login'
import type { SimpleRegistrationInput } from '@/api/types/auth/registration'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import { isString } from '@/kernel/guards/guards'
import { storeCredentials } from '@/stores/auth/storeCredentials'

export function getEmailLogin({ [CustomerFieldType.EMAIL]: email }: FormDataObject): string | undefined {
  return isString(email) && email ? email : undefined
}

export function getPhoneLogin({ [CustomerFieldType.PHONE_INPUT]: phone }: FormDataObject): string | undefined {
  // A phone without a suffix, such as a country prefix alone, is no login.
  return isPartialFormPhoneValue(phone) && phone.suffix ? getPhoneString(phone) : undefined
}

/**
 * For SIMPLE_EMAIL a phone in the data is ignored. Other types prefer the phone: with both filled
 * in the phone wins, with only an email the email is used.
 */
export function getRegistrationLogin(formData: FormDataObject, type: CustomerRegistrationType): string | undefined {
  if (type === CustomerRegistrationType.SIMPLE_EMAIL) return getEmailLogin(formData)
  return getPhoneLogin(formData) ?? getEmailLogin(formData)
}

export function getPasswordFromFormData(formData?: FormDataObject): string {
  return String(formData?.[CustomerFieldType.PASSWORD] ?? '')
}

/** Keeps the credentials in the key store. Never fails: the account exists, whatever the key store does. */
export async function saveNativeRegData({
  login,
  formData,
  password = getPasswordFromFormData(formData),
}: {
  login?: string | null
  formData?: FormDataObject
  /**
   * The form's password is the default only when this is left undefined.
   */
  password?: string
}): Promise<void> {
  if (!login || !password) return
  await storeCredentials({ login, password })
}

/** What a PIN login repeats of the registration that led to it. */
export function createPinCodeLoginData(input?: SimpleRegistrationInput): LoginPinCodeInput {
  const { appGUID, cordovaDeviceUUID, appsflyerId, helmetDeviceId, helmetId } = input ?? {}
  return { pinCode: '', appGUID, cordovaDeviceUUID, appsflyerId, helmetDeviceId, helmetId }
}
