/*
 * Describes match statistics in two answers built on one summary: one compares the two teams
 * through lists of matches, the other breaks a single match into incidents, scores and periods.
 * The sides are told apart in different ways: by "HOME" or "AWAY" on teams and incidents, by
 * position in the head-to-head arrays and the score text, and by `first` or `second` in the item
 * keys.
 */
import type { BetlineStatisticMatchStatus, BetlineStatisticWinnerType } from '@/api/enums/statistics'
import type { Sparse } from '@/api/types/common'

export type MatchStatisticsTeamFields = Sparse<{
  id: string
  name: string
  /** "HOME" or "AWAY". */
  type: string
  country: string
  logo: string
}>

export type MatchStatisticsPlayerFields = Sparse<{ shirtNumber: string; playerName: string; playerShortName: string }>

/** `type` is a `BetlineStatisticScoresType`, or the name of a period or a set. */
export type MatchStatisticsScore = Sparse<{ type: string; value: string }>

export type MatchStatisticsMatchFields = Sparse<{
  id: string
  gameScore: string
  /** Like "2:1", in the order of `teams`. */
  resultScore: string
  resultScores: MatchStatisticsScore[]
  tournamentName: string
  winner: BetlineStatisticWinnerType
  status: BetlineStatisticMatchStatus
  matchDate: number
  teams: MatchStatisticsTeamFields[]
}>

export type MatchStatisticsHeadToHead = Sparse<{
  firstMatchYear: number
  draws: number
  total: number
  /** The host's, then the guest's; `wins` too. */
  goals: number[]
  wins: number[]
}>

/**
 * Joined to each result inside `Sparse`, so these fields get the same treatment as the result's
 * own, although they look required here.
 */
interface MatchSummary {
  id: string
  matchDate: number
  family: string
  teams: MatchStatisticsTeamFields[]
}

export type GetBetlineMatchEventStatisticsResult = Sparse<
  MatchSummary & {
    /** The matches between the two teams. */
    joinMatches: MatchStatisticsMatchFields[]
    homeMatches: MatchStatisticsMatchFields[]
    awayMatches: MatchStatisticsMatchFields[]
    scores24Head2Head: MatchStatisticsHeadToHead
  }
>

interface MatchIncident {
  /** "HOME" or "AWAY". */
  team: string
  /** The minute, like "17" or "45+2". */
  time: string
}

export type MatchStatisticsCard = Sparse<MatchIncident & { color: string; playerDto: MatchStatisticsPlayerFields }>

export type MatchStatisticsGoal = Sparse<
  MatchIncident & {
    type: string
    /**
     * A goal holds the two scores as separate texts, unlike `resultScore` with its "2:1"; convert
     * them before comparing, since "10" sorts before "9".
     */
    homeTeamScore: string
    awayTeamScore: string
    assists: string[]
    disabled: boolean
    playerDto: MatchStatisticsPlayerFields
  }
>

export type MatchStatisticsSubstitution = Sparse<
  MatchIncident & { incoming: MatchStatisticsPlayerFields; outgoing: MatchStatisticsPlayerFields }
>

/**
 * The template multiplies two sides by three measures into six keys, from `firstTeamPercent` to
 * `secondTeamTotal`; with `type` and `name` that makes eight, all of them texts.
 */
export type MatchStatisticsItem = Sparse<
  Record<'type' | 'name' | `${'first' | 'second'}Team${'Percent' | 'Value' | 'Total'}`, string>
>

export type MatchStatisticsGroup = Sparse<{ type: string; items: MatchStatisticsItem[] }>

export type MatchStatisticsPeriod = Sparse<{ type: string; groups: MatchStatisticsGroup[] }>

export type GetBetlineMatchStatisticsResult = Sparse<
  MatchSummary & {
    resultScore: string
    cards: MatchStatisticsCard[]
    goals: MatchStatisticsGoal[]
    scores: MatchStatisticsScore[]
    substitutions: MatchStatisticsSubstitution[]
    periods: MatchStatisticsPeriod[]
  }
>
