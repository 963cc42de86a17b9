/*
 * Runtime guards that narrow an unknown value to a tag, an icon name or a route name. The tag and
 * icon guards compare with the texts of a table, not with its keys.
 */
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { VirtualSportIconName } from '@/vocabulary/icons/VirtualSportIconName'
import { createGuard } from '@/vocabulary/routes/routeNameGuards'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { Tag } from '@/vocabulary/Tag'

export function isTag(value: unknown): value is Tag {
  return Object.values<unknown>(Tag).includes(value)
}

export function isVirtualSportIconName(value: unknown): value is VirtualSportIconName {
  return Object.values<unknown>(VirtualSportIconName).includes(value)
}

/**
 * Filled by the first call of isIconName and kept, so the tables are walked once.
 */
let iconNames: ReadonlySet<unknown> | undefined

export function isIconName(value: unknown): value is IconName {
  // LegacyIconName is not searched by itself: its names pass only as far as CommonIconName holds
  // them.
  iconNames ??= new Set([CommonIconName, CasinoIconName, VirtualSportIconName].flatMap((table) => Object.values(table)))
  return iconNames.has(value)
}

/** Tests for all of `RouteName`, not for `BaseRouteName` alone. */
export const isBaseRouteName = /* @__PURE__ */ createGuard(RouteName)
