/*
 * Decides whether a sport, region or league is the one that a route or filter names. The
 * comparisons take either a whole record or a bare string. The functions ending in `EqualsTo` wrap
 * them into predicates for searching lists of elements, with an optional second predicate to widen
 * the match.
 */
import type { League, Region, Sport } from './catalog'
import { type Optional, isSportFamilyEquals } from './identity'

type Predicate<Element> = (element: Element) => boolean

export function isSportIdEquals(sport: Optional<Sport | string>, id: Optional<string>): boolean {
  // Two missing values are not equal, so an absent id matches nothing.
  if (!sport || !id) return false
  return (typeof sport === 'string' ? sport : sport.id) === id
}

export function isSportFamiliesIncludes(sports: readonly (Sport | string)[], family: Optional<string>): boolean {
  return sports.some((sport) => isSportFamilyEquals(sport, family))
}

function isNavigationParameterEquals<Entity extends League | Region>(
  entity: Optional<Entity | string>,
  parameter: Optional<string>,
): boolean {
  if (!entity || !parameter) return false
  // A bare string is compared as it stands, whether it holds an id or a url name.
  if (typeof entity === 'string') return entity === parameter
  const { id, urlName } = entity.navigationParameters
  return id === parameter || urlName === parameter
}

/** A route names a league by its id or by its url name, in exact case. */
export const isLeagueNavigationParameterEquals = isNavigationParameterEquals<League>
export const isRegionNavigationParameterEquals = isNavigationParameterEquals<Region>

export function leagueElementNavigationEqualsTo<Element extends { league: League }>(
  parameter: Optional<string>,
  orElse?: Predicate<Element>,
): Predicate<Element> {
  // `orElse` is asked only when the league itself does not match. Without it, the double negation
  // turns undefined into false.
  return (element) => isLeagueNavigationParameterEquals(element.league, parameter) || !!orElse?.(element)
}

export function regionElementNavigationEqualsTo<Element extends { region: Region }>(
  parameter: Optional<string>,
  orElse?: Predicate<Element>,
): Predicate<Element> {
  return (element) => isRegionNavigationParameterEquals(element.region, parameter) || !!orElse?.(element)
}

export function sportElementEqualsTo<Element extends { sport: Sport }>(
  family: Optional<string>,
  orElse?: Predicate<Element>,
): Predicate<Element> {
  return (element) => isSportFamilyEquals(element.sport, family) || !!orElse?.(element)
}
