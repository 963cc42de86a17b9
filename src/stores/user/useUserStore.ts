import { defineStore } from 'pinia'
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import {
  doChangeCustomerNickname,
  doChangePassword,
  doMarkDeviceUntrusted,
  setAdditionalPropsUser as doSetAdditionalProps,
} from '@/api/operations/customer/customerData'
import type {
  ChangePasswordInput,
  CustomerConfigInput,
  MarkDeviceUntrustedInput,
  UpdateCustomerDataInput,
} from '@/api/types/customer/customerData'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useSyncState } from '@/stores/sync/useSyncState'
import { useEmailConfirmation } from './useEmailConfirmation'
import { useLoginActions } from './useLoginActions'
import { useNotificationConsents } from './useNotificationConsents'
import { useTimeZoneSync } from './useTimeZoneSync'
import { useUserData } from './useUserData'

/** Logging in and out, loading the customer's data, and the changes that a customer makes to their account. */
export const useUserStore = defineStore('user', () => {
  const authStore = useAuthStore()
  const customer = useCustomerDataStore()
  const userData = useUserData()
  const { profileData, hasCustomerFailed, loadCustomerData, loadUserBonusData, loadUserData } = userData
  const loginActions = useLoginActions(userData)
  const latestProps = new Map<string, CustomerConfigInput>()

  async function updateUserData(data: UpdateCustomerDataInput) {
    await customer.updateCustomerData(data)
    await loadCustomerData()
  }

  function updateCustomerPhone({ silent }: { silent?: boolean } = {}) {
    return customer.isLoaded ? customer.loadCustomerPhone({ silent }) : loadCustomerData(silent)
  }

  async function markDeviceUntrusted(options: MarkDeviceUntrustedInput) {
    // A new password uses the link up, and the server would refuse the repeat of what it has done.
    await doMarkDeviceUntrusted(useGraphqlClient(), { options }, options.password ? { retry: 0 } : {})
    // The device is marked by now. A logout that fails is repeated until the server confirms it.
    if (authStore.isLoggedIn) await loginActions.logout().catch(reportQuietly)
  }

  /** Never rejects. Gives false when the save has failed, or its answer was lost. */
  async function setAdditionalPropsUser(options: CustomerConfigInput): Promise<boolean> {
    latestProps.set(options.config, options)
    const isStillWanted = () => latestProps.get(options.config) === options
    const isSaved = await doSetAdditionalProps(useGraphqlClient(), { options }, { isStillWanted }).then(
      () => true,
      (error) => {
        logger.error('UserActions setAdditionalPropsUser Error:', error)
        return false
      },
    )
    // Also after a failure: a hint that the customer has closed stays closed, at least until the next load.
    if (isStillWanted()) customer.setCustomerConfigCache(options.config, options.value.value)
    return isSaved
  }

  function updateNickname(options: { nickname: string }) {
    return sendAndCheck(
      async (repeat) => readAcknowledgement(await doChangeCustomerNickname(useGraphqlClient(), { options }, repeat)),
      async () => {
        await loadCustomerData(true)
        return customer.nickname === options.nickname
      },
    )
  }

  useTimeZoneSync()
  useSyncState(() => authStore.isLoggedIn && loadUserData(true), 'user', { disableLoginLogoutHandlers: true })
  useEventsBus().on(BusEvent.NEW_BET_HAS_BEEN_PLACED, () => void loadUserBonusData(true))

  return {
    profileData,
    hasCustomerFailed,
    isBonusTermsAccepted: computed(() => profileData.value?.bonusTermsAccepted ?? false),
    /** The money in unsettled bets. */
    inGameValue: computed(() => profileData.value?.waitingBetsAmount ?? 0),
    customerConfig: computed(() => customer.customerConfig),
    ...loginActions,
    ...useNotificationConsents(),
    ...useEmailConfirmation(),
    signOut: loginActions.logout,
    loadUserData,
    loadCustomerData,
    loadUserBonusData,
    updateUserData,
    updateCustomerPhone,
    markDeviceUntrusted,
    setAdditionalPropsUser,
    changePassword: (options: ChangePasswordInput) => doChangePassword(useGraphqlClient(), { options }),
    updateNickname,
  }
})
