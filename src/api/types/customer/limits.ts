import type { SelfExclusionTimeUnitType } from '@/api/enums/customer'
import type { Sparse } from '@/api/types/common'

export type LimitPeriod = 'daily' | 'weekly' | 'monthly'

/** Always all three; null is no limit. */
export type LimitAmounts = Record<`${LimitPeriod}Limit`, number | null>

export interface LimitsResult {
  limits: LimitAmounts & Sparse<Record<`${LimitPeriod}${'Percent' | 'Left' | 'EndAt'}`, number>>
  /** The server's time before which a period cannot be changed again. */
  limitsUpdatableAt?: Sparse<Record<`${LimitPeriod}UpdatableAt`, number>> | null
}

export interface SavedLimitsResult extends LimitsResult {
  result: string
}

export interface SelfExclusion {
  isSelfExcluded: boolean
  from?: number | null
  until?: number | null
}

export interface SelfExclusionResult {
  selfExclusion: SelfExclusion
}

export interface FlexibleExclusionInput {
  timeUnitType: SelfExclusionTimeUnitType
  timeUnitAmount: number
}

export interface PlayTime {
  hours: number
  minutes: number
}

export interface PlayTimeState extends PlayTime {
  /** Milliseconds. */
  timeLeft?: number | null
  percentLeft?: number | null
  startDt?: number | null
}

export interface PlayTimeResult {
  /** Null while the reminder is off. */
  state: PlayTimeState | null
}
