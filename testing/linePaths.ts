import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The addresses of the line's pages, for tests that need the links but not the pages. */
export const LINE_PATHS = {
  [RouteName.SPORTLINE_LIVE_EVENTS]: '/live/:family?',
  [RouteName.SPORTLINE_PREMATCH_EVENTS]: '/bets/:family?',
  [RouteName.SPORTLINE_CYBERSPORT]: '/cybersport/:region?',
  [RouteName.SPORT_REGION]: '/bets/:sportFamily/:id-:urlName',
  [RouteName.SPORT_LEAGUE]: '/bets/:sportFamily/:regionUrlName/:id-:urlName',
  [RouteName.SPORTLINE_TOP_LEAGUE]: '/top/:sportFamily/:regionUrlName/:id-:urlName',
  [RouteName.SPORTLINE_LIVE_LEAGUE]: '/live/:sportFamily/:regionUrlName/:id-:urlName',
  [RouteName.SPORT_EVENT_DETAILS]: '/bets/:sportFamily/:regionUrlName/:leagueUrlName/:id-:urlName',
}

const component = async () => ({ render: () => null })

/** For `setUpRouter`: those pages and the login page, all blank. */
export function addLineRoutes(router: AppRouter): void {
  for (const [name, path] of Object.entries(LINE_PATHS)) router.addDefaultRoute({ name, path, component })
  router.addModalRoute({ name: RouteName.LOGIN, path: '/login', component })
}
