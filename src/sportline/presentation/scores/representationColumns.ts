/*
 * Gathers the columns of scores and statistics that a sport shows for a match. The scoring found
 * for the sport's family lists the groups on its board, and the builder of each listed group makes
 * its columns from the progress. Columns without scores are filtered out, so callers get lists
 * that may be empty but hold no gaps.
 */
import type { IncidentStatistics } from '@/sportline/data/model/matchProgress'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import {
  getTotalScoreRepresentation,
  type ScoreRepresentationColumn,
} from '@/sportline/presentation/live-status/scoreColumns'
import {
  getCornerStatisticsRepresentation,
  getRedCardStatisticsRepresentation,
  getYellowCardStatisticsRepresentation,
} from '@/sportline/presentation/live-status/statisticsRepresentations'
import { type Group, type Progress, type Family, type Scored, BUILDERS, getScoring } from './scoreRepresentations'

export function filterEmptyColumns<Column extends Scored>(columns: readonly (Column | null | undefined)[]): Column[] {
  return columns.filter((column): column is Column => !!column?.scores.length)
}

/** True for a sport that is told by its total alone. */
export function isGeneralScoreRepresentation(family: Family): boolean {
  return !getScoring(family)
}

export function getScoreRepresentationColumns(
  progress: Progress,
  family: Family,
): Record<'total' | Group, ScoreRepresentationColumn[]> {
  // A family without a scoring, or whose board lacks the group, gets an empty list and the builder
  // is not run. The result therefore has all its keys for any sport.
  const build = (group: Group) =>
    getScoring(family)?.board.includes(group) ? filterEmptyColumns(BUILDERS[group](progress)) : []

  return {
    total: filterEmptyColumns([getTotalScoreRepresentation(progress)]),
    sets: build('sets'),
    game: build('game'),
    penalty: build('penalty'),
    times: build('times'),
  }
}

export function getStatisticsRepresentationColumns(
  statistics: IncidentStatistics | null | undefined,
  family: Family,
): ScoreRepresentationColumn[] {
  // Cards and corners are given for soccer alone, even if another sport comes with statistics.
  if (family !== SportFamily.Soccer) return []
  return filterEmptyColumns([
    getRedCardStatisticsRepresentation(statistics),
    getYellowCardStatisticsRepresentation(statistics),
    getCornerStatisticsRepresentation(statistics),
  ])
}
