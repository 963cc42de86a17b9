import { BetLine } from '@/api/enums/sportline'
import type { SlipListItem } from './slipListItem'

const NAME_SEPARATOR = ' - '

/** An outright has no two sides. Its name may end in its market ("Cup - Winner"), which the operator can split off. */
export function processOutrightEvent(item: SlipListItem, isNameSplittingEnabled: boolean): SlipListItem {
  if (!isNameSplittingEnabled || item.betline !== BetLine.OUTRIGHT) return item
  const name = item.eventName || (item.competitors?.join(NAME_SEPARATOR) ?? '')
  const place = name.lastIndexOf(NAME_SEPARATOR)
  if (place < 0) return item
  const marketName = name.slice(place + NAME_SEPARATOR.length)
  return { ...item, competitors: undefined, eventName: name.slice(0, place), marketName }
}
