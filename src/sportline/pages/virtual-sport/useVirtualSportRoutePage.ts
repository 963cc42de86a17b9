/*
 * Connects the virtual sports page to its store and the router. A choice is pushed as a route and
 * not written to the store here; the page's prefetch does that from the address. The one piece of
 * state kept here says whether the frame has loaded, and it is reset when the sport changes.
 */
import { computed, ref, toRef } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useVirtualSportStore } from './useVirtualSportStore'
import { framedVirtualSportIdBySport, isVirtualSportTournament, type VirtualSportFilter } from './virtualSportOptions'

export function useVirtualSportRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useVirtualSportStore()
  const internalWidgetLoaded = ref(false)

  // The label is added just for sports whose framed id is a tournament; all others get the general
  // title.
  const title = computed(() => {
    const { sport = '', displayConfig } = store.selectedOption ?? {}
    const label = isVirtualSportTournament(framedVirtualSportIdBySport[sport]) && displayConfig?.label
    return label ? `${$t('JSP_VIRTUAL_SPORTS_TTL')} - ${label}` : $t('JSP_VIRTUAL_SPORTS_TTL')
  })

  function onChangeSelectedSportFilter({ urlName }: VirtualSportFilter): void {
    const sport = urlName?.toLowerCase()
    // Compared in lower case, so choosing the sport already shown keeps the loaded flag.
    if (sport !== store.selectedFilter.urlName?.toLowerCase()) internalWidgetLoaded.value = false
    // Without a name the sport parameter is undefined, and the route opens with no sport named.
    void router.push302({ name: RouteName.SPORTLINE_VIRTUAL_SPORT, params: { sport } })
  }

  return {
    title,
    internalWidgetLoaded,
    widgetConfig: toRef(() => store.widgetConfig),
    selectedFilter: toRef(() => store.selectedFilter),
    filterOptions: toRef(() => store.filterOptions),
    selectedOption: toRef(() => store.selectedOption),
    selectedBetsMappings: toRef(() => store.selectedBetsMappings),
    onChangeSelectedSportFilter,
    onWidgetLoaded: (isLoaded: boolean) => void (internalWidgetLoaded.value = isLoaded),
  }
}
