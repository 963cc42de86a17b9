/*
 * Turns a click on an entity of the line into a `CATALOG_CLICK` on the bus, reading the ids at the
 * moment of the click so that refs and getters give their current values.
 */
import { type MaybeRefOrGetter, toValue } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { CatalogParameters } from './catalogParameters'

const idNames = ['eventId', 'sportId', 'regionId', 'leagueId'] as const

type IdSources = Partial<Record<(typeof idNames)[number], MaybeRefOrGetter<string | number | null | undefined>>>

/** Bind `onCatalogClick` to the click of an entity's link. */
export function useSportlineCatalogClick(ids: IdSources) {
  function onCatalogClick(event: MouseEvent): void {
    const payload: CatalogParameters = {}
    for (const name of idNames) {
      const id = toValue(ids[name])
      // Unset ids, 0 included, stay out of the payload.
      if (id) payload[name] = id
    }
    useEventsBus().emit(BusEvent.CATALOG_CLICK, { event, payload })
  }

  return { onCatalogClick }
}
