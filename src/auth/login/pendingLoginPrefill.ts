import type { LoginType } from '@/api/enums/auth'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { createSlot } from '@/kernel/values/createSlot'

/**
 * What leads to the login form leaves for it: a contact whose password has just been restored or that is already registered,
 * both with `hasEnteredData`, or one that was being typed.
 */
export interface LoginPrefill {
  phone?: Partial<FormPhoneValue>
  email?: string
  loginType?: LoginType
  hasEnteredData?: boolean
  transferredFields?: boolean
}

// In no side's store: each would have to load the other.
const slotKey = defineScoped('login/pending-prefill', () => createSlot<LoginPrefill>())

export function setPendingLoginPrefill(prefill: LoginPrefill): void {
  useScoped(slotKey).put(prefill)
}

export function consumePendingLoginPrefill(): LoginPrefill | undefined {
  return useScoped(slotKey).take()
}
