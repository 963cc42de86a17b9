import { defineQuery } from '@/api/documents/defineOperation'
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type {
  GetBetlineMatchEventStatisticsResult,
  GetBetlineMatchStatisticsResult,
} from '@/api/types/bet-line/matchStatistics'
import {
  matchStatisticsMatchFields,
  matchStatisticsPlayerFields,
  matchStatisticsTeamFields,
} from '@/api/fragments/statistics'

/** The head-to-head record and the recent matches of an event's teams. */
export const getBetlineMatchEventStatistics = defineQuery<EventIdInput, GetBetlineMatchEventStatisticsResult>({
  name: 'getBetlineMatchEventStatistics',
  path: 'betLine.getMatchStatisticsEvent',
  input: 'MatchStatisticsEventRequest!',
  select: `
    id matchDate family
    teams { ...MatchStatisticsTeamFields }
    joinMatches { ...MatchStatisticsMatchFields }
    homeMatches { ...MatchStatisticsMatchFields }
    awayMatches { ...MatchStatisticsMatchFields }
    scores24Head2Head { firstMatchYear draws total goals wins }
  `,
  fragments: [matchStatisticsTeamFields, matchStatisticsMatchFields],
})

/** The goals, cards, substitutions and figures of one match. */
export const getBetlineMatchStatistics = defineQuery<EventIdInput, GetBetlineMatchStatisticsResult>({
  name: 'getBetlineMatchStatistics',
  path: 'betLine.getMatchStatistics',
  input: 'MatchStatisticsRequest!',
  select: `
    id matchDate family resultScore
    teams { ...MatchStatisticsTeamFields }
    cards { team time color playerDto { ...MatchStatisticsPlayerFields } }
    goals { type awayTeamScore homeTeamScore time team assists disabled playerDto { ...MatchStatisticsPlayerFields } }
    scores { type value }
    substitutions {
      team time
      incoming { ...MatchStatisticsPlayerFields }
      outgoing { ...MatchStatisticsPlayerFields }
    }
    periods {
      type
      groups {
        type
        items {
          type name firstTeamPercent firstTeamValue firstTeamTotal secondTeamPercent secondTeamTotal secondTeamValue
        }
      }
    }
  `,
  fragments: [matchStatisticsTeamFields, matchStatisticsPlayerFields],
})
