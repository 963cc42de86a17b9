import type { NavigationItem } from './navigationItem'

/** The first of `items` that has the value itself, or has it at any depth below it. */
export function getNavigationItemByKey<Key extends keyof NavigationItem>(
  key: Key,
  value: NavigationItem[Key],
  items: readonly NavigationItem[] = [],
): NavigationItem | undefined {
  return items.find((item) => item[key] === value || getNavigationItemByKey(key, value, item.children))
}
