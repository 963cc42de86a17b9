import type { NavigationItemFlag } from '@/stores/navigation/navigationItem'
import type { NavigationItem } from '@backend/core/defineSubject'

export function link(id: string, caption: string, routeName: string, icon: string): NavigationItem {
  return { id, caption, routeName, icon: { name: icon } }
}

/** A row that acts in place; `flag` tells the client which one it is. */
export function setting(id: string, caption: string, flag: NavigationItemFlag, icon: string): NavigationItem {
  return { id, caption, icon: { name: icon }, props: { [flag]: true, hideChevron: true } }
}
