export const matchProgressTimeDirectionNone = 'None'
/** A countdown that stands still. */
export const matchProgressTimeDirectionReversedNone = 'ReversedNone'
export const matchProgressTimeDirectionDirect = 'Direct'
export const matchProgressTimeDirectionReversed = 'Reversed'

export type MatchProgressTimeDirection =
  | typeof matchProgressTimeDirectionNone
  | typeof matchProgressTimeDirectionReversedNone
  | typeof matchProgressTimeDirectionDirect
  | typeof matchProgressTimeDirectionReversed

/** One value for each side of a match. */
export interface RoleInfo<Value> {
  host: Value
  guest: Value
}

export interface Score extends RoleInfo<string> {
  delimiter?: string
}

/** Stands for minutes × 60 + seconds. The seconds may lie outside 0 to 59, and either part may be negative. */
export interface MatchProgressTime {
  minutes: number
  seconds: number
}

export interface MatchProgress {
  stage: string
  shortStage?: string
  totalScore: Score
  /** One entry a set or period. */
  totalScoreDetails: RoleInfo<readonly string[]>
  innings: RoleInfo<boolean>
  penaltyScore?: Score
  currentSetScore?: Required<Score>
  mainTime?: MatchProgressTime
  additionalTime?: MatchProgressTime
  timeDirection: MatchProgressTimeDirection
  /** Nobody knows how the match goes on, so its clock stands at what it shows. */
  isClockHeld?: boolean
}

export enum SportEventPeriodType {
  Regular = 1,
  Additional = 2,
}

export interface SportEventPeriod {
  type: SportEventPeriodType
  /** From 1 within its type. */
  number: number
  /** Minutes. */
  duration: number
}

export interface SideIncidentStatistics {
  corners?: number
  redCards?: number
  yellowCards?: number
  yellowRedCards?: number
  currentSuspensionCount?: number
  /** How many more players this side has in play than the other. */
  powerPlay?: number
  emptyNet?: boolean
}

export interface IncidentStatistics extends RoleInfo<SideIncidentStatistics> {
  isVarReviewActive: boolean
}

export function isStaticMatchProgressTime(direction?: MatchProgressTimeDirection | null): boolean {
  return direction !== matchProgressTimeDirectionDirect && direction !== matchProgressTimeDirectionReversed
}

/** A side that the server sent counts as filled, even when it holds no number yet. */
export function isMatchIncidentStatisticsRoleInfoEmpty(statistics?: IncidentStatistics | null): boolean {
  if (!statistics) return true
  const { host, guest, isVarReviewActive } = statistics
  return !isVarReviewActive && Object.keys(host).length === 0 && Object.keys(guest).length === 0
}

export function isTimeEquals(a?: MatchProgressTime, b?: MatchProgressTime): boolean {
  return a && b ? a.minutes === b.minutes && a.seconds === b.seconds : !a && !b
}
