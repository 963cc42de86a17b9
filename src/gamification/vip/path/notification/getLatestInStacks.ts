interface Stacked {
  stackId?: string | null
  timestamp: number
}

/** Of each stack only the newest, and on a tie the first. The order stays. */
export function getLatestInStacks<Item extends Stacked>(list: readonly Item[]): Item[] {
  const latest = new Map<string, Item>()
  for (const item of list) {
    if (item.stackId && item.timestamp > (latest.get(item.stackId)?.timestamp ?? -Infinity))
      latest.set(item.stackId, item)
  }
  return list.filter((item) => !item.stackId || latest.get(item.stackId) === item)
}
