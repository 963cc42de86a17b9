/*
 * Turns the record of a soccer match into marks, once for the timeline and once for the list. Both
 * start from the same cards and goals; the list adds substitutions and breaks. The timeline then
 * splits its marks into blocks and spaces them, whereas the list keeps one run for the whole
 * match.
 */
import type { GetBetlineMatchStatisticsResult } from '@/api/types/bet-line/matchStatistics'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import {
  filterEmptyMark,
  filterSameTypeMarks,
  hasExtraTime,
  marksApproximation,
  rescaleMarksToGroup,
  sortMarksByAsc,
  splitMarksByTimes,
} from '@/sportline/presentation/statistics/parsing/markLists'
import {
  FULL_TIME_POSITION,
  getWholeMatchTimeForSportFamily,
} from '@/sportline/presentation/statistics/parsing/matchTime'
import {
  parseCardToMark,
  parseGoalToMark,
  parseScoreToMark,
  parseSubstitutionToMark,
} from '@/sportline/presentation/statistics/parsing/parseMarks'
import type { TimeGroup, TimelineMark } from '@/sportline/presentation/statistics/parsing/timelineMark'

const SOCCER = { sportFamily: SportFamily.Soccer }
/**
 * Percent of a block, so the spacing has to come after the rescaling. A goal in minute 45 would
 * sit at 100 and is held at 98.
 */
const SPACING = { minDistance: 5, minPosition: 2, maxPosition: 98 }

function parseCardsAndGoals({ cards, goals }: GetBetlineMatchStatisticsResult): TimelineMark[] {
  return [
    ...(cards ?? []).map((card) => parseCardToMark(card, SOCCER)),
    ...(goals ?? []).map((goal) => parseGoalToMark(goal, SOCCER)),
  ].filter(filterEmptyMark)
}

/** The blocks of the timeline. Here a mark's position is percent of its own block. */
export function getTimeBlocks(record: GetBetlineMatchStatisticsResult): TimeGroup[] {
  const wholeTime = getWholeMatchTimeForSportFamily(SOCCER.sportFamily)
  if (!wholeTime) return []
  return splitMarksByTimes(sortMarksByAsc(parseCardsAndGoals(record)), record.scores).map((group) => ({
    type: group.type,
    marks: marksApproximation(rescaleMarksToGroup(group, wholeTime), SPACING),
  }))
}

/** Every incident and every break, in the order of the match. */
export function getIncidentListMarks(record: GetBetlineMatchStatisticsResult): TimelineMark[] {
  const substitutions = (record.substitutions ?? []).map((change) => parseSubstitutionToMark(change, SOCCER))
  // Sorted before positions are capped below: 92 and 94 end up at the same position, and this
  // order is what keeps them apart.
  const incidents = sortMarksByAsc([...parseCardsAndGoals(record), ...substitutions.filter(filterEmptyMark)])
  // A break that the server sends twice appears once.
  const breaks = (record.scores ?? []).flatMap((score) => parseScoreToMark(score, SOCCER)).filter(filterSameTypeMarks)
  // Stoppage time comes before the final whistle.
  const end = hasExtraTime(record.scores) ? Infinity : FULL_TIME_POSITION
  const keepInMatch = (mark: TimelineMark) => ({ ...mark, position: Math.min(mark.position, end) })
  // Incidents are put ahead of the breaks, so a goal at 94, capped to full time, ties with FT and
  // still comes before it.
  return sortMarksByAsc([...incidents.map(keepInMatch), ...breaks])
}
