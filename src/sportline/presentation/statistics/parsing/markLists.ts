import { clamp, sortBy } from 'lodash-es'
import { BetlineStatisticScoresType } from '@/api/enums/statistics'
import type { MatchStatisticsScore } from '@/api/types/bet-line/matchStatistics'
import { getSafePercentage, roundToPrecision, safeParseInt } from '@/kernel/values/numbers'
import { toMinuteLabel } from '@/sportline/presentation/statistics/matchTexts'
import { EXTRA_TIME_MINUTES, FULL_TIME_POSITION, HALF_TIME_POSITION } from './matchTime'
import { type TimeGroup, type TimelineMark, TimelineMarkType } from './timelineMark'

type Scores = readonly MatchStatisticsScore[] | null | undefined

export const filterEmptyMark = (mark: TimelineMark | null): mark is TimelineMark => mark !== null

/** Minutes of stoppage time, as in "45+2’". The break comes after them. */
function getAddedMinutes({ type, label }: TimelineMark): number {
  return type === TimelineMarkType.INCIDENTS ? (safeParseInt(label.split('+')[1]) ?? 0) : Infinity
}

/** Marks of one minute keep their order. */
export const sortMarksByAsc = (marks: readonly TimelineMark[]) => sortBy(marks, 'position', getAddedMinutes)

/** A list filter that keeps the first mark of each type. */
export function filterSameTypeMarks(mark: TimelineMark, index: number, list: readonly TimelineMark[]): boolean {
  return list.findIndex(({ type }) => type === mark.type) === index
}

export function hasExtraTime(scores: Scores): boolean {
  const { OverTime, AfterPenalty } = BetlineStatisticScoresType
  return !!scores?.some(({ type }) => type === OverTime || type === AfterPenalty)
}

/** Without extra time, a minute above the regulation time is stoppage time of the second half. */
export function splitMarksByTimes(marks: readonly TimelineMark[], scores: Scores): TimeGroup[] {
  const between = (from: number, to: number) => marks.filter(({ position }) => position > from && position <= to)
  const firstHalf: TimeGroup = { type: TimelineMarkType.HALF_TIME, marks: between(-Infinity, HALF_TIME_POSITION) }
  if (!hasExtraTime(scores)) {
    return [firstHalf, { type: TimelineMarkType.FULL_TIME, marks: between(HALF_TIME_POSITION, Infinity) }]
  }
  return [
    firstHalf,
    { type: TimelineMarkType.FULL_TIME, marks: between(HALF_TIME_POSITION, FULL_TIME_POSITION) },
    { type: TimelineMarkType.FULL_EXTRA_TIME, marks: between(FULL_TIME_POSITION, Infinity) },
  ]
}

/** Turns positions in the match into percent of their own half, or of the extra time. */
export function rescaleMarksToGroup({ type, marks }: TimeGroup, wholeTime: number): TimelineMark[] {
  const { from, to } = {
    [TimelineMarkType.HALF_TIME]: { from: 0, to: wholeTime / 2 },
    [TimelineMarkType.FULL_TIME]: { from: wholeTime / 2, to: wholeTime },
    [TimelineMarkType.FULL_EXTRA_TIME]: { from: wholeTime, to: wholeTime + EXTRA_TIME_MINUTES },
  }[type]
  return marks.map((mark) => ({ ...mark, position: roundToPrecision(getSafePercentage(mark.time, to, from), 1) }))
}

/** Merges marks, given in ascending order, that lie too close to be drawn apart. */
export function marksApproximation(
  marks: readonly TimelineMark[],
  { minDistance, minPosition, maxPosition }: Record<'minDistance' | 'minPosition' | 'maxPosition', number>,
): TimelineMark[] {
  const fixToBorders = (position: number) => clamp(position, minPosition, maxPosition)

  function merge(pending: TimelineMark, next: TimelineMark): TimelineMark {
    const time = (pending.time + next.time) / 2
    return {
      ...pending,
      time,
      label: toMinuteLabel(Math.round(time)),
      position: roundToPrecision((fixToBorders(pending.position) + next.position) / 2, 1),
      hostIncidents: [...pending.hostIncidents, ...next.hostIncidents],
      guestIncidents: [...pending.guestIncidents, ...next.guestIncidents],
    }
  }

  const merged: TimelineMark[] = []
  for (const mark of marks) {
    const pending = merged.at(-1)
    if (pending && Math.abs(mark.position - pending.position) < minDistance) merged.splice(-1, 1, merge(pending, mark))
    else merged.push({ ...mark })
  }
  for (const mark of merged) mark.position = fixToBorders(mark.position)
  return merged
}
