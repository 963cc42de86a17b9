/*
 * Converts match minutes into percent of the regulation time, the scale on which timeline marks
 * are placed.
 */
import { roundToPrecision } from '@/kernel/values/numbers'
import { SportFamily } from '@/sportline/data/model/SportFamily'

const SOCCER_MINUTES = 90

export const EXTRA_TIME_MINUTES = 30
export const HALF_TIME_POSITION = 50
export const FULL_TIME_POSITION = 100

/** Regulation minutes; nothing for a sport without a timeline. */
export function getWholeMatchTimeForSportFamily(family: string): number | null {
  return family.toLowerCase() === SportFamily.Soccer.toLowerCase() ? SOCCER_MINUTES : null
}

export function getMatchPercentageForTime(family: string, minute: number): number | null {
  const wholeTime = getWholeMatchTimeForSportFamily(family)
  // Minute 45 of 90 gives 50. The result is not capped, so minute 105 gives 116.7, while a
  // negative minute gives null.
  return wholeTime && minute >= 0 ? roundToPrecision((minute * 100) / wholeTime, 1) : null
}
