/*
 * Checks how addresses of the line are read into page identifiers, and where the redirect leads
 * from a page whose content is gone. Each test goes through setUp, which prepares the fixture
 * line, registers the routes and opens a path, because the redirect takes its starting point from
 * the router's current route. The redirect tests call either make, which navigates, or
 * resolveRedirectTarget, which only answers, and use backend faults to hold or fail the request
 * for the sports tree.
 */
import { describe, expect, test } from 'vitest'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { EVENTS, leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { addLineRoutes } from '@testing/line/linePaths'
import { setUpLine } from '@testing/line/setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { getSportlinePageNavigationParameters } from './getSportlinePageNavigationParameters'
import { RedirectTarget, useRedirectBySportsTree } from './useRedirectBySportsTree'
import { useSportlineRedirectInfoStore } from './useSportlineRedirectInfoStore'

const { League, Region, Sport, Home } = RedirectTarget

async function setUp(path: string) {
  const line = await setUpLine()
  const router = await setUpRouter(line.app, (routes) => {
    addLineRoutes(routes)
    // The redirect resolves the home page by its route name, so that name has to be registered. It
    // renders nothing because the tests compare paths only.
    routes.addDefaultRoute({ name: RouteName.HOME, path: '/', component: async () => ({ render: () => null }) })
  })
  await router.push(path)
  return { ...line, router }
}

test('each page of the line has its identifier', async () => {
  const { router } = await setUp('/live')
  const identify = (path: string) =>
    getSportlinePageNavigationParameters({ ...router.resolve(path), name: router.resolve(path).name ?? '' })
  const place = { sportFamily: 'soccer', regionUrlName: 'north' }

  expect(identify('/live')).toEqual({ sportFamily: '' })
  expect(identify('/bets/tennis')).toEqual({ sportFamily: 'tennis' })
  // This address has no sportFamily parameter, so the family stays empty, and its one variable
  // segment is read as the region.
  expect(identify('/cybersport/dota')).toEqual({ sportFamily: '', regionUrlName: 'dota' })
  expect(identify('/bets/soccer/11-north')).toEqual({ ...place, regionId: '11' })
  expect(identify('/top/soccer/north/7-old-cup')).toEqual({ ...place, leagueId: '7', leagueUrlName: 'old-cup' })
  // The id ends at the first hyphen: "9-a-b" gives id 9 and the name "a-b".
  expect(identify('/bets/soccer/north/cup/9-a-b')).toEqual({
    ...place,
    leagueUrlName: 'cup',
    sportEventId: '9',
    sportEventUrlName: 'a-b',
  })
})

describe('a redirect by the sports tree', () => {
  // The first two rows start from the same event: with League allowed its league wins, with Sport
  // alone the league and region are passed over. In the third, "gone" matches no league, so the
  // region is found by its url name and the new address gains its id, 11. In the last no level
  // yields a destination, which leaves the home page.
  test.each([
    { from: EVENTS.live.path, allowed: [League, Region, Sport], to: leaguePathOf(LEAGUES.premier), isExplained: true },
    { from: EVENTS.live.path, allowed: [Sport], to: '/bets/soccer', isExplained: false },
    {
      from: '/bets/soccer/northland/gone/1-x',
      allowed: [League, Region],
      to: '/bets/soccer/11-northland',
      isExplained: false,
    },
    { from: '/bets/chess/nowhere/gone/1-x', allowed: [League, Region, Sport], to: '/', isExplained: false },
  ])('leads from $from to $to', async ({ from, allowed, to, isExplained }) => {
    const { router } = await setUp(from)
    await useRedirectBySportsTree({ router, allowedTargets: allowed, canShowRedirectedInfoTargets: [League] }).make()

    expect(router.currentRoute.value.path).toBe(to)
    expect(useSportlineRedirectInfoStore().redirectedFrom).toBe(isExplained ? RouteName.SPORT_EVENT_DETAILS : null)
  })

  test('leaves a customer alone who has gone elsewhere meanwhile', async () => {
    const { router, backend } = await setUp(EVENTS.live.path)
    backend.addFault({ path: '/api-2/betline/sports', hold: true })
    // Not awaited here: make notes the event's path before it starts waiting for the held tree,
    // and the push below then changes the path it compares with.
    const redirect = useRedirectBySportsTree({ router, allowedTargets: [League] }).make()
    await router.push('/live')
    backend.clearFaults()
    backend.release()
    await redirect

    expect(router.currentRoute.value.path).toBe('/live')
  })

  // The failed request is caught and logged, so the call still resolves. With no tree elements to
  // choose from it ends at Home, although only League is allowed.
  test('falls back to the home page when the tree does not come', async () => {
    const { router, backend } = await setUp(EVENTS.live.path)
    backend.addFault({ path: '/api-2/betline/sports', error: { errorCode: 'TECHNICAL_ERROR' } })

    expect(await useRedirectBySportsTree({ router, allowedTargets: [League] }).resolveRedirectTarget()).toMatchObject({
      target: Home,
      isSportsTreeUnavailable: true,
    })
  })
})
