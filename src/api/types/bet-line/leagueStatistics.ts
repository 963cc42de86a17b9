/*
 * Shapes the answers about one league: its status, profile, background, table, playoff tree, best
 * players and totals. `LeagueIdInput` is the only input declared here. Teams in the table, the
 * playoff and the scorer lists all build on `LeagueStatisticsTeamFields`, while matches and
 * players reuse the match types, so a change there reaches the league data as well.
 */
import type { Sparse, TovuImageFields } from '@/api/types/common'
import type { MatchStatisticsMatchFields, MatchStatisticsPlayerFields } from './matchStatistics'

export interface LeagueIdInput {
  leagueId: number
}

export type LeagueStatisticsTeamFields = Sparse<Record<'id' | 'name' | 'logo' | 'sport' | 'country', string>>

export type Scores24TeamFields = LeagueStatisticsTeamFields

/** One team in one table. The place and the totals are numbers in text form. */
export type LeagueStandingFields = Sparse<{
  leagueTableId: string
  leagueTableName: string
  leagueTableRound: string
  leagueTableType: string
  seasonName: string
  seasonYear: string
  drawTotal: string
  winTotal: string
  lossTotal: string
  matchesTotal: string
  pointsTotal: string
  /** Scored and conceded, like "31:12". */
  goalsTotal: string
  promotionId: string
  promotionName: string
  sortPositionTotal: string
  team: LeagueStatisticsTeamFields
}>

export type Scores24ScorerFields = Sparse<{
  matchesPlayed: number
  ranking: number
  position: string
  positionFull: string
  positionShort: string
  name: string
  /** Goals or assists. */
  value: number
  player: MatchStatisticsPlayerFields & Sparse<{ logo: string }>
  /**
   * Without the team's id, a scorer can't be joined to a table row by id; only name, logo, sport
   * and country are left.
   */
  team: Omit<LeagueStatisticsTeamFields, 'id'>
}>

export type LeaguePlayoffBlock = Sparse<{
  blockId: string
  blockName: string
  order: number
  matchesInRound: number
  result: string
  matches: MatchStatisticsMatchFields[]
  participants: Sparse<{ winner: boolean; team: Scores24TeamFields }>[]
}>

export type LeaguePlayoffRound = Sparse<{ order: number; description: string; blocks: LeaguePlayoffBlock[] }>

export type GetBetlineLeagueStatusResult = Sparse<{ enabledEntities: string[] }>

export type GetLeagueDataResult = Sparse<{
  /**
   * Either type can arrive, so a strict comparison with the numeric `leagueId` of the input fails
   * for "17" against 17; convert both first.
   */
  id: number | string
  family: string
  country: Sparse<Record<'logo' | 'name' | 'iso', string>>
  currentSeasonStart: number
  currentSeasonEnd: number
  currentSeasonYear: string
  logoUrl: string
  background: Sparse<{ src: TovuImageFields }>
}>

export type GetLeagueBackgroundResult = Sparse<{ img: TovuImageFields }>

export type GetLeagueStandingsResult = Sparse<{ standings: LeagueStandingFields[] }>

export type GetLeaguePlayoffResult = Sparse<{
  id: string
  name: string
  currentCupRound: number
  rounds: LeaguePlayoffRound[]
}>

export type GetLeagueTopPlayersResult = Sparse<Record<'assists' | 'scorers', Scores24ScorerFields[]>>

/**
 * Any key may be missing: a lookup such as `overallGoals['3']` gives `number | undefined` and
 * needs a fallback before arithmetic.
 */
export type Figures = Partial<Record<string, number>>

export type GetLeagueStatisticsResult = Sparse<{
  average: Figures
  sum: Figures
  /** Matches by their number of goals. */
  overallGoals: Figures
  /** Matches by their final score. */
  overallResults: Figures
}>
