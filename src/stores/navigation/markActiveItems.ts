import type { NavigationItem } from './navigationItem'

function isActiveOn(routeName: string, item: NavigationItem): boolean {
  if (item.isActive != null) return item.isActive
  if (item.routeName === routeName) return true
  if (item.navigatedFrom) return item.navigatedFrom.includes(routeName)
  return item.children?.some((child) => isActiveOn(routeName, child)) ?? false
}

/** Copies of the items, with `isActive` set on those of the route. An inactive item's children stay unmarked. */
export function markActiveItems(items: readonly NavigationItem[], routeName: string): NavigationItem[] {
  return items.map((item) => {
    if (!isActiveOn(routeName, item)) return { ...item }
    const children = item.children?.length ? markActiveItems(item.children, routeName) : undefined
    return { ...item, isActive: true, children }
  })
}
