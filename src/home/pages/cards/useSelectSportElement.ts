import { computed, type MaybeRefOrGetter, ref, toValue } from 'vue'
import type { SportElement } from '@/sportline/data/model/elements'

/** The chosen sport stays chosen when the list is reordered. Without it, the first one is. */
export function useSelectSportElement(sportElements: MaybeRefOrGetter<readonly SportElement[]>) {
  const chosenId = ref<string>()
  const activeSportIndex = computed(() =>
    Math.max(
      0,
      toValue(sportElements).findIndex(({ sport }) => sport.id === chosenId.value),
    ),
  )

  function selectSportIndex(index = 0): void {
    chosenId.value = toValue(sportElements)[index]?.sport.id
  }

  return {
    activeSportIndex,
    activeSportElement: computed(() => toValue(sportElements).at(activeSportIndex.value)),
    selectSportIndex,
  }
}
