import { decimal } from '@/kernel/values/decimals'

/** A limit that is unset or 0 does not apply. */
export interface StakeLimits {
  minStake?: number | null
  maxStake?: number | null
}

const HIGHEST_STAKE = 1e12

/** The amount that a stake text stands for; 0 when it stands for none. */
export function getSafeStakeValue(text?: string | null): number {
  const value = Number.parseFloat(text ?? '')
  return Number.isFinite(value) && value > 0 ? value : 0
}

/** The shortest text of an amount, never with an exponent. */
export function toStakeText(amount: number): string {
  return decimal(amount).toFixed()
}

/** The stake moved into its limits. When they contradict each other, the maximum wins. */
export function getSafeStakeValueString({
  value,
  minStake,
  maxStake,
}: StakeLimits & { value?: number | null }): string {
  return toStakeText(Math.min(Math.max(value || 0, minStake || 0), maxStake || HIGHEST_STAKE))
}

/** The stricter of each pair of limits. */
export function getEffectiveStakeLimits(slip: StakeLimits, payment: StakeLimits): Required<StakeLimits> {
  const maximums = [slip.maxStake, payment.maxStake].flatMap((limit) => limit || [])
  return {
    minStake: Math.max(slip.minStake ?? 0, payment.minStake ?? 0) || null,
    maxStake: maximums.length > 0 ? Math.min(...maximums) : null,
  }
}
