/*
 * Joins the customer's data and the state of the unlink flow into one set of facts, which both
 * chooses the required actions and decides which are done.
 */
import { hasEmail } from '@/auth/contacts/hasEmail'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getRequiredActions, isActionSatisfied } from './unlinkActions'
import { useUnlinkFlowStore } from './useUnlinkFlowStore'

/** The required actions as they stand now, each with whether it is done. */
export function getUnlinkChecklist(provider: string) {
  const customer = useCustomerDataStore()
  const facts = {
    hasPassword: !customer.passwordNotSet,
    isEmailVerified: customer.isEmailConfirmed,
    isPhoneVerified: customer.isPhoneConfirmed,
    hasEmail: hasEmail(customer.email),
    hasPhone: customer.phoneDecodedString !== '',
    passwordChallengeId: useUnlinkFlowStore().passwordChallengeId,
  }
  // CREATE_PASSWORD is listed only without a password, so it is never done here: once a password
  // exists, CONFIRM_PASSWORD takes its place.
  return getRequiredActions({ provider, ...facts }).map((action) => ({
    ...action,
    isDone: isActionSatisfied(action, facts),
  }))
}
