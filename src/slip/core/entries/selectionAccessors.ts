import { computed, type ComputedRef } from 'vue'
import type { SlipEntryKey } from '@/sportline/data/broadcast/runnerChanges'
import { useSlipSelectedEntriesStore } from './useSlipSelectedEntriesStore'

/** Handing over a runner that is already selected removes it. */
export function useAddRunnersToSlip() {
  return { addRunnerToSlip: useSlipSelectedEntriesStore().addRunnerToSlip }
}

export function useRemoveRunnersFromSlip() {
  return { removeRunnerFromSlip: useSlipSelectedEntriesStore().removeRunnerFromSlip }
}

export function useAddDailyComboToSlip() {
  return { addDailyComboToSlip: useSlipSelectedEntriesStore().addDailyComboToSlip }
}

export function useSlipSelectedEntries(): ComputedRef<readonly SlipEntryKey[]> {
  const store = useSlipSelectedEntriesStore()
  return computed(() => store.selectedEventsInfo)
}

/** The set itself is reactive, so each of a page's thousands of runners needs no ref of its own. */
export function useSlipSelectedEntriesSet(): ReadonlySet<string> {
  return useSlipSelectedEntriesStore().selectedEntriesIdsSet
}
