import { ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getUserData, getUserProfileBonus } from '@/api/operations/customer/customerData'
import type { ProfileData, UserDataResult, UserProfileBonusResult } from '@/api/types/customer/customerData'
import { isNumber, isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { getPhoneOwner } from '@/native/sessions/owner'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { recogniseCustomer } from '@/stores/auth/phoneOwner'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'

/** The record's balance has no time of its own, so it counts only until a stamped one arrives. */
const UNSTAMPED = 1

/** A flag stands for `silent`. */
export type LoadOptions = boolean | RequestOptions

export type UserData = ReturnType<typeof useUserData>

const toRequestOptions = (options?: LoadOptions) => (typeof options === 'boolean' ? { silent: options } : options)

/** Loads the customer's two records and hands them to the stores that show them. */
export function useUserData() {
  const auth = useAuthStore()
  const customer = useCustomerDataStore()
  const finance = useCustomerFinanceStore()
  const currencyStore = useCurrencyStore()
  // A record sets the login flag, so one that arrived after a logout would log the customer in again.
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessCustomerOvertaken = createOvertakingGuard()
  const unlessProfileOvertaken = createOvertakingGuard()
  const profileData = shallowRef<ProfileData | null>(null)
  /** The latest load of the customer's record failed. An older one may still be held. */
  const hasCustomerFailed = ref(false)

  const fetchCustomer = (options?: LoadOptions) =>
    getUserData(useGraphqlClient(), { options: {} }, toRequestOptions(options))
  /** An answer without a record must not pass for a confirmation of the one that is held. */
  async function fetchReadableCustomer(options?: LoadOptions): Promise<UserDataResult> {
    const answer = await fetchCustomer(options)
    readRecord(answer.customerData)
    return answer
  }
  const fetchProfile = (options?: LoadOptions) =>
    getUserProfileBonus(useGraphqlClient(), { options: {} }, toRequestOptions(options))

  /** When the session has become another customer's, the one who is held leaves first: the stores reset on the flag. */
  function leaveIfReplaced(answer?: UserDataResult): boolean {
    const login = answer?.customerData?.customerLogin
    const isReplaced = !!login && !!customer.login && login !== customer.login
    if (isReplaced) auth.leaveWithoutLogout()
    return isReplaced
  }

  function applyCustomer(answer?: UserDataResult) {
    const record = answer?.customerData
    if (!record) return
    customer.setupCustomerData(record)
    if (isNumber(record.balance) && isString(record.currency)) {
      finance.setBalance(record.balance, UNSTAMPED)
      currencyStore.setCurrency(record.currency)
    }
  }

  function applyProfile(answer?: UserProfileBonusResult) {
    if (answer?.profileData) profileData.value = answer.profileData
  }

  async function refreshCustomer(options?: LoadOptions): Promise<void> {
    const owner = getPhoneOwner()
    const answer = await unlessLoggedOut(unlessCustomerOvertaken(fetchReadableCustomer(options)))
    if (!answer?.customerData) return
    // Somebody else has come in meanwhile. The session is theirs, and this answer may be from before.
    if (getPhoneOwner() !== owner) return refreshCustomer(options)
    // The root settings then find the session open, and the newcomer's account loads from the start.
    const isReplaced = leaveIfReplaced(answer)
    // What the phone keeps of another customer goes before this one can find it.
    const isHere = await unlessLoggedOut(recogniseCustomer(answer.customerData).then(() => true))
    if (isHere && !isReplaced) applyCustomer(answer)
  }

  async function loadCustomerData(options?: LoadOptions) {
    // Behind a refresh that nobody asked for, the notice of a failure stays.
    if (!toRequestOptions(options)?.silent) hasCustomerFailed.value = false
    try {
      await customer.keepChangesThrough(refreshCustomer(options))
      hasCustomerFailed.value = false
    } catch (error) {
      hasCustomerFailed.value = true
      throw error
    }
  }

  async function loadUserBonusData(options?: LoadOptions) {
    applyProfile(await unlessLoggedOut(unlessProfileOvertaken(fetchProfile(options))))
  }

  async function loadUserData(options?: LoadOptions) {
    await Promise.all([loadCustomerData(options), loadUserBonusData(options)])
  }

  onLogout(() => (profileData.value = null))

  return {
    profileData,
    hasCustomerFailed,
    loadCustomerData,
    loadUserBonusData,
    loadUserData,
    /** For a login, which applies the records only when all else is ready. */
    records: { fetchCustomer, fetchProfile, leaveIfReplaced, applyCustomer, applyProfile },
  }
}
