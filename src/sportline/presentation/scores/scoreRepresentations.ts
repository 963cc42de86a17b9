/*
 * Builds the flat score lines of a match, one array of entries for each side, from the column
 * builders of the live status. The sport family picks the groups that count beside the total, a
 * builder turns each group into columns, and the columns are split into host and guest entries
 * with matching indexes. The composable wraps this in computed values, so the lines follow the
 * match and the sport when those are reactive.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import type { MatchProgress, RoleInfo } from '@/sportline/data/model/matchProgress'
import type { FamilyEntries, FamilyTable } from '@/sportline/data/model/SportFamily'
import {
  getGameScoreRepresentation,
  getPenaltyScoreRepresentation,
  getSetsScoreRepresentation,
  getTimesScoreRepresentation,
  getTotalScoreRepresentation,
  type ScoreRepresentationColumn,
  ScoreType,
  type ScoreValue,
} from '@/sportline/presentation/live-status/scoreColumns'

export interface ScoreEntry {
  value: string
  type: ScoreType
  /** It belongs to the total. */
  highlighted: boolean
}

export type ScorePair = RoleInfo<ScoreEntry>

export const useScoreRepresentationsCurrentSetType = 'current-set'
export const useScoreRepresentationsFullType = 'full'
export type ScoreRepresentationKind =
  | typeof useScoreRepresentationsCurrentSetType
  | typeof useScoreRepresentationsFullType

export type Group = 'sets' | 'game' | 'penalty' | 'times'
export type Progress = MatchProgress | null | undefined
export type Family = string | null | undefined
export type Scored = { scores: readonly ScoreValue[] }

/** What a sport counts beside its total: on a score board, and in the little room of a list. */
type Scoring = Record<'board' | 'list', readonly Group[]>

const inSets: Scoring = { board: ['sets'], list: ['sets'] }
/**
 * The empty list leaves a list row with the total alone, while a board still names the sets group.
 */
const inQuarters: Scoring = { board: ['sets'], list: [] }
const inGoals: Scoring = { board: ['penalty', 'times'], list: ['penalty'] }

const SCORING: FamilyTable<Scoring> = {
  tennis: { board: ['sets', 'game'], list: ['sets', 'game'] },
  tabletennis: inSets,
  volleyball: inSets,
  badminton: inSets,
  beachvolleyball: inSets,
  basketball: inQuarters,
  basketball3x3: inQuarters,
  soccer: inGoals,
  icehockey: inGoals,
} satisfies FamilyEntries<Scoring>

/**
 * Builders of a single column wrap it in an array, so that the groups can be flattened alike. A
 * null column may stay in the result, because columnsToDeprecated skips it.
 */
export const BUILDERS: Record<Group, (progress: Progress) => (ScoreRepresentationColumn | null)[]> = {
  sets: getSetsScoreRepresentation,
  game: (progress) => [getGameScoreRepresentation(progress)],
  penalty: (progress) => [getPenaltyScoreRepresentation(progress)],
  times: getTimesScoreRepresentation,
}

/**
 * One object is shared by the matches without innings, so it must not be changed in place.
 */
const NO_INNINGS: RoleInfo<boolean> = { host: false, guest: false }

/**
 * The keys are matched as written, in lower case. A family without an entry gives undefined, so
 * the caller has to bring its own default.
 */
export const getScoring = (family: Family) => SCORING[family ?? '']

function toEntry({ value, type }: ScoreValue): ScoreEntry {
  return { value, type, highlighted: type === ScoreType.Total }
}

/** Turns columns into one line of entries a side. A column with a side missing is left out of both. */
export function columnsToDeprecated(
  columns: readonly (Scored | null | undefined)[],
): [host: ScoreEntry[], guest: ScoreEntry[]] {
  const hostEntries: ScoreEntry[] = []
  const guestEntries: ScoreEntry[] = []
  for (const column of columns) {
    const [host, guest] = column?.scores ?? []
    // Pushing both sides or neither keeps the arrays equally long, which
    // getScoreRepresentationList needs to pair them by index.
    if (!host || !guest) continue
    hostEntries.push(toEntry(host))
    guestEntries.push(toEntry(guest))
  }
  return [hostEntries, guestEntries]
}

/**
 * Sets of 6, 3 and 2 are cut to the 2 when the list is not full. An empty list stays empty.
 */
export function getActualSets<Entry>(sets: readonly Entry[], isFull: boolean): readonly Entry[] {
  return isFull ? sets : sets.slice(-1)
}

/** The score as a list shows it: the total first, and last what changes most often. */
export function getScoreRepresentations(progress: Progress, family: Family, isFull: boolean): RoleInfo<ScoreEntry[]> {
  const details = (getScoring(family)?.list ?? []).flatMap((group) => {
    const columns = BUILDERS[group](progress)
    // The fullness flag touches the sets alone; the other groups are passed on whole.
    return group === 'sets' ? getActualSets(columns, isFull) : columns
  })
  // The total is added for any family, even an unknown one. If it is null, it is skipped and the
  // details move to the front.
  const [host, guest] = columnsToDeprecated([getTotalScoreRepresentation(progress), ...details])
  return { host, guest }
}

export function getScoreRepresentationList(
  hostEntries: readonly ScoreEntry[],
  guestEntries: readonly ScoreEntry[],
): Partial<ScorePair>[] {
  // The host side sets the length. A shorter guest side would leave guest undefined, which the
  // Partial type allows for.
  return hostEntries.map((host, index) => ({ host, guest: guestEntries[index] }))
}

export function useScoreRepresentations(
  { matchProgress, sport }: { matchProgress: OptionalSource<MatchProgress>; sport: OptionalSource<Sport> },
  kind: ScoreRepresentationKind = useScoreRepresentationsCurrentSetType,
) {
  // The kind is a plain value read once at setup, so a later change of it has no effect.
  const isFull = kind === useScoreRepresentationsFullType
  // The sources are read inside the computed so that they are tracked. Read outside, the score
  // would stay as it was at setup.
  const scores = computed(() =>
    getScoreRepresentations(toValue(matchProgress), toValue(sport)?.representation.family, isFull),
  )

  return {
    scoreRepresentations: scores,
    scoreRepresentationColumns: computed(() => getScoreRepresentationList(scores.value.host, scores.value.guest)),
    innings: computed(() => toValue(matchProgress)?.innings ?? NO_INNINGS),
  }
}
