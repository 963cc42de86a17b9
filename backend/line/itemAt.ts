/** For an index that must be in its list; a negative one counts from the end. */
export function itemAt<Item>(items: readonly Item[], index: number): Item {
  const item = items.at(index)
  if (item === undefined) throw new RangeError(`A list of ${items.length} has no item ${index}`)
  return item
}
