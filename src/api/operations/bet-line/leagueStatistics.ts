import { defineQuery } from '@/api/documents/defineOperation'
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type {
  GetBetlineLeagueStatusResult,
  GetLeagueBackgroundResult,
  GetLeagueDataResult,
  GetLeaguePlayoffResult,
  GetLeagueStandingsResult,
  GetLeagueStatisticsResult,
  GetLeagueTopPlayersResult,
  LeagueIdInput,
} from '@/api/types/bet-line/leagueStatistics'
import { tovuImageFields } from '@/api/fragments/common'
import {
  leagueStandingFields,
  matchStatisticsMatchFields,
  scores24ScorerFields,
  scores24TeamFields,
} from '@/api/fragments/statistics'

/** Which kinds of statistics a league has. */
export const getBetlineLeagueStatus = defineQuery<LeagueIdInput, GetBetlineLeagueStatusResult>({
  name: 'getBetlineLeagueStatus',
  path: 'betLine.getLeagueStatus',
  input: 'LeagueIdRequest!',
  select: 'enabledEntities',
})

/** A league's country, season, logo and background. */
export const getLeagueData = defineQuery<LeagueIdInput, GetLeagueDataResult>({
  name: 'getLeagueData',
  path: 'betLine.getLeagueData',
  input: 'LeagueIdRequest!',
  select: `
    id family
    country { logo name iso }
    currentSeasonStart currentSeasonEnd currentSeasonYear logoUrl
    background { src { ...TovuImageFields } }
  `,
  fragments: [tovuImageFields],
})

/** A league's background picture. */
export const getLeagueBackground = defineQuery<LeagueIdInput, GetLeagueBackgroundResult>({
  name: 'getLeagueBackground',
  path: 'betLine.getLeagueBackground',
  input: 'LeagueIdRequest!',
  select: 'img { ...TovuImageFields }',
  fragments: [tovuImageFields],
})

/** The table of the league that an event belongs to. */
export const getBetlineLeagueStandings = defineQuery<EventIdInput, GetLeagueStandingsResult>({
  name: 'getBetlineLeagueStandings',
  path: 'betLine.getLeagueStandings',
  input: 'LeagueStandingsRequest!',
  select: 'standings { ...LeagueStandingFields }',
  fragments: [leagueStandingFields],
})

/** The table of a league. */
export const getLeagueStandingsByLeagueId = defineQuery<LeagueIdInput, GetLeagueStandingsResult>({
  name: 'getLeagueStandingsByLeagueId',
  path: 'betLine.getLeagueStandingsByLeagueId',
  input: 'LeagueIdRequest!',
  select: 'standings { ...LeagueStandingFields }',
  fragments: [leagueStandingFields],
})

/** The play-off tree of a league. */
export const getLeaguePlayoffByLeagueId = defineQuery<LeagueIdInput, GetLeaguePlayoffResult>({
  name: 'getLeaguePlayoffByLeagueId',
  path: 'betLine.getLeaguePlayoffByLeagueId',
  input: 'LeagueIdRequest!',
  select: `
    id name currentCupRound
    rounds {
      order description
      blocks {
        blockId blockName order matchesInRound result
        matches { ...MatchStatisticsMatchFields }
        participants { winner team { ...Scores24TeamFields } }
      }
    }
  `,
  fragments: [matchStatisticsMatchFields, scores24TeamFields],
})

/** A league's leaders in goals and assists. */
export const getBetlineLeagueTopPlayers = defineQuery<LeagueIdInput, GetLeagueTopPlayersResult>({
  name: 'getBetlineLeagueTopPlayers',
  path: 'betLine.getLeagueTopPlayersByLeagueId',
  input: 'LeagueIdRequest!',
  select: `
    assists { ...Scores24ScorerFields }
    scorers { ...Scores24ScorerFields }
  `,
  fragments: [scores24ScorerFields],
})

/** A league's totals and averages. */
export const getLeagueStatisticsByLeagueId = defineQuery<LeagueIdInput, GetLeagueStatisticsResult>({
  name: 'getLeagueStatisticsByLeagueId',
  path: 'betLine.getLeagueStatisticsByLeagueId',
  input: 'LeagueIdRequest!',
  select: 'average sum overallGoals overallResults',
})
