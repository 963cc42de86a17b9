import { defineQuery } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import {
  leagueStandingFields,
  matchStatisticsMatchFields,
  scores24ScorerFields,
  scores24TeamFields,
} from '@/api/fragments/statistics'

/** Which kinds of statistics a league has. */
export const getBetlineLeagueStatus = defineQuery<unknown, unknown>({
  name: 'getBetlineLeagueStatus',
  path: 'betLine.getLeagueStatus',
  input: 'LeagueIdRequest!',
  select: 'enabledEntities',
})

/** A league's country, season, logo and background. */
export const getLeagueData = defineQuery<unknown, unknown>({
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
export const getLeagueBackground = defineQuery<unknown, unknown>({
  name: 'getLeagueBackground',
  path: 'betLine.getLeagueBackground',
  input: 'LeagueIdRequest!',
  select: 'img { ...TovuImageFields }',
  fragments: [tovuImageFields],
})

/** The table of the league that an event belongs to. */
export const getBetlineLeagueStandings = defineQuery<unknown, unknown>({
  name: 'getBetlineLeagueStandings',
  path: 'betLine.getLeagueStandings',
  input: 'LeagueStandingsRequest!',
  select: 'standings { ...LeagueStandingFields }',
  fragments: [leagueStandingFields],
})

/** The table of a league. */
export const getLeagueStandingsByLeagueId = defineQuery<unknown, unknown>({
  name: 'getLeagueStandingsByLeagueId',
  path: 'betLine.getLeagueStandingsByLeagueId',
  input: 'LeagueIdRequest!',
  select: 'standings { ...LeagueStandingFields }',
  fragments: [leagueStandingFields],
})

/** The play-off tree of a league. */
export const getLeaguePlayoffByLeagueId = defineQuery<unknown, unknown>({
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
export const getBetlineLeagueTopPlayers = defineQuery<unknown, unknown>({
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
export const getLeagueStatisticsByLeagueId = defineQuery<unknown, unknown>({
  name: 'getLeagueStatisticsByLeagueId',
  path: 'betLine.getLeagueStatisticsByLeagueId',
  input: 'LeagueIdRequest!',
  select: 'average sum overallGoals overallResults',
})
