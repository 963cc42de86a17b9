import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually, logIn, startSubscriptions } from '@testing/customerApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useAchievementsDetailsRoutePage } from './useAchievementsDetailsRoutePage'

async function setUp() {
  const { app, backend } = await setUpApp()
  await startSubscriptions()
  await logIn()
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.ACHIEVEMENTS_DETAILS, path: '/list/:id', component: blankPage }),
  )
  await router.push('/list/1')
  const show = () => mount(defineComponent({ setup: useAchievementsDetailsRoutePage, render: () => null }))
  return { backend, show }
}

test('what the socket missed while it was away is asked for when it is back', async () => {
  const { backend, show } = await setUp()
  show()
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
  backend.addFault({ operation: 'getAchievement', hold: true, times: 1 })
  show()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent'))
  backend.setAchievementTally({ wins: 5 })
  await eventually(() => expect(fetch).toHaveBeenCalledTimes(2))
  backend.release()
  await eventually(() => expect(backend.inputsOf('doAchievementMarkAsViewed')).toEqual([{ id: 1 }]))
})
