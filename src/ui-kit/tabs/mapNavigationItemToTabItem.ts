/*
 * Turns a menu item into a tab, with its route resolved to a plain address.
 */
import type { Router } from 'vue-router'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemRouteLocation } from '@/stores/navigation/navigationItemRoutes'
import type { TabItem } from './tabsProps'

export function mapNavigationItemToTabItem(item: NavigationItem, router: Pick<Router, 'resolve'>): TabItem<string> {
  // A missing caption becomes empty text, and missing props count as no championship.
  return {
    id: item.id,
    label: item.caption ?? '',
    href: router.resolve(getNavigationItemRouteLocation(item, 'tabs')).href,
    isChampionship: !!item.props?.isChampionship,
  }
}
