import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'

function refuse(): never {
  throw new OperationError('UNKNOWN_EVENT_ID', 'There are no statistics for this event')
}

export const statistics = defineSubject({
  name: 'statistics',
  siteConfig: { sportLine: { sportEventStatisticsEnabled: true } },
  operations: {
    getBetlineMatchEventStatistics: refuse,
    getBetlineMatchStatistics: refuse,
    getBetlineLeagueStandings: refuse,
  },
})
