/*
 * Supplies the content of one sport's tab from the shared sports store, looked up by id. The
 * derived values follow the store and the id, and the actions are passed on to the store.
 */
import { computed, type MaybeRefOrGetter, toRef, toValue } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { SportSegmentId } from '@/sportline/data/model/catalog'
import { extractTopLeagues, sortTopLeagueElementsASC } from '@/sportline/data/model/topLeagues'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'

export function useSportsSportTab({ sportId }: { sportId: MaybeRefOrGetter<string> }) {
  const store = useSportlineSportsStore()
  // Undefined while no list is held or the sport is not in it; the flags below that depend on it
  // are then false.
  const sportElement = computed(() => store.actualSportsList?.find(({ sport }) => sport.id === toValue(sportId)))

  return {
    sportElement,
    topLeagues: computed(() => extractTopLeagues(sportElement.value).sort(sortTopLeagueElementsASC)),
    isCyberSportPage: computed(() => sportElement.value?.sport.segment.id === SportSegmentId.CyberSport),
    hasElementsForCurrentFilter: computed(() => !!sportElement.value?.regions.length),
    hasFailed: toRef(() => store.hasFilterFailed),
    // Repeats the filter the store already holds, so the date choice survives a retry.
    retry: () => store.reloadListForFilter(store.sportsListFilter),
    currentDateTimeFilter: toRef(() => store.sportsListFilter),
    setOpenRegionState: store.setOpenRegionState,
    // While prerendering, a region counts as open whatever the store holds.
    isRegionOpen: (regionId: string) => isPrerendering() || store.isRegionOpen(regionId),
  }
}
