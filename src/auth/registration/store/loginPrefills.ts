import { LoginType } from '@/api/enums/auth'
import type { LoginPrefill } from '@/auth/login/pendingLoginPrefill'
import { getEmailLogin } from '@/auth/registration/flow/registrationLogin'
import { getFilledPhoneValue, phoneInputInFormFilledFields } from '@/auth/registration/forms/filledFields'
import type { FormDataObject } from '@/forms/schema/formValues'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import type { AbstractError } from '@/kernel/errors/AbstractError'

export function getEmailPrefill(formData: FormDataObject): LoginPrefill | undefined {
  const email = getEmailLogin(formData)
  return email ? { loginType: LoginType.EMAIL, email, hasEnteredData: true } : undefined
}

export function getPhonePrefill(formData: FormDataObject): LoginPrefill | undefined {
  const phone = getFilledPhoneValue(phoneInputInFormFilledFields(formData))
  return phone.suffix ? { loginType: LoginType.PHONE, phone, hasEnteredData: true } : undefined
}

/** The contact that the server already knows, on its tab of the login form. */
export function getDuplicateLoginPrefill({ code }: AbstractError, formData: FormDataObject): LoginPrefill | undefined {
  if (code.equals(RegistrationApiErrorCode.DUPLICATE_EMAIL)) return getEmailPrefill(formData)
  return code.equals(RegistrationApiErrorCode.DUPLICATE_PHONE_NUMBER) ? getPhonePrefill(formData) : undefined
}

/** The contact that a visitor had typed before choosing to log in instead, on its tab of the login form. */
export function getTypedLoginPrefill(formData: FormDataObject = {}): LoginPrefill {
  const typed = { ...getEmailPrefill(formData), ...getPhonePrefill(formData) }
  return { ...typed, transferredFields: Boolean(typed.loginType) }
}
