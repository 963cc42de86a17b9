/*
 * Joins cached records into what a screen needs: a league or an event together with its region and
 * sport. Each reader resolves its id, takes the entry from the storage and follows the parent keys
 * kept in that entry, so a link missing anywhere gives null, not a partial fragment. Everything is
 * read through the holders' `.value`, so a computed around a reader follows later writes and
 * removals.
 */
import { type MaybeRefOrGetter, toValue } from 'vue'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import type { CacheId, LeagueCacheEntry, SportEventMarkets } from './cacheEntries'
import { useSportlineCacheStorage } from './useSportlineCacheStorage'

export type IdSource = MaybeRefOrGetter<CacheId | null | undefined>

export interface LeagueTreeFragment {
  league: League
  region: Region
  sport: Sport
}

export interface SportlineEventTreeFragment extends LeagueTreeFragment {
  sportlineEvent: SportEvent
}

/**
 * Gives an event without cached markets the three fields as empties, so screens need no check for
 * undefined.
 */
const noMarkets: SportEventMarkets = { markets: [], marketGroups: [], moreCount: {} }

function withParents(
  league: League | undefined,
  { regionKey, sportKey }: Pick<LeagueCacheEntry, 'regionKey' | 'sportKey'>,
): LeagueTreeFragment | null {
  const cache = useSportlineCacheStorage()
  const region = cache.getRegionCacheByKey(regionKey).value?.region
  const sport = cache.getSportCacheByKey(sportKey).value?.sport
  return league && region && sport ? { league, region, sport } : null
}

/** Null unless the league, its region and its sport are all cached. */
export function getLeagueTreeFragmentFromCache(leagueId: IdSource): LeagueTreeFragment | null {
  const id = toValue(leagueId)
  // An id of 0 counts as no id.
  const entry = id ? useSportlineCacheStorage().getLeagueCache(id).value : null
  return entry && withParents(entry.league, entry)
}

/** Null unless the event and all its parents are cached. Its markets are those of the last answer that held it. */
export function getSportlineEventTreeFragmentFromCache(eventId: IdSource): SportlineEventTreeFragment | null {
  const id = toValue(eventId)
  const cache = useSportlineCacheStorage()
  const entry = id ? cache.getSportEventCache(id).value : null
  if (!entry) return null

  const parents = withParents(cache.getLeagueCacheByKey(entry.leagueKey).value?.league, entry)
  const markets = cache.getMarketCache(entry.sportEvent.id).value?.markets ?? noMarkets
  // Missing parents outweigh a cached event. The spread makes a new object on each call, so a
  // caller that compares by identity has to hold the result in a computed.
  return parents && { sportlineEvent: { ...entry.sportEvent, ...markets }, ...parents }
}
