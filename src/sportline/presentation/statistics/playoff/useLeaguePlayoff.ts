/*
 * Prepares a playoff tree for display on three levels: its rounds, the pairs of blocks in a round,
 * and the matches in a block. Each composable accepts a ref, a getter or a plain value and reads
 * it inside its computeds, so the results follow a changed source. Only the first one holds state,
 * the flag that decides whether the rounds come whole or cut.
 */
import { chunk, sortBy } from 'lodash-es'
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type {
  GetLeaguePlayoffResult,
  LeaguePlayoffBlock,
  LeaguePlayoffRound,
} from '@/api/types/bet-line/leagueStatistics'
import { formatMatchDate, splitScoreValue } from '@/sportline/presentation/statistics/matchTexts'
import { useExpandedFlag } from '@/sportline/presentation/statistics/widgets/useExpandedFlag'

/** Closed, the tree shows this many of its last rounds, and as many blocks of each. */
const CLOSED_SIZE = 2
const SHORT_NAME_LENGTH = 3

export function useLeaguePlayoff({ playoff }: { playoff: MaybeRefOrGetter<GetLeaguePlayoffResult> }) {
  const isExpanded = useExpandedFlag()
  const allRounds = computed(() => toValue(playoff).rounds ?? [])
  // Looks at the uncut rounds, so it stays true while the tree is open. Two rounds can be expanded
  // as well, if one of them has three blocks.
  const canExpand = computed(
    () =>
      allRounds.value.length > CLOSED_SIZE || allRounds.value.some(({ blocks }) => (blocks?.length ?? 0) > CLOSED_SIZE),
  )
  // Copies the round, because the source must keep its full list of blocks for when the tree
  // opens.
  const cutRound = (round: LeaguePlayoffRound) => ({ ...round, blocks: round.blocks?.slice(0, CLOSED_SIZE) })
  const rounds = computed(() =>
    isExpanded.value ? allRounds.value : allRounds.value.slice(-CLOSED_SIZE).map(cutRound),
  )

  return { isExpanded, canExpand, rounds }
}

/** The two blocks of a pair send their winners to one block of the next round. */
export function useLeaguePlayoffRound({ round }: { round: MaybeRefOrGetter<LeaguePlayoffRound> }) {
  const blockPairs = computed(() => {
    // Five blocks give groups of 2, 2 and 1. A missing list sorts to an empty one, and the
    // fallback then yields one empty pair instead of no pair.
    const pairs = chunk(sortBy(toValue(round).blocks, 'order'), 2)
    return pairs.length > 0 ? pairs : [[]]
  })
  return { blockPairs }
}

export function useLeaguePlayoffMatchesBlock({ block }: { block: MaybeRefOrGetter<LeaguePlayoffBlock> }) {
  const matches = computed(() => toValue(block).matches ?? [])

  /** For each match that has a score, the sides of it by team id. */
  const matchScores = computed(() =>
    matches.value
      .map(({ resultScore, teams }) => {
        // Sides are matched to teams by index: "2:1" gives the first team "2" and the second "1".
        // A match whose sides are all empty is filtered out below, so these indexes may differ
        // from those of matchesHistory, which keeps such matches.
        const sides = splitScoreValue(resultScore)
        return new Map(teams?.flatMap(({ id }, index) => (id ? [[id, sides[index] ?? ''] as const] : [])))
      })
      .filter((scores) => [...scores.values()].some(Boolean)),
  )

  const matchesHistory = computed(() =>
    matches.value.map(({ matchDate, teams, resultScore }) => ({
      date: formatMatchDate(matchDate),
      names: teams?.map(({ name }) => name?.slice(0, SHORT_NAME_LENGTH) ?? '') ?? [],
      scores: splitScoreValue(resultScore),
    })),
  )

  return { matchScores, matchesHistory, participants: computed(() => toValue(block).participants ?? []) }
}
