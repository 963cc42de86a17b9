import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually, logIn, startSubscriptions } from '@testing/customerApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useAchievementsDetailsRoutePage } from './useAchievementsDetailsRoutePage'

test('an achievement counts as viewed, also when an event reloads it before it has come', async () => {
  const { app, backend } = await setUpApp()
  await startSubscriptions()
  await logIn()
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.ACHIEVEMENTS_DETAILS, path: '/list/:id', component: blankPage }),
  )
  await router.push('/list/1')

  const fetch = vi.spyOn(useAchievementsStore(), 'fetchAchievementById')
  backend.addFault({ operation: 'getAchievement', hold: true, times: 1 })
  mount(defineComponent({ setup: useAchievementsDetailsRoutePage, render: () => null }))
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onAchievementEvent'))
  backend.setAchievementTally({ wins: 5 })
  await eventually(() => expect(fetch).toHaveBeenCalledTimes(2))
  backend.release()
  await eventually(() => expect(backend.inputsOf('doAchievementMarkAsViewed')).toEqual([{ id: 1 }]))
})
