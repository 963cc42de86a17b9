import { isNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getPhoneOwner } from '@/native/sessions/owner'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { reloadMoney, showPaymentOutcomeUnknown } from './lostPayment'

const isUntoldPayment = bindIsValidInterface<{ owner: string; notedAt: number }>({ owner: isString, notedAt: isNumber })

/** Notes on the phone, since the app may be killed, that a payment may have been made. */
export const notePayment = () => writeStored(UNTOLD_PAYMENT_KEY, { owner: getPhoneOwner(), notedAt: ServerDate.now() })

/** For a payment whose outcome the customer has been told, even if only that nobody knows it. */
export const forgetPayment = () => writeStored(UNTOLD_PAYMENT_KEY, undefined)

/** For whoever has left the provider's pages, or comes back to the app. */
export async function tellUntoldPayment(): Promise<void> {
  // Whoever is at the phone after a logout may be anybody.
  if (!useCustomerDataStore().isLoaded) return
  const { owner, notedAt = 0 } = readStored(UNTOLD_PAYMENT_KEY, isUntoldPayment) ?? {}
  if (owner !== getPhoneOwner() || ServerDate.now() - notedAt > DAY_MS) return forgetPayment()
  reloadMoney()
  if (await showPaymentOutcomeUnknown()) forgetPayment()
}
