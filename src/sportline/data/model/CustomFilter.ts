import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { isString } from '@/kernel/guards/guards'

/** What can stand in the place of a sport family in routes and filters. */
export enum CustomFilter {
  MyFavoriteLeagues = 'MyFavoriteLeagues',
  AllEvents = 'AllEvents',
  None = 'None',
  Stream = 'Stream',
  Favorites = 'Favorite',
  /** Still accepted, as old links have it. */
  ZeroMarginDeprecated = 'Margin-0',
  ZeroMargin = 'best-odds',
  Cybersport = 'Cybersport',
}

export const isCustomFilter = bindIsEnumValueType(CustomFilter)

function includesCaseless(list: readonly string[], value: unknown): boolean {
  return isString(value) && list.some((entry) => entry.toLowerCase() === value.toLowerCase())
}

export function isCustomFilterCaseless(value: unknown): boolean {
  return includesCaseless(Object.values(CustomFilter), value)
}

/** True for no family at all, and for a known or extra one in any case. */
export function isOptionalFilterSportFamily(
  family: unknown,
  knownFamilies: readonly string[],
  extraValues: readonly string[] = [],
): boolean {
  return !family || includesCaseless([...knownFamilies, ...extraValues], family)
}
