/*
 * Opens region and league addresses in the assembled line pages and checks where the visitor ends
 * up: on a corrected address, on the nearest level that still has content, or on the 404 page. The
 * later tests change or hold up the backend to see that the guards and the league store cope with
 * vanished events and with answers that come too late.
 */
import { expect, test } from 'vitest'
import { flatMapSportElementsList } from '@/sportline/data/model/treeTransforms'
import { useLeaguePageStore } from '@/sportline/pages/league/useLeaguePageStore'
import { getIsBrokenUrl } from '@/sportline/pages/region/regionAddress'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'
import { leaguePathOf, LEAGUES } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpLinePages } from '@testing/line/setUpLinePages'

// An id that is not a number ends at 404, while a known id with a wrong sport or name is
// corrected: 11 under tennis leads to soccer. An unknown numeric id climbs the tree instead, to
// the region, the sport or home. The live row keeps its /live prefix when its name is corrected.
test.each([
  { from: '/bets/soccer/x-northland', to: '/404' },
  { from: '/bets/tennis/11-elsewhere', to: '/bets/soccer/11-northland' },
  { from: '/bets/soccer/11-northland-31-12-2024', to: '/bets/soccer/11-northland' },
  { from: '/bets/soccer/9999-atlantis', to: '/bets/soccer' },
  { from: '/bets/soccer/northland/x-premier-division', to: '/404' },
  { from: '/live/soccer/northland/101-wrong', to: '/live/soccer/northland/101-premier-division' },
  { from: '/top/soccer/northland/9999-gone', to: '/bets/soccer/11-northland' },
  { from: '/bets/golf/atlantis/9999-gone', to: '/' },
])('$from leads to $to', async ({ from, to }) => {
  const { open } = await setUpLinePages()
  expect(await open(from)).toBe(to)
})

// A date at the end breaks a name only if its day and month can exist: 31-12-2024 counts, while
// day 32 and month 13 do not.
test.each([
  ['cup-31-12-2024', true],
  ['01-01-2024', true],
  ['32-12-2024', false],
  ['31-13-2024', false],
  ['x1-12-2024', false],
  ['', false],
])('the region name "%s" is broken: %s', (urlName, isBroken) => {
  expect(getIsBrokenUrl({ params: { urlName } })).toBe(isBroken)
})

test('a league whose last event has gone leads to its region, with a way back to the sport', async () => {
  const { backend, router, open } = await setUpLinePages()
  // The league loses its events one by one, so the redirect has to pass over it to its region.
  for (const { id } of backend.eventsOfLeague(LEAGUES.cup.id)) backend.removeEvent(id)
  expect(await open(leaguePathOf(LEAGUES.cup))).toBe('/bets/soccer/12-southmark')
  expect(router.resolve(useNavigationBackButtonStore().getBackLocation() ?? '/').path).toBe('/bets/soccer')
})

test('the late answer, the version tag and the redirect of one league do not reach the next', async () => {
  const { backend, router, open, sent } = await setUpLinePages()
  await open(leaguePathOf(LEAGUES.shield))
  // Only one request is held, so the answer for the cup can overtake that for the premier league.
  backend.addFault({ path: '/api-2/betline/events', hold: true, times: 1 })
  const overtaken = open(`/bets/soccer/northland/${LEAGUES.premier.id}-wrong`)
  // Going on before the request is held could let the cup's request take the hold instead.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await open(leaguePathOf(LEAGUES.cup))
  backend.release()
  await overtaken
  const store = useLeaguePageStore()
  await store.initialRequests()

  // The wrong name in the overtaken address calls for a correction, which must not pull the
  // visitor back from the cup.
  expect(router.currentRoute.value.path).toBe(leaguePathOf(LEAGUES.cup))
  const listed = flatMapSportElementsList(store.matches ? [store.matches] : [])
  expect(new Set(listed.map(({ league }) => league.name))).toEqual(new Set([LEAGUES.cup.name]))
  // Exactly one request for changes is expected, and it carries the cup's id.
  expect(sent('/changes').map((query) => query.league_id)).toEqual([String(LEAGUES.cup.id)])
})
