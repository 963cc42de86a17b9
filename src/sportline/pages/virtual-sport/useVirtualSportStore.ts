/*
 * Builds the virtual sports from the site configuration and works out which one is shown. The
 * filter set from outside is merely a wish: the selected option is derived from it and the
 * available sports, and the selected filter is read back from that option. The bet functions are
 * merged in, so the page and the frame share one set of mappings.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useVirtualSportBets } from './useVirtualSportBets'
import {
  buildVirtualSportOptions,
  findSelectedVirtualSportFilterOption,
  type VirtualSportFilter,
} from './virtualSportOptions'

/** The virtual sports on offer, the one that is shown, and its bets. */
export const useVirtualSportStore = defineStore('sportline-virtual-sport', () => {
  const { $t } = useI18n()
  const root = useRootStore()
  const siteConfig = useSiteConfigStore()
  const block = computed(() => siteConfig.sportsbookBlock?.virtualSport)

  // Undefined until a filter is set, and again when the address names no sport.
  const listFilter = shallowRef<VirtualSportFilter>()
  const sports = computed(() => buildVirtualSportOptions(block.value?.items ?? [], $t))
  // Tries the filter's match, then the option marked as default, then the first one. With options
  // A and B, where B is the default, an unmatched filter gives B; with no options the result is
  // undefined.
  const selectedOption = computed(
    () =>
      findSelectedVirtualSportFilterOption(sports.value, listFilter.value) ??
      sports.value.find(({ selectedByDefault }) => selectedByDefault) ??
      sports.value[0],
  )

  return {
    ...useVirtualSportBets(),
    isVirtualSportAvailable: computed(() => !!block.value?.enabled),
    filterOptions: computed(() => ({ sports: sports.value })),
    selectedOption,
    selectedFilter: computed((): VirtualSportFilter => ({ ...selectedOption.value?.navigationParameters })),
    widgetConfig: computed(() => ({ providerUrl: block.value?.providerUrl ?? '', stylable: root.isDevIP })),
    // Replaces the whole filter object; changing a field inside it would not update the selection.
    setListFilter: (filter?: VirtualSportFilter) => void (listFilter.value = filter),
  }
})
