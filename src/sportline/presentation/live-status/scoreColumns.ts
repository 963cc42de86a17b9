/*
 * Turns the progress of a match into score board columns, each with a host and a guest value of
 * one type. Total, game and penalty scores give a single column or null, while sets and times give
 * a list numbered from 1. All of them go through createColumn, which also decides whether a side
 * is marked as the winner.
 */
import type { IncidentStatistics, MatchProgress, RoleInfo } from '@/sportline/data/model/matchProgress'

export enum ScoreType {
  Total = 'total',
  Set = 'set',
  Game = 'game',
  /** A period or a half. */
  Time = 'time',
  Penalty = 'penalty',
  Statistics = 'statistics',
}

export enum ScoreSubtype {
  Winner = 'winner',
  YellowCard = 'yellow-card',
  RedCard = 'red-card',
  Corner = 'corner',
}

export interface ScoreValue {
  value: string
  type: ScoreType
  subtype?: ScoreSubtype
}

/** One column of a score board. */
export interface ScoreRepresentationColumn {
  /** From 1, among the columns of its type. */
  ordinal: number
  type: ScoreType
  subtype?: ScoreSubtype
  scores: readonly [host: ScoreValue, guest: ScoreValue]
}

type Progress = MatchProgress | null | undefined
export type Statistics = IncidentStatistics | null | undefined

export function createColumn(
  type: ScoreType,
  { host, guest }: RoleInfo<string>,
  { ordinal = 1, subtype, hasWinner }: { ordinal?: number; subtype?: ScoreSubtype; hasWinner?: boolean } = {},
): ScoreRepresentationColumn {
  function createScore(value: string, rival: string): ScoreValue {
    // The scores are texts, so they are parsed before the comparison. A tie marks neither side,
    // and a text that is not a number gives NaN, with which the comparison is false. A winner's
    // mark replaces the column's own subtype on that score.
    const isWinner = hasWinner && Number.parseInt(value, 10) > Number.parseInt(rival, 10)
    return { value, type, subtype: isWinner ? ScoreSubtype.Winner : subtype }
  }
  return { ordinal, type, subtype, scores: [createScore(host, guest), createScore(guest, host)] }
}

function createSingleColumn(type: ScoreType, score?: RoleInfo<string>): ScoreRepresentationColumn | null {
  // The text '0' is truthy, so 0:0 still gets its column; a missing or empty side gives null.
  return score?.host && score.guest ? createColumn(type, score) : null
}

export const getTotalScoreRepresentation = (progress: Progress) =>
  createSingleColumn(ScoreType.Total, progress?.totalScore)

export const getGameScoreRepresentation = (progress: Progress) =>
  createSingleColumn(ScoreType.Game, progress?.currentSetScore)

export const getPenaltyScoreRepresentation = (progress: Progress) =>
  createSingleColumn(ScoreType.Penalty, progress?.penaltyScore)

/** In the order of play. The last set is still under way and has no winner; one with a side missing is left out. */
export function getSetsScoreRepresentation(progress: Progress): ScoreRepresentationColumn[] {
  const { host: hostSets = [], guest: guestSets = [] } = progress?.totalScoreDetails ?? {}
  return hostSets.flatMap((host, index) => {
    const guest = guestSets[index]
    // The ordinal comes from the position in the host's list, so a set that is left out leaves a
    // gap and does not renumber the later ones.
    const options = { ordinal: index + 1, hasWinner: index < hostSets.length - 1 }
    return guest ? createColumn(ScoreType.Set, { host, guest }, options) : []
  })
}

export function getTimesScoreRepresentation(progress: Progress): ScoreRepresentationColumn[] {
  const { host = [], guest = [] } = progress?.totalScoreDetails ?? {}
  // Here the longer side sets the number of columns and a missing value counts as '0'. The last
  // period can have a winner too, unlike the last set.
  return Array.from({ length: Math.max(host.length, guest.length) }, (_, index) => {
    const score = { host: host[index] ?? '0', guest: guest[index] ?? '0' }
    return createColumn(ScoreType.Time, score, { ordinal: index + 1, hasWinner: true })
  })
}
