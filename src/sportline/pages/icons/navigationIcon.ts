/*
 * Describes the picture of a navigation item as a plain object whose `type` tells which other
 * fields it has, so a reader must check `type` before touching `props` or `text`.
 */
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'

export enum SportlineNavigationItemType {
  Icon = 'icon',
  SportIcon = 'sport-icon',
  Text = 'text',
}

export type NavigationIconConfig =
  | { type: SportlineNavigationItemType.Icon; props: { name: IconName; size?: IconSize } }
  | { type: SportlineNavigationItemType.SportIcon; props: { sportName: string; size?: IconSize } }
  | { type: SportlineNavigationItemType.Text; text: string }

/**
 * Without a size the key is still present and holds undefined.
 */
export function createNamedIcon(name: IconName, size?: IconSize): NavigationIconConfig {
  return { type: SportlineNavigationItemType.Icon, props: { name, size } }
}

export function createSportIcon(sportName: string, size?: IconSize): NavigationIconConfig {
  return { type: SportlineNavigationItemType.SportIcon, props: { sportName, size } }
}
