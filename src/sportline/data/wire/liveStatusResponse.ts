/*
 * Describes the state of a running match and checks it piece by piece: clock times inside the
 * progress, and one statistics shape for both sides. Only stage and score are required. A part
 * that is missing is accepted, but a part that is present must be valid, or the whole status is
 * refused. Null is accepted in just two places, shortStage and emptyNet.
 */
import {
  type Guard,
  isNull,
  isOptionalBoolean,
  isOptionalNumber,
  isOptionalString,
  isString,
  isUndefined,
} from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'

/**
 * These are the exact spellings that the guard accepts; a new value has to be added both here and
 * there.
 */
export type LiveStatusTimeDirection = 'DIRECT' | 'REVERSE'

export interface LiveStatusTimeResponse {
  minutes?: number
  seconds?: number
}

export interface LiveStatusProgressResponse {
  /** Of the current set or game. */
  score?: string
  /**
   * Both times share a shape and a guard, and either may come without the other.
   */
  time?: LiveStatusTimeResponse
  additionalTime?: LiveStatusTimeResponse
  timeDirection?: LiveStatusTimeDirection
}

export interface LiveStatusIncidentStatisticsResponse {
  corners?: number
  redCards?: number
  yellowCards?: number
  yellowRedCards?: number
  currentSuspensionCount?: number
  emptyNet?: boolean | null
}

/**
 * The tested part of the status. The period fields are added in LiveStatusResponse and are not
 * looked at by the guard.
 */
interface CheckedLiveStatusFields {
  stage: string
  /**
   * Null and a missing key both pass here, whereas a null progress fails the status.
   */
  shortStage?: string | null
  /** The minutes played, as in `45+2'`, or the score of the current set. */
  progress?: string
  /** `2:1`; an asterisk marks the side whose innings it is. */
  score: string
  /** `6:4;3:6`. */
  setScores?: string
  penaltyScore?: string
  fullProgress?: LiveStatusProgressResponse
  /** The server time at which the clock stood as `fullProgress` says. */
  createAt?: number
  varReviewActive?: boolean
  homeStatistics?: LiveStatusIncidentStatisticsResponse
  awayStatistics?: LiveStatusIncidentStatisticsResponse
}

/**
 * The numbers added here can be missing or of another type at run time, so check them before
 * calculating with them.
 */
export interface LiveStatusResponse extends CheckedLiveStatusFields {
  periodDurationMin?: number
  numberOfPeriods?: number
  additionalPeriodDurationMin?: number
  numberOfAdditionalPeriods?: number
}

/**
 * The comparison is exact, so "direct" fails, and with it the progress and the status that contain
 * it.
 */
export function isLiveStatusTimeDirectionGuard(value: unknown): value is LiveStatusTimeDirection {
  return value === 'DIRECT' || value === 'REVERSE'
}

/**
 * Either part may be missing: { minutes: 45 } passes, and a reader has to supply its own default
 * for the seconds.
 */
export const isLiveStatusTimeGuard = bindIsValidInterface<LiveStatusTimeResponse>({
  minutes: isOptionalNumber,
  seconds: isOptionalNumber,
})

/**
 * The pairs with isUndefined make a part optional without letting null through.
 */
export const isLiveStatusProgressGuard = bindIsValidInterface<LiveStatusProgressResponse>({
  score: isOptionalString,
  time: [isUndefined, isLiveStatusTimeGuard],
  additionalTime: [isUndefined, isLiveStatusTimeGuard],
  timeDirection: [isUndefined, isLiveStatusTimeDirectionGuard],
})

/**
 * Counts that are not sent stay undefined; the guard does not turn them into 0.
 */
export const isLiveStatusIncidentStatisticsGuard = bindIsValidInterface<LiveStatusIncidentStatisticsResponse>({
  corners: isOptionalNumber,
  redCards: isOptionalNumber,
  yellowCards: isOptionalNumber,
  yellowRedCards: isOptionalNumber,
  currentSuspensionCount: isOptionalNumber,
  emptyNet: [isOptionalBoolean, isNull],
})

/**
 * The result is typed as the full LiveStatusResponse, although only the checked fields have been
 * tested.
 */
export const isLiveStatusResponseGuard: Guard<LiveStatusResponse> = bindIsValidInterface<CheckedLiveStatusFields>({
  stage: isString,
  shortStage: [isOptionalString, isNull],
  progress: isOptionalString,
  score: isString,
  setScores: isOptionalString,
  penaltyScore: isOptionalString,
  fullProgress: [isUndefined, isLiveStatusProgressGuard],
  createAt: isOptionalNumber,
  varReviewActive: isOptionalBoolean,
  homeStatistics: [isUndefined, isLiveStatusIncidentStatisticsGuard],
  awayStatistics: [isUndefined, isLiveStatusIncidentStatisticsGuard],
})
