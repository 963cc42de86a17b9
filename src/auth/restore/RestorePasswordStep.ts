/*
 * Works out the step of a password restore from the emails and phones known so far, so that no
 * step has to be stored. The order of the checks matters: nothing known, then the phone, then the
 * email.
 */
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'

export enum RestorePasswordStep {
  SELECT_TYPE = 'SELECT_TYPE',
  CONFIRM_PHONE = 'CONFIRM_PHONE',
  EMAIL_INFO = 'EMAIL_INFO',
  INVALID_LINK = 'INVALID_LINK',
  ENTER_NEW_PASSWORD = 'ENTER_NEW_PASSWORD',
  UNKNOWN = 'UNKNOWN',
}

interface RestoreProgress {
  currentEmail: string | null
  willVerifiedEmail: string | null
  /**
   * False and null differ: beside a willVerifiedEmail, false yields INVALID_LINK, while null
   * yields EMAIL_INFO.
   */
  verifiedEmail: string | null | false
  currentPhone: PhoneNumberInput | null
  verifiedPhone: PhoneNumberInput | null
}

export function getRestorePasswordStep(progress: RestoreProgress): RestorePasswordStep {
  const { currentEmail, willVerifiedEmail, verifiedEmail, currentPhone, verifiedPhone } = progress
  if (!(currentEmail || willVerifiedEmail || verifiedEmail || currentPhone || verifiedPhone)) {
    return RestorePasswordStep.SELECT_TYPE
  }
  if (currentPhone && !verifiedPhone) return RestorePasswordStep.CONFIRM_PHONE
  // With both phones set, neither phone check matches and the email values decide.
  if (!currentPhone && verifiedPhone) return RestorePasswordStep.ENTER_NEW_PASSWORD
  if (willVerifiedEmail) {
    if (verifiedEmail) return RestorePasswordStep.ENTER_NEW_PASSWORD
    return verifiedEmail === false ? RestorePasswordStep.INVALID_LINK : RestorePasswordStep.EMAIL_INFO
  }
  return currentEmail === null ? RestorePasswordStep.UNKNOWN : RestorePasswordStep.EMAIL_INFO
}
