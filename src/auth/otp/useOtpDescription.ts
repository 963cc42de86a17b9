/*
 * Computes the sentence that says where the code went: the verification store gives the method,
 * the channel and a new number, the customer store gives the known email and phone, and the text
 * follows changes in them.
 */
import { computed } from 'vue'
import { CodeDeliveryMethod } from '@/api/enums/auth'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { OtpVerificationMethods, useOtpVerificationStore } from './useOtpVerificationStore'

export const OTP_LENGTH = 6

/**
 * Keeps the first three characters and everything from the first @ on, and gives an empty string
 * where there is no @.
 */
function shortenEmail(email: string): string {
  return email.includes('@') ? `${email.slice(0, 3)}...${email.slice(email.indexOf('@'))}` : ''
}

/** The server stands an ideograph in for each hidden digit. */
function toMaskedPhone(phone?: string | null): string {
  // A leading plus is dropped before one is added, so `+4470字字` and `4470字字` both give `+4470**`.
  return phone ? `+${phone.replace(/^\+/, '').replace(/\p{Script=Han}/gu, '*')}` : ''
}

/** Says where the code went. */
export function useOtpDescription() {
  const otp = useOtpVerificationStore()
  const customer = useCustomerDataStore()
  const { $t } = useI18n()

  return computed(() => {
    if (otp.method === OtpVerificationMethods.EMAIL) {
      return $t('TOVU_OTP_EMAIL_DESCRIPTION', { email: shortenEmail(customer.email) })
    }
    // A number that is being confirmed wins over the customer's own.
    const phone = otp.phoneToVerify ? getPhoneString(otp.phoneToVerify) : toMaskedPhone(customer.customerData?.phone)
    const params = { count: String(OTP_LENGTH), phone }
    if (otp.codeDeliveryMethod === CodeDeliveryMethod.WHATSAPP) return $t('TOVU_OTP_WHATSAPP_DESCRIPTION', params)
    if (otp.codeDeliveryMethod === CodeDeliveryMethod.TELEGRAM) return $t('TOVU_OTP_TELEGRAM_DESCRIPTION', params)
    // SMS, an unknown channel and one not yet set all end here.
    return $t('TOVU_OTP_PHONE_DESCRIPTION', params)
  })
}
