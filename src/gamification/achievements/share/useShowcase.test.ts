import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { eventually, logIn, logOut } from '@testing/customerApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useShowcase } from './useShowcase'

test('a logout while a public profile loads does not empty it', async () => {
  const { app, backend } = await setUpApp()
  await logIn(SECOND_CUSTOMER)
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE, path: '/public/:id', component: blankPage }),
  )
  await router.push({ name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE, params: { id: `player-${DEMO_CUSTOMER.login}` } })

  backend.addFault({ operation: 'getAchievements', hold: true, times: 1 })
  const page = mount(defineComponent({ setup: useShowcase, render: () => null }))
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await logOut()
  backend.release()
  await eventually(() => expect(page.vm.status).toBe('ready'))
  expect(page.vm.showcase?.achievements.map(({ id }) => id)).toEqual([1, 6, 9, 10])
})
