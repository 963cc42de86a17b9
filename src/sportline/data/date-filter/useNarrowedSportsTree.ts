import { computed, type Ref, ref, shallowRef } from 'vue'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { SportsListAdapter } from '@/sportline/data/factories/SportsListAdapter'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { GetSportsResponse } from '@/sportline/data/wire/envelopes'
import { getFilterKey } from './filterValues'

/** The sports tree that the server has narrowed to a date filter, and how it stands to the filter chosen now. */
export function useNarrowedSportsTree(filter: Readonly<Ref<SportDateTimeFilter>>) {
  const parseSettings = useParseSportlineSettingsRef()
  const filterKey = computed(() => getFilterKey(filter.value))

  const tree = shallowRef<GetSportsResponse | null>(null)
  const loadedKey = ref<string>()
  /** The record itself: choosing the same filter again is another try. */
  const failedFilter = shallowRef<SportDateTimeFilter>()

  const isOfFilter = computed(() => loadedKey.value === filterKey.value)
  const hasFailed = computed(() => !isOfFilter.value && failedFilter.value === filter.value)

  /** The answer for a filter that is no longer the chosen one is dropped. */
  async function load(request: () => Promise<GetSportsResponse>): Promise<void> {
    const [wantedFilter, wantedKey] = [filter.value, filterKey.value]
    try {
      const answer = await request()
      if (wantedKey !== filterKey.value) return
      tree.value = reuseUnchanged(tree.value, answer)
      loadedKey.value = wantedKey
    } catch (error) {
      // That of an earlier filter must not clear the failure of this one.
      if (wantedFilter === filter.value) failedFilter.value = wantedFilter
      throw error
    }
  }

  return {
    /** Of the filter before while the tree is awaited, and empty once it has failed. */
    sports: computed(() => {
      if (hasFailed.value) return []
      return tree.value && new SportsListAdapter(tree.value, parseSettings.value).getSports()
    }),
    isAwaited: computed(() => !isOfFilter.value && !hasFailed.value),
    hasFailed,
    load,
  }
}
