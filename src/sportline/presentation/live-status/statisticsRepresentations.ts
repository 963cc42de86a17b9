/*
 * Builds the score board columns for cards and corners from the incident statistics. The exports
 * differ only in the figure they read and the subtype they attach.
 */
import type { SideIncidentStatistics } from '@/sportline/data/model/matchProgress'
import { ScoreType, ScoreSubtype, type ScoreRepresentationColumn, type Statistics, createColumn } from './scoreColumns'

function createStatisticsColumn(
  statistics: Statistics,
  figure: keyof SideIncidentStatistics,
  subtype: ScoreSubtype,
): ScoreRepresentationColumn | null {
  const host = statistics?.host[figure]
  const guest = statistics?.guest[figure]
  // One known side is enough: 2 against undefined becomes 2 and 0. A known 0 counts as well, since
  // ?? passes over only null and undefined.
  if ((host ?? guest) === undefined) return null
  return createColumn(ScoreType.Statistics, { host: String(host ?? 0), guest: String(guest ?? 0) }, { subtype })
}

export const getYellowCardStatisticsRepresentation = (statistics: Statistics) =>
  createStatisticsColumn(statistics, 'yellowCards', ScoreSubtype.YellowCard)

export const getRedCardStatisticsRepresentation = (statistics: Statistics) =>
  createStatisticsColumn(statistics, 'redCards', ScoreSubtype.RedCard)

export const getCornerStatisticsRepresentation = (statistics: Statistics) =>
  createStatisticsColumn(statistics, 'corners', ScoreSubtype.Corner)
