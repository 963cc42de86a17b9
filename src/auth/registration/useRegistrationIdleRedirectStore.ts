import { defineStore } from 'pinia'
import { ref } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'

/** What the registration and the idle redirect of guests know of each other. */
export const useRegistrationIdleRedirectStore = defineStore('registration-idle-redirect', () => {
  /** When the guest began to register, in ms since the epoch; 0 until then. */
  const startTimeRegistration = ref(0)
  /** The idle redirect, not the guest, has opened the registration. */
  const isRedirectCalled = ref(false)

  return {
    startTimeRegistration,
    isRedirectCalled,
    setStartTimeRegistration: (time: number) => void (startTimeRegistration.value = time),
    getDurationRegistrationInSeconds: () => Math.trunc((Date.now() - startTimeRegistration.value) / SECOND_MS),
  }
})
