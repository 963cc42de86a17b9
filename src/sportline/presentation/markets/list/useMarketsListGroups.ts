/*
 * Turns the event's markets into grid cells, cuts them to a limit until the customer asks for
 * more, and deals them out to two columns. Both columns are taken from the cut list, so the limit
 * counts cells of the whole list and not of one column.
 */
import { computed, ref } from 'vue'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import {
  groupMarketsIntoGridCells,
  type MarketsGridOptions,
} from '@/sportline/presentation/markets/grid/groupMarketsIntoGridCells'
import type { MarketsGridCell } from '@/sportline/presentation/markets/grid/marketsGridCell'

export function useMarketsListGroups(getOptions: () => MarketsGridOptions, getLimit: () => number) {
  const isMoreMarketsClicked = ref(false)

  // A group whose markets did not change stays the same record, so a poll does not redraw it.
  const allGroups = computed<readonly MarketsGridCell[]>((previous) =>
    reuseUnchanged<readonly MarketsGridCell[]>(previous, groupMarketsIntoGridCells(getOptions())),
  )
  // With a limit of 10, 14 groups show 10 and the button, while exactly 10 groups show no button.
  // A limit of 0 never cuts.
  const isMoreMarketButtonVisible = computed(
    () => getLimit() > 0 && !isMoreMarketsClicked.value && getLimit() < allGroups.value.length,
  )
  const filteredGroups = computed(() =>
    isMoreMarketButtonVisible.value ? allGroups.value.slice(0, getLimit()) : allGroups.value,
  )

  return {
    hasAnyGroups: computed(() => allGroups.value.length > 0),
    isMoreMarketButtonVisible,
    filteredGroups,
    /** The first, the third and so on. */
    oddGroups: computed(() => filteredGroups.value.filter((_group, index) => index % 2 === 0)),
    evenGroups: computed(() => filteredGroups.value.filter((_group, index) => index % 2 === 1)),
    // Nothing here sets the flag back, so the limit stays lifted as long as the component lives.
    showAllGroups: () => void (isMoreMarketsClicked.value = true),
  }
}
