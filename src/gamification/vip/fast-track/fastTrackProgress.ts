/*
 * Turns the fast track's three statuses into what the customer can do and what they wait for. Both
 * functions are pure and read the same state, so callers can compute them side by side. Outside
 * AVAILABLE nothing is awaited, and the only possible next step is the login.
 */
import { DepositStatus, VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import type { VipFastTrackState } from '@/api/types/gamification/vipFastTrack'

const isOneOf = <Value>(value: Value | null | undefined, ...values: Value[]) => values.some((each) => each === value)

/** What the customer can do now; nothing while the operator is at work. */
export function getNextStep(state?: VipFastTrackState): 'login' | 'verification' | 'deposit' | undefined {
  const { status, verificationStatus, depositStatus } = state ?? {}
  // A state that has not been loaded counts as a guest's, so callers get 'login' until one is
  // held.
  if (!state || status === VipFastTrackStatus.NOT_LOGGED_IN) return 'login'
  if (status !== VipFastTrackStatus.AVAILABLE) return undefined
  if (isOneOf(verificationStatus, VerificationStatus.NEEDS_VERIF, VerificationStatus.VERIF_STARTED))
    return 'verification'
  // A deposit is offered only after the verification: NEEDS_DEPOSIT with VERIF_PENDING gives
  // undefined here, and 'verification' from getAwaitedStep.
  const isDepositDue =
    depositStatus === DepositStatus.NEEDS_DEPOSIT && verificationStatus === VerificationStatus.VERIFIED
  return isDepositDue ? 'deposit' : undefined
}

/** What the customer waits for. */
export function getAwaitedStep(state?: VipFastTrackState): 'verification' | 'status' | undefined {
  const { status, verificationStatus, depositStatus } = state ?? {}
  if (status !== VipFastTrackStatus.AVAILABLE) return undefined
  const isVerifying = verificationStatus === VerificationStatus.VERIF_PENDING
  if (isOneOf(depositStatus, DepositStatus.UNAVAILABLE, DepositStatus.NEEDS_DEPOSIT))
    return isVerifying ? 'verification' : undefined
  const hasDeposited = isOneOf(depositStatus, DepositStatus.DEPOSIT_PENDING, DepositStatus.DEPOSIT_SUCCESS)
  return hasDeposited && (isVerifying || verificationStatus === VerificationStatus.VERIFIED) ? 'status' : undefined
}
