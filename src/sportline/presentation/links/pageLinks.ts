/*
 * Turns url names, ids and remembered places into plain route descriptions, a route name plus
 * string parameters, without touching the router. Section links take an optional url name, while
 * region, league and event links copy navigation parameters that the caller must already have
 * complete. The header resolver sits on top of them: it reads the remembered location of one
 * section and picks a builder, going as deep as the remembered fields allow.
 */
import { isString } from '@/kernel/guards/guards'
import type {
  LeagueNavigationParameters,
  RegionNavigationParameters,
  SportEventNavigationParameters,
} from '@/sportline/data/model/navigationParameters'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface SportlinePageLink {
  name: string
  params?: Record<string, string>
}

interface SectionParameters {
  urlName?: string | null
}

/**
 * A null, undefined or empty url name gives empty params, so the link opens the section as a
 * whole. Otherwise the name is lower-cased: 'Football' under 'family' becomes { family: 'football'
 * }.
 */
function resolveSectionLink(name: string, parameter: string, urlName?: string | null): SportlinePageLink {
  return { name, params: urlName ? { [parameter]: urlName.toLowerCase() } : {} }
}

export function resolveSportsPageLink({ urlName }: SectionParameters = {}): SportlinePageLink {
  return resolveSectionLink(RouteName.SPORTLINE_PREMATCH_EVENTS, 'family', urlName)
}

export function resolveLivePageLink({ urlName }: SectionParameters = {}): SportlinePageLink {
  return resolveSectionLink(RouteName.SPORTLINE_LIVE_EVENTS, 'family', urlName)
}

export function resolveCybersportPageLink({ urlName }: SectionParameters = {}): SportlinePageLink {
  return resolveSectionLink(RouteName.SPORTLINE_CYBERSPORT, 'region', urlName)
}

export function resolveRegionPageLink(parameters: RegionNavigationParameters): SportlinePageLink {
  return { name: RouteName.SPORT_REGION, params: { ...parameters } }
}

export function resolveLeaguePageLink(parameters: LeagueNavigationParameters): SportlinePageLink {
  return { name: RouteName.SPORT_LEAGUE, params: { ...parameters } }
}

export function resolveTopLeaguePageLink(parameters: LeagueNavigationParameters): SportlinePageLink {
  return { name: RouteName.SPORTLINE_TOP_LEAGUE, params: { ...parameters } }
}

export function resolveLiveLeaguePageLink(parameters: LeagueNavigationParameters): SportlinePageLink {
  return { name: RouteName.SPORTLINE_LIVE_LEAGUE, params: { ...parameters } }
}

export function resolveSportEventsDetailsPageLink(parameters: SportEventNavigationParameters): SportlinePageLink {
  return { name: RouteName.SPORT_EVENT_DETAILS, params: { ...parameters } }
}

type RememberedField = 'sportFamily' | 'regionId' | 'regionUrlName' | 'leagueId' | 'leagueUrlName'

/** Where the customer last was in a section. A text is the url name of a sport, or of a cyber-sport region. */
type RememberedLocation = Partial<Record<RememberedField, string | null>> | string | null | undefined

/**
 * Null and undefined pass as well, since all three forms can be handed on as a url name. Whatever
 * fails the check is the object form, whose fields can then be read.
 */
export function isStringishLocation(value: unknown): value is string | null | undefined {
  return value === undefined || value === null || isString(value)
}

function resolveRememberedSportsLink(location: RememberedLocation): SportlinePageLink {
  if (isStringishLocation(location)) return resolveSportsPageLink({ urlName: location })
  const { sportFamily, regionId, regionUrlName, leagueId, leagueUrlName } = location
  // Each level needs both its id and its url name. With regionId '7' and a leagueId but no
  // leagueUrlName, the link opens region 7; without the regionId too, it falls back to the sport.
  if (sportFamily && regionUrlName) {
    if (leagueId && leagueUrlName) {
      return resolveLeaguePageLink({ id: leagueId, urlName: leagueUrlName, regionUrlName, sportFamily })
    }
    if (regionId) return resolveRegionPageLink({ id: regionId, urlName: regionUrlName, sportFamily })
  }
  return resolveSportsPageLink({ urlName: sportFamily })
}

/** A section's tab leads back to where the customer left that section. */
export function resolveHeaderBarsSportlinePageLink(
  routeName: string | null | undefined,
  { live, sports, cybersport }: Partial<Record<'live' | 'sports' | 'cybersport', RememberedLocation>>,
): SportlinePageLink {
  switch (routeName) {
    case RouteName.SPORTLINE_LIVE_EVENTS:
      // Of an object location only the sport is used here; a remembered region or league does not
      // reach the live link.
      return resolveLivePageLink({ urlName: isStringishLocation(live) ? live : live.sportFamily })
    case RouteName.SPORTLINE_PREMATCH_EVENTS:
      return resolveRememberedSportsLink(sports)
    case RouteName.SPORTLINE_CYBERSPORT:
      return resolveCybersportPageLink({
        urlName: isStringishLocation(cybersport) ? cybersport : cybersport.regionUrlName,
      })
    default:
      // Other route names pass through without parameters, and a missing or empty one leads home.
      return { name: routeName || RouteName.HOME }
  }
}
