/*
 * Holds the small decisions that navigation menus share: which slice of the sports tree is meant,
 * which key an item has, which leagues stand for a sport, and which page a league's link opens.
 * The slice type ties them together, as the same league leads to a different page depending on the
 * slice it is shown in.
 */
import type { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportsTreeSportElement } from '@/sportline/data/model/elements'
import type { LeagueNavigationParameters } from '@/sportline/data/model/navigationParameters'
import {
  extractLiveTopLeagues,
  extractTopLeagues,
  extractTopLeaguesByCondition,
  type TopLeagueElement,
} from '@/sportline/data/model/topLeagues'
import {
  resolveLeaguePageLink,
  resolveLiveLeaguePageLink,
  resolveTopLeaguePageLink,
  type SportlinePageLink,
} from '@/sportline/presentation/links/pageLinks'

/** The part of the sports tree that a menu shows. */
export enum NavigationSliceType {
  FullTree = 'full-tree',
  Sport = 'sport',
  TopLeagues = 'top-leagues',
  LiveLeagues = 'live-leagues',
  Region = 'region',
  TopLeague = 'top-league',
  LiveLeague = 'live-league',
  League = 'league',
  RelatedEvents = 'related-events',
  Event = 'event',
  None = 'none',
}

/**
 * The prefix keeps sports and custom filters apart when both are items of one menu, even if a url
 * name equals a filter's.
 */
export const getSportNavigationMenuItemKey = (urlName: string) => `sport-${urlName}`

export const getCustomNavigationMenuItemKey = (filter: CustomFilter) => `custom-${filter.toLowerCase()}`

/** The top leagues of a sport, else those with live events, else its first league. */
export function getFirstTopLeaguesBlockFromTreeElement(element?: SportsTreeSportElement | null): TopLeagueElement[] {
  // A later source is asked only when the one before is empty: with no top leagues and two live
  // ones, those two are returned and the single-league fallback is not run.
  const top = extractTopLeagues(element)
  if (top.length > 0) return top
  const live = extractLiveTopLeagues(element)
  return live.length > 0 ? live : extractTopLeaguesByCondition(element, null, { maxCount: 1 })
}

export function resolveLeaguePageLinkForSliceType(
  parameters: LeagueNavigationParameters,
  sliceType?: NavigationSliceType | null,
): SportlinePageLink {
  switch (sliceType) {
    case NavigationSliceType.TopLeagues:
    case NavigationSliceType.TopLeague:
      return resolveTopLeaguePageLink(parameters)
    case NavigationSliceType.LiveLeagues:
    case NavigationSliceType.LiveLeague:
      return resolveLiveLeaguePageLink(parameters)
    // A missing slice type and all the remaining slices, Region and Event among them, lead to the
    // regular league page.
    default:
      return resolveLeaguePageLink(parameters)
  }
}
