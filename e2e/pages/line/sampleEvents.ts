import type { SportElement } from '@/sportline/data/model/elements'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { EVENTS } from '@backend/line/fixtures'

const SAMPLE_IDS = new Set(Object.values(EVENTS).map(({ id }) => String(id)))

/** Only the events that the back end names: one of each kind. */
export function keepSampleEvents(sports: readonly SportElement[]): SportElement[] {
  return filterSportsListEvents(sports, ({ id }) => SAMPLE_IDS.has(id))
}
