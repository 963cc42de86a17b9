/*
 * Runs the details page against a test backend and a router, and checks how loading, socket events
 * and failures work together. The cases hold, fail or drop traffic at chosen moments, so that an
 * event meets a load that is pending or has failed. The last one stubs the store to check when the
 * condition gets a button.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { TransitionRoute } from '@/api/enums/achievements'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { logger } from '@/kernel/logging/logger'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useAchievementsDetailsRoutePage } from './useAchievementsDetailsRoutePage'

/**
 * Gives the backend and a function that mounts the page, so that a case can prepare faults or
 * spies before anything is loaded.
 */
async function setUp() {
  const { app, backend } = await setUpApp()
  await startSubscriptions()
  await logIn()
  const router = await setUpRouter(app, (routes) =>
    routes
      .addDefaultRoute({ name: RouteName.ACHIEVEMENTS_DETAILS, path: '/list/:id', component: blankPage })
      .addDefaultRoute({ name: RouteName.SPORT_LEAGUE, path: '/:urlName', component: blankPage }),
  )
  // The page reads its id from the address and loads during setup, so the address has to be in
  // place before it is mounted.
  await router.push('/list/1')
  const show = () => mount(defineComponent({ setup: useAchievementsDetailsRoutePage, render: () => null }))
  return { backend, show }
}

test('what the socket missed while it was away is asked for when it is back', async () => {
  const { backend, show } = await setUp()
  show()
  // Until the subscription has reached the backend, a dropped socket would not show that the page
  // catches up on return.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent'))
  await eventually(() => expect(backend.inputsOf('getAchievement')).toHaveLength(1))
  // Long enough after the last connection for the next to be made at once.
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 10_000)
  backend.dropSockets()
  await eventually(() => expect(backend.inputsOf('getAchievement')).toHaveLength(2))
})

test('an achievement counts as viewed, also when an event reloads it before it has come', async () => {
  const { backend, show } = await setUp()
  const fetch = vi.spyOn(useAchievementsStore(), 'fetchAchievementById')
  // Only the first request is held. The one that the event causes goes through to the backend, so
  // two loads overlap.
  backend.addFault({ operation: 'getAchievement', hold: true, times: 1 })
  show()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent'))
  backend.setAchievementTally({ wins: 5 })
  await eventually(() => expect(fetch).toHaveBeenCalledTimes(2))
  backend.release()
  // The list must hold exactly one entry: two loads of the same achievement still mark it once.
  await eventually(() => expect(backend.inputsOf('doAchievementMarkAsViewed')).toEqual([{ id: 1 }]))
})

test('an event after a failed load leaves the notice of the failure up until it has brought the achievement', async () => {
  const { backend, show } = await setUp()
  backend.addFault({ operation: 'getAchievement', error: { errorCode: 'BUSY' } })
  const { vm } = show()
  await eventually(() => expect(vm.status).toBe('failed'))
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent'))

  backend.clearFaults()
  // The reload is held so that the status can be read while the request is under way.
  backend.addFault({ operation: 'getAchievement', hold: true })
  backend.setAchievementTally({ wins: 5 })
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // A plain load might show itself as loading here; the reload after an event must leave the
  // failure in place until there is something to show.
  expect(vm.status).toBe('failed')
  backend.release()
  await eventually(() => expect(vm.status).toBe('ready'))
})

test.each([
  { transitionParams: [{ key: 'urlName', value: 'premier' }], hasButton: true },
  { transitionParams: [], hasButton: false },
])(
  'a condition has a button only when its page has an address: $hasButton',
  async ({ transitionParams, hasButton }) => {
    const { show } = await setUp()
    vi.spyOn(logger, 'error').mockReturnValue()
    // The stub carries neither a game nor a sport reference, so the button depends only on whether
    // the route can be resolved from the parameters.
    vi.spyOn(useAchievementsStore(), 'fetchAchievementById').mockResolvedValue({
      id: 1,
      name: 'Season ticket',
      transitionRoute: TransitionRoute.SPORTLINE_LEAGUE,
      transitionParams,
    })
    const page = show()
    await eventually(() => expect(page.vm.status).toBe('ready'))
    // The league route needs a urlName. With 'premier' it has an address, and with an empty list
    // it has none, although the route itself is registered.
    expect(!!page.vm.conditionAction).toBe(hasButton)
  },
)
