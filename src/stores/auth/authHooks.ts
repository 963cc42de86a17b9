import type { RouteLocationRaw } from 'vue-router'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

/** A withdrawal that waits for a PIN or a one-time code. */
export interface WithdrawalSubmitData {
  paymentSystemId?: string | null
  formParams: readonly { key: string; value?: unknown }[]
}

/** What logging in and the checks of identity ask of other features. Each is absent until its feature registers it. */
export interface AuthHooks {
  getWithdrawalSubmitData?(): WithdrawalSubmitData | null
  /** Whether the waiting withdrawal was started on that route. */
  hasSubmitDataForGTM?(route: RouteLocationRaw, submitData: WithdrawalSubmitData): boolean
  dropWithdrawalSubmitData?(): void
  /** The check has been passed, or a PIN created: the waiting withdrawal may go out on the way back. */
  releaseWithdrawalSubmitData?(): void
  /** Forgets the change of a limit, or the self-exclusion, that waits for a PIN. */
  dropResponsibleGamblingChanges?(): void
  /** Tells the outside messenger of an event, on which it may open. */
  logMessengerEvent?(name: string): void
  /** For a guest who leaves the login page: says so if the promotion that they came for is not available. */
  showUnavailablePromotion?(): void
  /** The deposits page is about to be opened, and is to load its list itself. */
  skipDepositsPrefetch?(): void
}

const hooksKey = defineScoped('auth/hooks', (): AuthHooks => ({}))

export function useAuthHooks(): Readonly<AuthHooks> {
  return useScoped(hooksKey)
}

export function registerAuthHooks(hooks: AuthHooks): void {
  Object.assign(useScoped(hooksKey), hooks)
}
