/*
 * Describes the cached entries and spells their storage keys. An event is split into two entries,
 * one for its info and one for its markets, and both carry the keys of the sport, region and
 * league above them.
 */
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

export type SportEventMarkets = Pick<SportEvent, 'markets' | 'marketGroups' | 'moreCount'>
/**
 * Whatever is added to `SportEventMarkets` leaves this type by itself, so no field is in both
 * halves.
 */
export type SportEventInfo = Omit<SportEvent, keyof SportEventMarkets>

interface CacheEntry {
  /** New with every rewrite, so never the key of a row. */
  key: string
  /** When the entry was written. */
  updated: number
}

// An entry names its parents by their storage keys.

export interface SportCacheEntry extends CacheEntry {
  sport: Sport
}

export interface RegionCacheEntry extends CacheEntry {
  sportKey: string
  region: Region
}

export interface LeagueCacheEntry extends CacheEntry {
  sportKey: string
  regionKey: string
  league: League
}

export interface EventParentKeys {
  sportKey: string
  regionKey: string
  leagueKey: string
}

export interface SportEventCacheEntry extends CacheEntry, EventParentKeys {
  sportEvent: SportEventInfo
}

export interface MarketsCacheEntry extends CacheEntry, EventParentKeys {
  sportEventKey: string
  markets: SportEventMarkets
}

export type CacheId = string | number

/**
 * The number 7 and the text '7' both give `sport_7`. The id must stay last: `CacheTable` gets it
 * back by cutting off what comes before it.
 */
export const getSportElementCacheStorageKey = (id: CacheId) => `sport_${id}`
export const getRegionElementCacheStorageKey = (id: CacheId) => `region_${id}`
export const getLeagueElementCacheStorageKey = (id: CacheId) => `league_${id}`
export const getSportEventElementCacheStorageKey = (id: CacheId) => `sportevent_${id}`
export const getSportEventMarketsCacheStorageKey = (id: CacheId) => `sporteventmarkets_${id}`
