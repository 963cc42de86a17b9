/*
 * Checks where the section tabs and event links lead, using a real router with the line's routes.
 * Tab links are resolved to a path without moving, whereas the event link is clicked and the page
 * it opens is checked.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { addLineRoutes } from '@testing/line/linePaths'
import { expectPage } from '@testing/routing/sampleRoutes'
import { setUpLine } from '@testing/line/setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { resolveHeaderBarsSportlinePageLink } from './pageLinks'
import { useSportlineEventLink } from './useSportlineEventLink'

const region = { sportFamily: 'soccer', regionId: '1', regionUrlName: 'north' }
const league = { ...region, leagueId: '2', leagueUrlName: 'cup' }
const navigationParameters = {
  id: '3',
  urlName: 'final',
  leagueUrlName: 'cup',
  regionUrlName: 'north',
  sportFamily: 'soccer',
}

const setUp = async () => setUpRouter((await setUpLine()).app, addLineRoutes)

test('a section tab leads back to the remembered place', async () => {
  const router = await setUp()
  // Each case holds a route name, the remembered places and the expected path. An empty sport
  // family leads to the bare section. A league without its region's url name falls back to the
  // sport, "/bets/soccer", as the path needs each part before it. With no route name the link is
  // the main page.
  const cases = [
    [RouteName.SPORTLINE_LIVE_EVENTS, { live: 'Tennis' }, '/live/tennis'],
    [RouteName.SPORTLINE_LIVE_EVENTS, { live: { sportFamily: '' } }, '/live'],
    [RouteName.SPORTLINE_PREMATCH_EVENTS, { sports: league }, '/bets/soccer/north/2-cup'],
    [RouteName.SPORTLINE_PREMATCH_EVENTS, { sports: region }, '/bets/soccer/1-north'],
    [RouteName.SPORTLINE_PREMATCH_EVENTS, { sports: { ...league, regionUrlName: '' } }, '/bets/soccer'],
    [RouteName.SPORTLINE_CYBERSPORT, { cybersport: { regionUrlName: 'arena' } }, '/cybersport/arena'],
    [RouteName.LOGIN, {}, '/login'],
    [undefined, {}, '/'],
  ] as const
  for (const [name, remembered, path] of cases) {
    expect(router.resolve(resolveHeaderBarsSportlinePageLink(name, remembered)).path).toBe(path)
  }
})

test('an event link takes a plain click only, and has no address while its event is open', async () => {
  const router = await setUp()
  const activeEventId = ref<string>()
  const onClick = vi.fn()
  const { href, onLinkClick } = useSportlineEventLink(
    { sportEvent: { id: '3', navigationParameters }, activeEventId },
    { onClick },
  )
  expect(href.value).toContain('#/bets/soccer/north/cup/3-final')

  // The result says whether the link handled the click. With Ctrl held it returns false, so the
  // browser can open the address in its own way.
  expect(onLinkClick(new MouseEvent('click', { ctrlKey: true }))).toBe(false)
  expect(onLinkClick(new MouseEvent('click'))).toBe(true)
  await expectPage(router, '/bets/soccer/north/cup/3-final')
  // Two clicks were made, yet only the plain one reached the callback.
  expect(onClick).toHaveBeenCalledOnce()

  // The ref now equals the event's own id, so the computed address is withdrawn without building
  // the link again.
  activeEventId.value = '3'
  expect(href.value).toBeUndefined()
})

test('an event with incomplete url names is no link', async () => {
  await setUp()
  // One empty part is enough: there is no address, and even a plain click is left unhandled.
  const sportEvent = { id: '3', navigationParameters: { ...navigationParameters, leagueUrlName: '' } }
  const { href, onLinkClick } = useSportlineEventLink({ sportEvent })
  expect([href.value, onLinkClick(new MouseEvent('click'))]).toEqual([undefined, false])
})
