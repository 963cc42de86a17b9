import type { CustomerPhone } from '@/api/types/customer/customerData'
import { DecodeValue } from '@/kernel/text/masking'

/** What the server sends for a customer without a phone. */
const NO_PHONE = 'N/A'

/** The prefix is always 7, as the server expects it back; a number of another country is all suffix. */
export function parseCustomerPhone(phone: string): CustomerPhone {
  return { prefix: '7', suffix: phone.replace(/^\+?7/, '') }
}

export function maskPhone(phone: string): string {
  return new DecodeValue(phone).toDecodedString()
}

/** The digits behind one plus sign, with stars for those that the server hides; empty when there is no number. */
export function formatPhone(phone: string): string {
  return phone && phone !== NO_PHONE ? maskPhone(`+${phone.replace(/^\+/, '')}`) : ''
}
