/*
 * Checks that the prerender guard answers with a location and leaves the router where it was. The
 * cases cover a correct address, one with an outdated name and one whose id is unknown.
 */
import { expect, test } from 'vitest'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { EVENTS } from '@backend/line/fixtures'
import { setUpEventPage } from '@testing/line/setUpEventPage'
import { usePrerenderSportEventDetailsPageNavigationGuard } from './prerenderGuard'

test.each([
  { address: 'its own address', path: EVENTS.live.path, answer: undefined },
  { address: 'a stale address', path: `${EVENTS.live.path}-old`, answer: RouteName.SPORT_EVENT_DETAILS },
  { address: 'a gone event', path: EVENTS.live.path.replace(/\d+-/, '999999-'), answer: RouteName.SPORT_LEAGUE },
])('$address is answered with $answer, without navigating', async ({ path, answer }) => {
  const { router } = await setUpEventPage()
  const to = { ...router.resolve(path), name: RouteName.SPORT_EVENT_DETAILS }

  const location = await usePrerenderSportEventDetailsPageNavigationGuard().prefetch(router, to)

  // For the event's own address the guard gives undefined, which `&&` passes through to match the
  // expected undefined. Other answers are resolved to a route name.
  expect(location && router.resolve(location).name).toBe(answer)
  expect(router.currentRoute.value.name).toBe(RouteName.HOME)
})
