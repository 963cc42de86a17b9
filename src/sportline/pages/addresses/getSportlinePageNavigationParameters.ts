/*
 * Turns a matched route into the identifier by which the line's pages and the sports tree find
 * their content. The route's name decides which parameters are read and which fields the result
 * has, since the same parameter name means different things on different routes.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { isString } from '@/kernel/guards/guards'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** What a route of the line points at. A parameter that the address lacks is an empty text. */
export function getSportlinePageNavigationParameters({
  name,
  params,
}: Pick<RouteLocationNormalized, 'name' | 'params'>): SportEventsPageIdentifier {
  // A repeatable parameter arrives from the router as an array, and that too is read as an empty
  // text.
  function read(parameter: string): string {
    const value = params[parameter]
    return isString(value) ? value : ''
  }

  const sportFamily = read('sportFamily')
  const regionUrlName = read('regionUrlName')

  // On a region route urlName names the region, on a league route the league and on an event route
  // the event, so a new route needs a case that maps its own parameters.
  switch (name) {
    case RouteName.SPORTLINE_LIVE_EVENTS:
    case RouteName.SPORTLINE_PREMATCH_EVENTS:
    case RouteName.SPORTLINE_PREMATCH_TODAY:
      return { sportFamily: read('family') }
    case RouteName.SPORTLINE_CYBERSPORT:
      return { sportFamily, regionUrlName: read('region') }
    case RouteName.SPORT_REGION:
      return { sportFamily, regionUrlName: read('urlName'), regionId: read('id') }
    case RouteName.SPORT_LEAGUE:
    case RouteName.SPORTLINE_TOP_LEAGUE:
    case RouteName.SPORTLINE_LIVE_LEAGUE:
      return { sportFamily, regionUrlName, leagueUrlName: read('urlName'), leagueId: read('id') }
    case RouteName.SPORT_EVENT_DETAILS:
      return {
        sportFamily,
        regionUrlName,
        leagueUrlName: read('leagueUrlName'),
        sportEventUrlName: read('urlName'),
        sportEventId: read('id'),
      }
    default:
      return { sportFamily: '' }
  }
}
