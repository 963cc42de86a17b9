import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getState } from '@/api/operations/gamification/vipFastTrack'
import type { VipFastTrackState } from '@/api/types/gamification/vipFastTrack'
import { isNumberFinite, isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'

const readState = (state: VipFastTrackState) =>
  readRecord(state, { status: isString, depositAmount: optional(isNumberFinite), depositCurrency: optional(isString) })

const requestState = async (silent = false) =>
  readState(await getState(useGraphqlClient(), { options: {} }, { silent }))

/** The customer's progress on the fast track to VIP. */
export const useVipFastTrackStore = defineStore('vft-store', () => {
  const state = useCustomerLoad(requestState, { rejects: true })
  /** The customer went from the fast track to the verification, so leaving that page is asked about. */
  const isVipVerificationStarted = ref(false)

  // A guest's progress must not pass for the customer's when theirs cannot be loaded.
  onLogin(state.reset)
  onLogout(() => (isVipVerificationStarted.value = false))

  return {
    userData: state.data,
    status: state.status,
    isVipVerificationStarted,
    /** Rejects when it fails, and keeps what is held. */
    fetchUserData: (silent?: boolean) => (silent ? repeatLoad(state, true) : state.refresh()),
    retry: state.retry,
    setUserData: (newState: VipFastTrackState) => state.set(readState(newState)),
    setIsVipVerificationStarted: setterOf(isVipVerificationStarted),
  }
})
