import { defineStore } from 'pinia'
import { computed, shallowReactive, shallowRef } from 'vue'
import type { SlipAddGtmData } from '@/slip/core/analytics/addSource'
import type { DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import { addValueAndCleanRef, createOneShotQueue } from './oneShotQueue'
import { convertSlipEntryIdToObject } from './slipEntryId'
import type { SlipListItem } from './slipListItem'

/**
 * Where the line meets the slip. Screens hand selections over through the three queues and learn here what is
 * selected; only the slip information store writes the ids. It loads with the first screen, so it imports nothing
 * of the slip behind it.
 */
export const useSlipSelectedEntriesStore = defineStore('slip-selected-entries', () => {
  const ids = shallowRef<readonly string[]>([])
  // Changed in place: `has(id)` then depends on that id alone, and a tap wakes one runner instead of the whole line.
  const idSet = shallowReactive(new Set<string>())

  const runnersToAddToSlip = createOneShotQueue<{ item: SlipListItem; gtmData: SlipAddGtmData }>()
  const dailyComboToAddToSlip = createOneShotQueue<{ dailyComboSlip: DailyComboSlipResponse; isFromModal: boolean }>()
  const runnersToRemoveFromSlip = createOneShotQueue<{ id: string }>()

  function setSelectedEntriesIds(nextIds: readonly string[]) {
    const dropped = ids.value.filter((id) => !nextIds.includes(id))
    ids.value = nextIds
    for (const id of dropped) idSet.delete(id)
    for (const id of nextIds) idSet.add(id)
  }

  function addRunnerToSlip(item: SlipListItem, gtmData: SlipAddGtmData = {}) {
    addValueAndCleanRef(runnersToAddToSlip, { item, gtmData })
  }

  function addDailyComboToSlip(dailyComboSlip: DailyComboSlipResponse, isFromModal = false) {
    addValueAndCleanRef(dailyComboToAddToSlip, { dailyComboSlip, isFromModal })
  }

  function removeRunnerFromSlip(id: string) {
    addValueAndCleanRef(runnersToRemoveFromSlip, { id })
  }

  return {
    /** In the order of adding. */
    selectedEntriesIds: computed(() => ids.value),
    /** For membership tests. It keeps its identity: to hear of every change, watch the list. */
    selectedEntriesIdsSet: computed((): ReadonlySet<string> => idSet),
    selectedEventsInfo: computed(() => ids.value.map(convertSlipEntryIdToObject)),
    runnersToAddToSlip,
    dailyComboToAddToSlip,
    runnersToRemoveFromSlip,
    addRunnerToSlip,
    addDailyComboToSlip,
    removeRunnerFromSlip,
    setSelectedEntriesIds,
  }
})
