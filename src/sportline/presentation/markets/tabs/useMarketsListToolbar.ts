/*
 * Passes the toolbar's clicks on as events and lets the parent slide the tabs to the active one.
 * It holds no selection of its own, and sliding does nothing while the tabs are not mounted.
 */
import { type EmitFn, type MaybeRefOrGetter, type Ref, toValue } from 'vue'

export type MarketsListToolbarEvents = {
  'market-tab-click': [id: string]
  'change-statistic-selected': [isSelected: boolean]
  'change-statistic-widget-selected': [isSelected: boolean]
}

interface ToolbarSources {
  tabs: Readonly<Ref<{ slideToActive(): unknown } | null>>
  isStatisticSelected?: MaybeRefOrGetter<boolean>
  isStatisticWidgetSelected?: MaybeRefOrGetter<boolean>
}

export function useMarketsListToolbar(
  { tabs, isStatisticSelected, isStatisticWidgetSelected }: ToolbarSources,
  emit: EmitFn<MarketsListToolbarEvents>,
) {
  return {
    slideToActiveTab: () => void tabs.value?.slideToActive(),
    onMarketTabClick: (id: string) => emit('market-tab-click', id),
    // Called without a flag, it asks for the opposite of the current state, read at the time of
    // the call. With no source given, that is true.
    onChangeStatisticSelected: (flag = !toValue(isStatisticSelected)) => emit('change-statistic-selected', flag),
    onChangeStatisticWidgetSelected: (flag = !toValue(isStatisticWidgetSelected)) =>
      emit('change-statistic-widget-selected', flag),
  }
}
