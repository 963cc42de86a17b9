import { defineStore } from 'pinia'
import type { VerificationToken } from '@/api/types/customer/verification'
import { onLogout } from '@/stores/auth/logoutHooks'
import type { DocumentReason } from './documents/documentReasons'

export interface PendingVerification {
  /** A `ProfileVerificationStrategy`. */
  strategy: string
  sumsubToken: VerificationToken | null
  reasonId: DocumentReason
}

/** Hands a change of phone or e-mail that needs documents from the code step to the verification page. */
export const useContactChangeVerificationStore = defineStore('contact-change-verification', () => {
  let pending: PendingVerification | null = null

  function consumePendingVerification() {
    const record = pending
    pending = null
    return record
  }

  onLogout(consumePendingVerification)

  return {
    setPendingVerification: (record: PendingVerification) => void (pending = record),
    consumePendingVerification,
  }
})
