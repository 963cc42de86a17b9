/*
 * Builds the menus as a JSON string from the items that the subjects contribute. Items are
 * gathered by group, overrides replace whole groups, anchored items move to their places, and the
 * result is filtered by audience and sorted. Placing must come first, because the later step
 * strips the anchor fields.
 */
import type { NavigationItem } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { GERMAN_CAPTIONS } from './german'
import { isGerman } from './languages'

/** Groups that a test has replaced. */
export const useNavigationOverrides = defineState(() => new Map<string, NavigationItem[]>())

const anchorOf = ({ before, after, under }: NavigationItem) => before ?? after ?? under

/** Moves the items that name another to their places. One whose anchor is not in the menu is left out. */
function arrange(items: NavigationItem[]): NavigationItem[] {
  // Recursive, so an item may be anchored to one that is itself anchored. "sidebar-support", with
  // "sidebar-rules" in its after, comes out right behind that item.
  function withNeighbours(item: NavigationItem): NavigationItem[] {
    const placed = (side: 'before' | 'after' | 'under') =>
      items.filter((other) => other[side] === item.id).flatMap(withNeighbours)
    const children = [...(item.children ?? []).flatMap(withNeighbours), ...placed('under')]
    return [...placed('before'), children.length > 0 ? { ...item, children } : item, ...placed('after')]
  }
  return items.filter((item) => !anchorOf(item)).flatMap(withNeighbours)
}

/**
 * Tested after the children are filtered, so a bare section with nothing for this viewer vanishes.
 */
const isEmptySection = ({ children, caption, routeName, props }: NavigationItem) =>
  children?.length === 0 && !caption && !routeName && !props

/**
 * An item without an audience suits both viewers. The sort is stable and a missing order counts as
 * 0, so items of equal order keep the places that arrange gave them.
 */
function itemsFor(viewer: NavigationItem['audience'], items: NavigationItem[]): NavigationItem[] {
  return items
    .filter(({ audience = viewer }) => audience === viewer)
    .sort((one, other) => (one.order ?? 0) - (other.order ?? 0))
    .map(
      ({ order: _order, audience: _audience, before: _before, after: _after, under: _under, children, ...item }) => ({
        ...item,
        children: children && itemsFor(viewer, children),
      }),
    )
    .filter((item) => !isEmptySection(item))
}

/** The menus of all subjects, as the visitor may see them. An empty `list` asks for every group. */
export function getNavigation({ list = [] }: { list?: readonly string[] }, call: Call): { navigation: string } {
  const groups = new Map<string, NavigationItem[]>()
  for (const { navigation = {} } of call.subjects) {
    for (const [group, items] of Object.entries(typeof navigation === 'function' ? navigation(call) : navigation))
      groups.set(group, [...(groups.get(group) ?? []), ...items])
  }
  const viewer = call.session.customerLogin ? 'customer' : 'guest'
  // Overrides come last, and Object.fromEntries keeps the last value of a group.
  const menus = [...groups, ...useNavigationOverrides(call)]
    .filter(([group]) => list.length === 0 || list.includes(group))
    .map(([group, items]) => [group, itemsFor(viewer, arrange(items))])
  const captions = isGerman(call) ? GERMAN_CAPTIONS : {}
  const translate = (key: string, value: unknown) =>
    (/^(caption|label)$|Badge$/.test(key) && captions[String(value)]) || value
  return { navigation: JSON.stringify(Object.fromEntries(menus), translate) }
}
