import { defineStore } from 'pinia'
import { shallowRef, toRef } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useOpenInCatalog } from '@/sportline/data/catalog-links/useOpenInCatalog'
import type { SlipEntryKey } from './runnerChanges'

/** What the line hears on the bus: which runners are in the slip, and developers' catalog clicks. */
export const useSportlineGlobalEventsStore = defineStore('sportline-global-events', () => {
  const bus = useEventsBus()
  const { openInCatalogIfEnabled } = useOpenInCatalog()

  const broadcastEventInfoSubscriptions = shallowRef<readonly { key: SlipEntryKey }[]>([])
  let isListening = false

  /** Must run before the slip restores itself, or the restored selections get no price changes from the line. */
  function initSportlineEvents(): void {
    if (isListening) return
    isListening = true
    bus.on(BusEvent.CATALOG_CLICK, ({ event, payload }) => void openInCatalogIfEnabled(event, payload))
    bus.on(BusEvent.SLIP_SELECTION_CHANGE, ({ selected }) => {
      broadcastEventInfoSubscriptions.value = selected.map((key) => ({ key }))
    })
  }

  return { broadcastEventInfoSubscriptions, initSportlineEvents }
})

export function useGlobalSportlineEvents() {
  const store = useSportlineGlobalEventsStore()
  return {
    broadcastEventInfoSubscriptions: toRef(() => store.broadcastEventInfoSubscriptions),
    onInit: store.initSportlineEvents,
  }
}
