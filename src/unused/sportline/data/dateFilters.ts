import { type FiltersMap, createFitTest, createKeyFinder } from '@/sportline/data/date-filter/splitByFilters'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import type { SportEventElement } from '@/sportline/data/model/elements'

/** An event fits by its type or by its kick-off. A filter with neither, such as "ALL", fits none. */
export function isSportEventElementFitsTheFilter(element: SportEventElement, filter: SportDateTimeFilter): boolean {
  return createFitTest(filter)(element)
}

export function findFilterKeyForSportEventElement(element: SportEventElement, filters: FiltersMap): string | undefined {
  return createKeyFinder(filters)(element)
}
