import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEventInfo, SportEventMarkets } from './cacheEntries'

// The same record comes with more or fewer fields from one resource to the next, so only those that all of them send are
// compared. Any other field reaches the cache together with a change of one of these.

/* @__NO_SIDE_EFFECTS__ */
function bindIsChanged<Item>(fields: readonly (keyof Item)[]) {
  return (previous?: Item | null, next?: Item | null): boolean =>
    !previous || !next || fields.some((field) => previous[field] !== next[field])
}

export function isSportChanged(previous?: Sport | null, next?: Sport | null): boolean {
  return (
    !previous ||
    !next ||
    previous.id !== next.id ||
    previous.name !== next.name ||
    previous.segment.id !== next.segment.id ||
    previous.representation.family !== next.representation.family ||
    previous.navigationParameters.urlName !== next.navigationParameters.urlName
  )
}

export const isRegionChanged = bindIsChanged<Region>(['id', 'name', 'regionFamily'])

export const isLeagueChanged = bindIsChanged<League>(['id', 'key', 'name', 'top', 'topOrder', 'weight'])

export const isSportEventInfoChanged = bindIsChanged<SportEventInfo>([
  'id',
  'type',
  'name',
  'status',
  'kickoff',
  'lastUpdated',
  'matchPhase',
  'hasZeroMargin',
])

/** By identity: true for any event that was built anew. */
export const isSportEventMarketsChanged = bindIsChanged<SportEventMarkets>(['markets', 'marketGroups', 'moreCount'])
