/*
 * Drives the drop-down that picks a block's market column. Options and title come from the
 * injected columns, and a choice is reported and then written back through the injected select
 * method, from which the selected id follows. The component has to bind popperRef to its pop-over
 * and call onDropdownShow on opening, or a scroll or resize will not close the list.
 */
import { computed, shallowRef, toValue } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { sendMarketSortingApplied } from '@/sportline/presentation/analytics/filterResultEvents'
import { getGTMEventScheduleByDateTimeFilter } from '@/sportline/presentation/analytics/filterLabels'
import { useInjectSportlineMarketSortingAnalyticsData } from '@/sportline/presentation/analytics/pageHooks'
import {
  useInjectSelectColumnMethod,
  useInjectSelectedColumn,
} from '@/sportline/presentation/market-columns/selectedColumn'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { type DropdownRef, useCloseDropdownOnDeactivate } from './useCloseDropdownOnDeactivate'

export function useMarketsDropDown({
  basisKey,
  sportTitle,
}: {
  basisKey: OptionalSource<string>
  sportTitle: OptionalSource<string>
}) {
  const popperRef = shallowRef<DropdownRef['value']>()
  const { onDropdownShow, closeDropdown } = useCloseDropdownOnDeactivate(popperRef)
  const { columns, selectedColumnId: chosenId } = useInjectSelectedColumn({ basisKey })
  const { selectColumn } = useInjectSelectColumnMethod({ basisKey })
  const page = useInjectSportlineMarketSortingAnalyticsData()

  // Until something is chosen the first column counts as selected; with no columns at all the id
  // is null, no option is active and the title is empty.
  const selectedColumnId = computed(() => chosenId.value ?? columns.value[0]?.id ?? null)
  const dropdownOptions = computed(() => columns.value.map(({ id, name }) => ({ label: name, value: id })))
  const activeOption = computed(() => dropdownOptions.value.find(({ value }) => value === selectedColumnId.value))

  function report(columnId: string) {
    // Pushed for each choice, even when the fuller report below is left out for want of a name.
    useAnalyticsService().push(YandexEvent.CLICK_MAP, { clickCounter: 'lineViewDisplay' })
    const tournamentMarket = columns.value.find(({ id }) => id === columnId)?.name
    const tournamentSportline = toValue(sportTitle)
    // An unknown column id or an empty sport title ends the report here. The caller selects the
    // column all the same.
    if (!tournamentMarket || !tournamentSportline) return
    const scheduled = getGTMEventScheduleByDateTimeFilter(toValue(page?.dateTimeFilter))
    sendMarketSortingApplied({ tournamentMarket, tournamentSportline, scheduled })
  }

  // Choosing does not close the list by itself; closeDropdown is returned for the component to
  // call.
  function onActiveMarketTypeChange(columnId: string) {
    report(columnId)
    selectColumn(columnId)
  }

  return {
    popperRef,
    selectedColumnId,
    dropdownOptions,
    activeOption,
    title: computed(() => activeOption.value?.label ?? ''),
    onDropdownShow,
    closeDropdown,
    onActiveMarketTypeChange,
  }
}
