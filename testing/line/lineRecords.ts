/*
 * Builds model records with fixed defaults for event 1, so that a test states just the fields it
 * cares about. The caller's fields are spread last and win over the defaults, while values that
 * depend on each other are worked out beforehand from the same fields.
 */
import { type Market, type MarketType, MarketTypeSign, type Runner } from '@/sportline/data/model/market'
import type { MatchProgress } from '@/sportline/data/model/matchProgress'
import { SportlineStatus } from '@/sportline/data/model/sportlineEnums'

// Model records for tests of what draws them. Event 1 has market 10 with runners 101 to 103.

export function sampleRunner(id = 101, fields?: Partial<Runner>): Runner {
  // Read before the record is built so that `value` agrees with an overridden price: 1.5 gives
  // "1.50".
  const price = fields?.price ?? 2
  const ids = { eventId: '1', marketId: '10', id: String(id) }
  return {
    ...ids,
    name: `Runner ${id}`,
    price,
    value: price.toFixed(2),
    status: SportlineStatus.Open,
    column: 0,
    row: 0,
    tags: [],
    ...fields,
  }
}

export function sampleMarketType(id = 1, columns = 3): MarketType {
  return { id: String(id), name: `Type ${id}`, columns, sign: MarketTypeSign.Default }
}

export function sampleMarket(id = 10, fields?: Partial<Market>): Market {
  const type = fields?.type ?? sampleMarketType()
  // The type's columns decide how many runners there are. Overriding `columns` alone leaves the
  // runners as they were, so pass a `type` to change both.
  const runners = Array.from({ length: type.columns }, (_, column) => sampleRunner(id * 10 + column + 1, { column }))
  const flags = { isPrimary: false, isMain: true, hasZeroMargin: false, status: SportlineStatus.Open }
  return {
    eventId: '1',
    id: String(id),
    name: `Market ${id}`,
    type,
    marketTypeId: type.id,
    columns: type.columns,
    runners,
    ...flags,
    ...fields,
  }
}

export function sampleMatchProgress(fields?: Partial<MatchProgress>): MatchProgress {
  return {
    stage: '1st half',
    totalScore: { host: '2', guest: '1' },
    totalScoreDetails: { host: [], guest: [] },
    innings: { host: false, guest: false },
    timeDirection: 'None',
    ...fields,
  }
}
