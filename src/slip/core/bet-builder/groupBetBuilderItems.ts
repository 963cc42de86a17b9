/*
 * Turns a flat list of slip items into rows, in which the items of one bet builder share a single
 * row. One pass fills the rows and a map that remembers where each builder began. Rows are only
 * appended or replaced in place, so a remembered index stays valid. A type guard tells groups from
 * plain items afterwards.
 */
import { isNumber, isRecord } from '@/kernel/guards/guards'

export interface GroupableItem {
  betBuilder?: boolean | null
  eventId?: number | null
  betBuilderId?: number | string | null
}

export interface BetBuilderGroup<Item> {
  eventId: number
  items: Item[]
}

export function isBetBuilderGroupObject<Item>(value: Item | BetBuilderGroup<Item>): value is BetBuilderGroup<Item> {
  return isRecord(value) && isNumber(value.eventId) && Array.isArray(value.items)
}

/** Gathers the items of each bet builder at the place of its first one. A builder of one item stays a plain item. */
export function groupBetBuilderItems<Item extends GroupableItem>(
  items: readonly Item[],
): (Item | BetBuilderGroup<Item>)[] {
  const rows: (Item | BetBuilderGroup<Item>)[] = []
  const builders = new Map<string, { place: number; items: Item[] }>()

  for (const item of items) {
    const { betBuilder, eventId, betBuilderId } = item
    // An event id of 0 counts as missing too, so such an item stays a plain row.
    if (!betBuilder || !eventId) {
      rows.push(item)
      continue
    }
    // The prefixes keep an event 7 and a builder with id 7 from sharing a key.
    const key = betBuilderId == null ? `event-${eventId}` : `bet-builder-${betBuilderId}`
    const builder = builders.get(key)
    if (!builder) {
      builders.set(key, { place: rows.length, items: [item] })
      rows.push(item)
      continue
    }
    builder.items.push(item)
    // The second item turns the plain row into a group. The group holds the same array as the map,
    // so a third item shows up in it through the push alone.
    if (builder.items.length === 2) rows[builder.place] = { eventId, items: builder.items }
  }
  return rows
}
