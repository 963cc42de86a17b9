/*
 * Compares two match progress values field by field, so separately built objects with the same
 * contents count as equal. Times, scores and pairs of host and guest values each have their own
 * comparison.
 */
import { isListEquals } from '@/kernel/values/equality'
import { type RoleInfo, type Score, type MatchProgress, isTimeEquals } from '@/sportline/data/model/matchProgress'

/**
 * Both pairs must be present; the caller chooses how their values are compared.
 */
export function isRoleInfoEquals<Value>(
  a: RoleInfo<Value>,
  b: RoleInfo<Value>,
  isEqual: (a: Value, b: Value) => boolean,
): boolean {
  return isEqual(a.host, b.host) && isEqual(a.guest, b.guest)
}

/**
 * Two missing scores are equal, while one missing score differs from any present one. The
 * delimiter counts too, so 1:0 and 1-0 are different.
 */
export function isScoreEquals(a?: Score, b?: Score): boolean {
  return a && b ? a.host === b.host && a.guest === b.guest && a.delimiter === b.delimiter : !a && !b
}

/**
 * A field added to the progress has to be added here as well, or a change in it alone will go
 * unnoticed.
 */
export function isMatchProgressEquals(a: MatchProgress, b: MatchProgress): boolean {
  return (
    isTimeEquals(a.mainTime, b.mainTime) &&
    isTimeEquals(a.additionalTime, b.additionalTime) &&
    a.stage === b.stage &&
    a.shortStage === b.shortStage &&
    a.timeDirection === b.timeDirection &&
    isScoreEquals(a.totalScore, b.totalScore) &&
    isScoreEquals(a.penaltyScore, b.penaltyScore) &&
    isScoreEquals(a.currentSetScore, b.currentSetScore) &&
    isRoleInfoEquals(a.totalScoreDetails, b.totalScoreDetails, isListEquals) &&
    isRoleInfoEquals(a.innings, b.innings, Object.is)
  )
}
