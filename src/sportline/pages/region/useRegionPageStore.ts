/*
 * Keeps the loaded region, its sport and its events for the region page. The shared catalogue
 * state does the loading and polling once setConfigForRegionLoading gives it a config, and exposes
 * the raw record and the events list. Two computed values refine these: one parses the record into
 * region and sport, the other applies the date filter and splits matches from outrights.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { getDateTimeRangeForFilter } from '@/sportline/data/date-filter/dateTimeRanges'
import { extractBuildSportOptions } from '@/sportline/data/factories/extractBuildSportOptions'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useRegionFieldRef, useSportFieldRef } from '@/sportline/data/model/accessors/elementAccessors'
import { parseRegionResponse, parseSportResponse } from '@/sportline/data/parsing/parseCatalog'
import { useRegionEventsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { separateOutrights } from '@/sportline/pages/catalog-page/separateOutrights'
import { useCatalogPageState } from '@/sportline/pages/catalog-page/useCatalogPageState'
import { filterSportEventsListByFilter } from '@/sportline/pages/sports/store/sportsListRules'

/** One region of a sport with its events, narrowed by the date filter that was carried to it. */
export const useRegionPageStore = defineStore('sportline-region-page-store', () => {
  const api = useSportlineApiService()
  const parseSettings = useParseSportlineSettingsRef()

  const { id, record, eventsList, setConfig, page } = useCatalogPageState({
    consumerKey: CustomerBasedIdsBackgroundUpdateKey.REGION,
    period: useRegionEventsSportlineUpdateTimeout().timeout,
    loadRecord: api.loadRegion,
    // The shared state calls the key id, while the region events request expects regionId; the
    // remaining input passes through unchanged.
    loadEvents: ({ id: regionId, ...input }) => api.loadRegionEvents({ regionId, ...input }),
  })

  // Null until a record is there. The sport comes nested in the region's record, so one answer
  // feeds both parsers. Reading the settings here means that a change in them parses the held
  // record again without a new request.
  const place = computed(() => {
    if (!record.value) return null
    const options = extractBuildSportOptions(parseSettings.value)
    const context = { regionResponse: record.value, sportResponse: record.value.sport, ...options }
    return { ...parseRegionResponse(context), ...parseSportResponse(record.value.sport, options) }
  })

  // The date range is applied before the split, so matches and outrights follow the same filter,
  // and both lists come from one pass over the events.
  const lists = computed(() => {
    const dateTimeRange = getDateTimeRangeForFilter(page.filter.value)
    return separateOutrights(filterSportEventsListByFilter(eventsList.value, { dateTimeRange }))
  })

  return {
    ...page,
    currentRegionLoadingConfigId: id,
    region: useRegionFieldRef(place),
    sport: useSportFieldRef(place),
    sportElementsList: computed(() => lists.value.matches),
    outrightEvents: computed(() => lists.value.outrights),
    setConfigForRegionLoading: setConfig,
    // An undefined filter stands for no date filter. The void keeps the assigned value from being
    // returned.
    resetFilter: () => void (page.filter.value = undefined),
    // A null config takes the region out of the state, so the next visit is not treated as a
    // return to the same region.
    clearRegion: () => setConfig(null),
  }
})
