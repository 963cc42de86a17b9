import { watch } from 'vue'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** Calls back when a fresh record says that the customer is verified in another way than before. */
export function onVerificationChange(callback: () => unknown): void {
  const customer = useCustomerDataStore()

  watch(
    () =>
      customer.isLoaded &&
      [
        customer.verificationStatus,
        customer.videoVerificationStatus,
        customer.isVerificationPurseCheck,
        customer.isAdditionalVerificationNeeded,
        customer.isEkycRequestable,
        customer.isWithdrawalBlockedByVerif,
        customer.isEmailConfirmed,
        customer.isPhoneConfirmed,
      ].join(),
    // The first record, and none after a logout, are no news.
    (now, before) => now && before && callback(),
  )
}
