/*
 * Stateless helpers that turn a match time into seconds and seconds into clock text; the counting
 * is left to the callers.
 */
import { addLeadingZero } from '@/kernel/values/numbers'
import {
  type MatchProgressTime,
  type MatchProgressTimeDirection,
  matchProgressTimeDirectionReversed,
  matchProgressTimeDirectionReversedNone,
} from '@/sportline/data/model/matchProgress'

export function isReversedMatchProgressTime(direction?: MatchProgressTimeDirection | null): boolean {
  return direction === matchProgressTimeDirectionReversed || direction === matchProgressTimeDirectionReversedNone
}

/**
 * The seconds need not lie between 0 and 59: 9 minutes and 119 seconds give 659. No time gives
 * undefined, which stays distinct from 0.
 */
export function getTotalSeconds(time?: MatchProgressTime): number | undefined {
  return time && time.minutes * 60 + time.seconds
}

/** The whole minutes. */
export function formatMatchClockShort(seconds: number): string {
  return String(Math.floor(Math.max(seconds, 0) / 60))
}

/** "67:05". A countdown stops at "00:00". */
export function formatMatchClock(seconds: number): string {
  const total = Math.max(seconds, 0)
  return `${addLeadingZero(Math.floor(total / 60), 2)}:${addLeadingZero(total % 60, 2)}`
}
