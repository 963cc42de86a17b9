/*
 * Remembers which entry of the sports list is on screen around a fade. Two refs take turns: the
 * transition's id while it reports one, and the store's selected family once it reports null. Both
 * are null until the first report.
 */
import { ref, toRef, useTemplateRef } from 'vue'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import type { FilterTransitionRef } from '@/sportline/pages/filters/useFilterTransition'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'

/** Keeps the old entry on the screen while it fades out. The page marks its transition `ref="listTransition"`. */
export function useSportsListFilterTransition() {
  const store = useSportlineSportsStore()
  const settings = useSportlineSettingsStore()
  const activeTransitionId = ref<string | null>(null)
  const lastShownSportFamily = ref<string | null>(null)

  function onChangeTransitionId(id: string | null): void {
    activeTransitionId.value = id
    // Read when the fade ends, so it is the family selected by then. An id of 7 gives 7 and null;
    // a later null gives null and, say, tennis.
    lastShownSportFamily.value = id ? null : (store.actualListFilter.sportFamily ?? null)
  }

  return {
    listTransitionRef: useTemplateRef<FilterTransitionRef>('listTransition'),
    activeTransitionId,
    lastShownSportFamily,
    isFilterTransitionFadeEffectEnabled: toRef(() => settings.isFilterTransitionFadeEffectEnabled),
    filterTransitionDuration: toRef(() => settings.filterTransitionDuration),
    onChangeTransitionId,
  }
}
