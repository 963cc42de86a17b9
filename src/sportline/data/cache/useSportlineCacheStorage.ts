/*
 * Splits each answer into five tables, for sports, regions, leagues, events and markets, and
 * rewrites just the entries that changed. The answer is first built into league runs; each run
 * then writes its parents, and their keys go into the entries of its events, so that a reader can
 * climb from an event to its sport. An entry is touched before it is compared, which renews its
 * age even if its content stays. Expired and invalidated entries go when `clearInvalidCache` is
 * called.
 */
import { defineStore } from 'pinia'
import { normalizeEventsChangesResponseToDefaultResponse } from '@/sportline/data/answers/listForm'
import { type LeagueRun, LeagueRunsFactory } from '@/sportline/data/factories/LeagueRunsFactory'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import {
  type CacheId,
  type EventParentKeys,
  getLeagueElementCacheStorageKey,
  getRegionElementCacheStorageKey,
  getSportElementCacheStorageKey,
  getSportEventElementCacheStorageKey,
  getSportEventMarketsCacheStorageKey,
  type LeagueCacheEntry,
  type MarketsCacheEntry,
  type RegionCacheEntry,
  type SportCacheEntry,
  type SportEventCacheEntry,
} from './cacheEntries'
import { CacheTable } from './CacheTable'
import {
  isLeagueChanged,
  isRegionChanged,
  isSportChanged,
  isSportEventInfoChanged,
  isSportEventMarketsChanged,
} from './changeTests'

/**
 * The last known record of everything that any answer of the line has brought, by id, so that a screen has something to
 * show before its own request returns. Stores write to it through `useBroadcastSelected`.
 */
export const useSportlineCacheStorage = defineStore('sportline-cache-storage', () => {
  // Held as a ref and read at each write, so changed settings apply from the next answer on.
  const parseSettings = useParseSportlineSettingsRef()

  const sports = new CacheTable<SportCacheEntry>(getSportElementCacheStorageKey)
  const regions = new CacheTable<RegionCacheEntry>(getRegionElementCacheStorageKey)
  const leagues = new CacheTable<LeagueCacheEntry>(getLeagueElementCacheStorageKey)
  const events = new CacheTable<SportEventCacheEntry>(getSportEventElementCacheStorageKey)
  const eventMarkets = new CacheTable<MarketsCacheEntry>(getSportEventMarketsCacheStorageKey)

  // Runs before the events of the run, whose entries need these keys. They derive from the ids
  // alone, so they are returned whether or not anything was written.
  function writeParents({ sport, region, league }: LeagueRun, updated: number): EventParentKeys {
    const sportKey = getSportElementCacheStorageKey(sport.id)
    const regionKey = getRegionElementCacheStorageKey(region.id)
    const leagueKey = getLeagueElementCacheStorageKey(league.id)

    // `touch` gives back the stored entry, or nothing for a new id. The change test takes nothing
    // as a change, so a first mention is written too.
    if (isSportChanged(sports.touch(sport.id, updated)?.sport, sport)) {
      // The key joins id and time of writing: sport 1 written at 5000 gets `1_5000`, and a rewrite
      // at 6000 gives `1_6000`.
      sports.write(sport.id, { key: `${sport.id}_${updated}`, sport, updated })
    }
    if (isRegionChanged(regions.touch(region.id, updated)?.region, region)) {
      regions.write(region.id, { sportKey, key: `1_${region.id}_${updated}`, region, updated })
    }
    if (isLeagueChanged(leagues.touch(league.id, updated)?.league, league)) {
      leagues.write(league.id, { sportKey, regionKey, key: `1_${league.id}_${updated}`, league, updated })
    }
    return { sportKey, regionKey, leagueKey }
  }

  function writeEvent(event: SportEvent, parents: EventParentKeys, updated: number): void {
    // Both tables are touched before the early return. Otherwise an event that keeps coming
    // unchanged would expire while the line still sends it.
    const isInfoNew = isSportEventInfoChanged(events.touch(event.id, updated)?.sportEvent, event)
    const isMarketsNew = isSportEventMarketsChanged(eventMarkets.touch(event.id, updated)?.markets, event)
    if (!isInfoNew && !isMarketsNew) return

    // The markets are taken out of the event entry. Left in, they would go stale there as soon as
    // an answer changed the markets alone.
    const { markets, marketGroups, moreCount, ...sportEvent } = event
    const entry = { ...parents, key: `${event.id}_${updated}`, updated }
    if (isInfoNew) events.write(event.id, { ...entry, sportEvent })
    if (isMarketsNew) {
      const sportEventKey = getSportEventElementCacheStorageKey(event.id)
      eventMarkets.write(event.id, { ...entry, sportEventKey, markets: { markets, marketGroups, moreCount } })
    }
  }

  /** Throws, with nothing written, when the answer cannot be built. */
  function updateDataInStorageByResponse({ response }: { response?: AnySportEventsResponse | null }): void {
    const list = normalizeEventsChangesResponseToDefaultResponse(response)
    // One timestamp for the whole answer, so that all it mentions ages together.
    const now = Date.now()
    // The runs must be complete before the first write. Built one by one, an answer that fails at
    // its second league would leave the first one written.
    for (const run of new LeagueRunsFactory(list, parseSettings.value).build()) {
      const parents = writeParents(run, now)
      for (const event of run.events) writeEvent(event, parents, now)
    }
  }

  function clearInvalidCache(): void {
    // The tables are swept independently. A reader bears the loss of markets, but an event whose
    // league, region or sport has gone reads as null.
    for (const table of [sports, regions, leagues, events, eventMarkets]) table.sweep()
  }

  return {
    updateDataInStorageByResponse,
    clearInvalidCache,
    invalidateEventCache: (id: CacheId) => events.invalidate(id),
    invalidateMarketCache: (eventId: CacheId) => eventMarkets.invalidate(eventId),

    // These hand out holders, not values. A holder can be taken before its entry exists: its
    // `.value` is null until then and shows the entry once it is written.
    getSportCache: (id: CacheId) => sports.holder(id),
    getRegionCache: (id: CacheId) => regions.holder(id),
    getLeagueCache: (id: CacheId) => leagues.holder(id),
    getSportEventCache: (id: CacheId) => events.holder(id),
    getMarketCache: (eventId: CacheId) => eventMarkets.holder(eventId),

    getSportCacheByKey: (key: string) => sports.holderByKey(key),
    getRegionCacheByKey: (key: string) => regions.holderByKey(key),
    getLeagueCacheByKey: (key: string) => leagues.holderByKey(key),
    getSportEventCacheByKey: (key: string) => events.holderByKey(key),
    getMarketCacheByKey: (key: string) => eventMarkets.holderByKey(key),
  }
})
