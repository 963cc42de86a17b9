/*
 * Builds prefixed keys for menu items and picks the league to open first for a sport.
 */
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import type { TopLeagueElement } from '@/sportline/data/model/topLeagues'
import { getFirstTopLeaguesBlockFromTreeElement } from '@/sportline/pages/addresses/navigationMenus'

export const getMainNavigationMenuItemKey = (id: string) => `main-${id}`

export const getRegionNavigationMenuItemKey = (idOrUrlName: string) => `region-${idOrUrlName}`

export function getFirstLeagueElementToNavigateFromTreeElement(
  element?: SportsTreeSportElement | null,
): TopLeagueElement | undefined {
  // An empty block gives undefined here, so callers must handle a sport with no league.
  return getFirstTopLeaguesBlockFromTreeElement(element)[0]
}
