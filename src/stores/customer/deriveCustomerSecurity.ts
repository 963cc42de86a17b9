/*
 * Turns the customer's record into computed verification states and account protection settings.
 * Flags read as false and the counter as 0 while the record or the field is missing, so a false
 * alone does not tell that the record has been loaded.
 */
import { computed } from 'vue'
import { customerFields, type CustomerRecord } from './customerFields'

/** How far the customer is verified, and what protects the account. */
export function deriveCustomerSecurity(record: CustomerRecord) {
  const { flag, count } = customerFields(record)

  // The empty value differs by field, and callers must compare accordingly: verificationType falls
  // back to null, verificationStatus to undefined and latestRequestedVerificationType to an empty
  // text. The expiration uses `||`, so 0 reads as null as well.
  return {
    isEmailConfirmed: flag('isEmailConfirmed'),
    isPhoneConfirmed: flag('isPhoneConfirmed'),
    isAsoTermsConfirmationNeeded: flag('isAsoTermsConfirmationNeeded'),

    showVerification: flag('showVerification'),
    isAdditionalVerificationNeeded: flag('additionalVerificationNeeded'),
    isCustomerVerificationAsDefaultAvailable: flag('isCustomerVerificationAsDefaultAvailable'),
    isEkycRequestable: flag('isEkycRequestable'),
    isWithdrawalBlockedByVerif: flag('isWithdrawalBlockedByVerif'),
    verificationType: computed(() => record.value?.verificationType ?? null),
    verificationStatus: computed(() => record.value?.verificationStatus ?? undefined),
    isVerificationPurseCheck: computed(() => record.value?.verificationLevel === 'PURSE_CHECK'),
    latestRequestedVerificationType: computed(() => record.value?.latestRequestedVerificationType ?? ''),
    videoVerificationStatus: computed(() => record.value?.videoVerificationStatus ?? null),
    videoVerificationStatusExpiration: computed(() => record.value?.videoVerificationStatusExpiration || null),
    isVideoVerificationOnboardingShown: flag('isVideoVerificationOnboardingShown'),

    passwordNotSet: flag('passwordNotSet'),
    g2svFeatureStatus: flag('g2svFeatureStatus'),
    g2svCustomerStatus: flag('g2svCustomerStatus'),
    isPinCodeRequestedOnLogin: flag('isPinCodeRequestedOnLogin'),
    createPinCodeModalCounter: count('createPinCodeModalCounter'),
  }
}
