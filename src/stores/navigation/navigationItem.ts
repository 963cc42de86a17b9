import type { NavigationGroup } from './NavigationGroup'

export interface NavigationItemProps {
  /** The route's parameters, as a JSON text. */
  routeParams?: string
  /** The click-map target of the item. */
  metrics?: string
  /** Each menu has flags and texts of its own. */
  [name: string]: string | boolean | undefined
}

export interface NavigationItem {
  id: string
  caption?: string
  /** "CATEGORY" marks a sub-category of the promotions. */
  type?: string
  /** A short mark beside the caption. */
  label?: string
  routeName?: string
  /** A fixed address, which wins over the route. */
  url?: string
  props?: NavigationItemProps
  /** Further routes on which the item counts as active. */
  navigatedFrom?: string[]
  children?: NavigationItem[]
  /** When the server sends it, it wins over the current route. */
  isActive?: boolean
  /** The tab bar makes the item stand out. */
  asModal?: boolean
  /** Nothing is left to do behind the row, so it has no chevron. */
  done?: boolean
  /** What stands at the right of the row: a "VBadge", or a "span" with a count. */
  suffix?: { component?: string; label?: string }
  icon?: { name: string; size?: string }
  iconCdn?: { src: string; width: number; height: number }
}

export type NavigationConfig = Readonly<Partial<Record<NavigationGroup, readonly NavigationItem[]>>>
