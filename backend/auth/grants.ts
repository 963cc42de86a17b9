import type { OtpCodePlace, PinCodePlace } from '@/api/enums/auth'
import { requireCustomer } from '@backend/accounts/customers'
import { type Call, defineSessionState } from '@backend/core/sessions'

export const GRANT_LIFE = 5 * 60_000

/** A check that the customer can pass, and the place for which it was asked. */
export type Proof = { pin: PinCodePlace } | { code: OtpCodePlace }

const useExpiries = defineSessionState(() => new Map<string, number>())

// A session outlives a logout, so the next customer must not find the grants of this one.
const keyOf = (call: Call, proof: Proof) => `${requireCustomer(call).login} ${JSON.stringify(proof)}`

export function giveGrant(call: Call, proof: Proof): void {
  useExpiries(call).set(keyOf(call, proof), call.now() + GRANT_LIFE)
}

/** Whether the customer has passed this check a short while ago, in this session. */
export function hasGrant(call: Call, proof: Proof): boolean {
  return (useExpiries(call).get(keyOf(call, proof)) ?? 0) > call.now()
}

/** Like `hasGrant`, but the grant is gone afterwards: one check allows one action. */
export function spendGrant(call: Call, proof: Proof): boolean {
  return hasGrant(call, proof) && useExpiries(call).delete(keyOf(call, proof))
}
