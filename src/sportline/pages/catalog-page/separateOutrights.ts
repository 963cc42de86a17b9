import type { SportElement } from '@/sportline/data/model/elements'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'

/** The region and league pages list the matches first, and the outrights under a title of their own. */
export function separateOutrights(list: readonly SportElement[]) {
  return {
    matches: filterSportsListEvents(list, ({ isOutright }) => !isOutright),
    outrights: filterSportsListEvents(list, ({ isOutright }) => isOutright),
  }
}
