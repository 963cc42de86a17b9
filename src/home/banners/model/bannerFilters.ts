/*
 * Decides which banner groups a page may show in a place and draws one of them. Groups are first
 * cut down to the banners of the place, then matched against the route, with looser matches tried
 * only when a stricter one finds nothing. The result is sorted by weight, the order that the draw
 * expects.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { BannerLocation } from '@/api/enums/banners'
import { HomePageType } from '@/api/enums/settings'
import type { BannerDisplayRoute, BannerGroup } from '@/api/types/banners'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** In a group's display routes it stands for every page. */
export const ALL_PAGES = 'VIRTUAL_ROUTE_ALL_PAGES'

type BannerRoute = Pick<RouteLocationNormalized, 'name' | 'params'>

export interface BannerPlace {
  location: BannerLocation
  customLocationId?: string
}

/**
 * No parameters admit any route, but a parameter whose list is null or empty admits none. A
 * parameter that the route lacks is compared as the empty text.
 */
function admitsParameters({ parameters }: BannerDisplayRoute, { params }: BannerRoute): boolean {
  return (parameters ?? []).every(({ name, availableValues }) =>
    availableValues?.some((value) => value === '*' || value === String(params[name] ?? '')),
  )
}

export function isGroupAllowedByRoute(
  displayRoutes: BannerGroup['displayRoutes'],
  route: BannerRoute,
  { checkParams }: { checkParams: boolean },
): boolean {
  return !!displayRoutes?.some(
    (allowed) =>
      allowed.name === ALL_PAGES || (allowed.name === route.name && (!checkParams || admitsParameters(allowed, route))),
  )
}

/** The groups that have banners for the place, each with those banners alone. */
export function filterGroupsByLocation(
  groups: readonly BannerGroup[],
  { location, customLocationId }: BannerPlace,
): BannerGroup[] {
  // A custom banner is matched by its custom id alone, whatever location is asked for, and any
  // other banner by its location alone.
  return groups
    .map((group) => ({
      ...group,
      banners: group.banners.filter((banner) =>
        banner.location === BannerLocation.CUSTOM
          ? banner.customLocationId === customLocationId
          : banner.location === location,
      ),
    }))
    .filter(({ banners }) => banners.length > 0)
}

function isHomeLobby({ name }: BannerRoute, homePageType?: HomePageType): boolean {
  if (homePageType === HomePageType.SLOTS) return name === CasinoRouteName.CASINO_LOBBY
  return homePageType === HomePageType.LIVE_GAMES && name === CasinoRouteName.CASINO_LIVE_LOBBY
}

/** The groups for one place on one route, the heaviest first. */
export function getFilteredBannerGroups(
  groups: readonly BannerGroup[],
  { route, homePageType, ...place }: BannerPlace & { route: BannerRoute; homePageType?: HomePageType },
): BannerGroup[] {
  const placed = filterGroupsByLocation(groups, place)
  const allowedOn = (target: BannerRoute, checkParams: boolean) =>
    placed.filter(({ displayRoutes }) => isGroupAllowedByRoute(displayRoutes, target, { checkParams }))

  // A group for every page already counts as a match here, so its presence keeps both fallbacks
  // below from running.
  let found = allowedOn(route, true)
  if (place.location !== BannerLocation.CUSTOM) {
    if (found.length === 0) found = allowedOn(route, false)
    if (found.length === 0 && isHomeLobby(route, homePageType)) {
      found = allowedOn({ name: RouteName.HOME, params: {} }, true)
    }
  }
  // Sorting in place is harmless to the caller's list, because the filter has made a new array.
  return found.sort((one, other) => other.weight - one.weight)
}

/** Draws a group, each with the chance of its weight. `groups` come heaviest first. */
export function pickGroupByWeight(groups: readonly BannerGroup[]): BannerGroup | undefined {
  // Weights 30 and 10 give a draw from 0 up to 40: up to 30 takes the first group, above it the
  // second. No groups give undefined.
  const drawn = Math.random() * groups.reduce((total, { weight }) => total + weight, 0)
  let sum = 0
  return groups.find(({ weight }) => drawn <= (sum += weight))
}
