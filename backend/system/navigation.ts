import type { NavigationItem } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'

/** Groups that a test has replaced. */
export const useNavigationOverrides = defineState(() => new Map<string, NavigationItem[]>())

function itemsFor(viewer: NavigationItem['audience'], items: NavigationItem[]): NavigationItem[] {
  return items
    .filter(({ audience = viewer }) => audience === viewer)
    .sort((one, other) => (one.order ?? 0) - (other.order ?? 0))
    .map(({ order: _order, audience: _audience, children, ...item }) => ({
      ...item,
      children: children && itemsFor(viewer, children),
    }))
}

/** The menus of all subjects, as the visitor may see them. An empty `list` asks for every group. */
export function getNavigation({ list }: { list: string[] }, call: Call): { navigation: string } {
  const groups = new Map<string, NavigationItem[]>()
  for (const [group, items] of call.subjects.flatMap(({ navigation = {} }) => Object.entries(navigation))) {
    groups.set(group, [...(groups.get(group) ?? []), ...items])
  }
  const viewer = call.session.customerLogin ? 'customer' : 'guest'
  const menus = [...groups, ...useNavigationOverrides(call)]
    .filter(([group]) => list.length === 0 || list.includes(group))
    .map(([group, items]) => [group, itemsFor(viewer, items)])
  return { navigation: JSON.stringify(Object.fromEntries(menus)) }
}
