import { CasinoIconName } from './CasinoIconName'
import { CommonIconName } from './CommonIconName'
import type { IconName } from './IconName'
import { VirtualSportIconName } from './VirtualSportIconName'

// These search the whole tables and so bring them along: keep them out of the first screen's code.

function isKeyOf<Table extends object>(table: Table, key: PropertyKey): key is keyof Table {
  return Object.hasOwn(table, key)
}

export function isCasinoIconKey(key: string): key is keyof typeof CasinoIconName {
  return isKeyOf(CasinoIconName, key)
}

/** Finds an icon by its table key (`INFO`), or by a family prefix and a short id (`casino` and `slots`). */
export function getIconName({ name, prefix }: { name: string; prefix?: string }): IconName | undefined {
  const key = prefix ? `${prefix}_${name}`.toUpperCase() : name
  if (isCasinoIconKey(key)) return CasinoIconName[key]
  if (isKeyOf(VirtualSportIconName, key)) return VirtualSportIconName[key]
  return isKeyOf(CommonIconName, key) ? CommonIconName[key] : undefined
}
