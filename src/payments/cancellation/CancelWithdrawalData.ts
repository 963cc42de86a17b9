import type { WithdrawalCancelSource } from '@/api/enums/payments'

export interface CancelWithdrawalData {
  /** All that wait. Otherwise only the one that was just requested, if its id is known. */
  isFullWithdrawal?: boolean
  cancelSource?: WithdrawalCancelSource
  routeName?: string
  /** For analytics; the current route when absent. */
  location?: string
  /** Closing the confirmation leads to the profile. */
  isRedirectToProfileNeeded?: boolean
  /** Runs once the server has carried the cancellation out. */
  resetCallback?(): unknown
}
