/*
 * Tells as a computed flag whether the sports list filter held in the store differs from the
 * default one, following the store as it changes.
 */
import { computed } from 'vue'
import { defaultListFilter } from '@/sportline/data/date-filter/filterValues'
import { isSportEventsSportsDateTimeFilterChanged } from './store/sportsListRules'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'

export function useIsSomeFilterSelected() {
  const store = useSportlineSportsStore()
  return computed(() => isSportEventsSportsDateTimeFilterChanged(store.sportsListFilter, defaultListFilter))
}
