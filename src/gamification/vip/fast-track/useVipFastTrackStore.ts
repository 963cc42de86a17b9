import { defineStore } from 'pinia'
import { ref } from 'vue'
import { onLogout } from '@/stores/auth/logoutHooks'

export const useVipFastTrackStore = defineStore('vft-store', () => {
  /** The customer went from the fast track to the verification, so leaving that page is asked about. */
  const isVipVerificationStarted = ref(false)
  const setIsVipVerificationStarted = (isStarted: boolean) => void (isVipVerificationStarted.value = isStarted)

  onLogout(() => setIsVipVerificationStarted(false))

  return { isVipVerificationStarted, setIsVipVerificationStarted }
})
