/*
 * Tests the showcase on another customer's public profile: a logout must not empty it, and a
 * hidden nickname must stay hidden. Both tests log in as one customer, go to the address of
 * another and mount the composable in a component that renders nothing.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useShowcase } from './useShowcase'

/**
 * `show` is a function because mounting starts the load: a test has to place its fault or its stub
 * first. The route must be in place by then too, since the composable reads it at setup.
 */
async function setUp() {
  const { app, backend } = await setUpApp()
  await logIn(SECOND_CUSTOMER)
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({ name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE, path: '/public/:id', component: blankPage }),
  )
  await router.push({ name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE, params: { id: `player-${DEMO_CUSTOMER.login}` } })
  return { backend, show: () => mount(defineComponent({ setup: useShowcase, render: () => null })) }
}

test('a logout while a public profile loads does not empty it', async () => {
  const { backend, show } = await setUp()
  backend.addFault({ operation: 'getAchievements', hold: true, times: 1 })
  const page = show()
  // Makes sure that the request is under way before the logout; otherwise the test could pass
  // without an answer ever being late.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await logOut()
  backend.release()
  await eventually(() => expect(page.vm.status).toBe('ready'))
  expect(page.vm.showcase?.achievements.map(({ id }) => id)).toEqual([1, 6, 9, 10])
})

test('a nickname that its owner hides is not shown, even when the server sends it', async () => {
  const { show } = await setUp()
  // Taken before the stub replaces it, or the stub would call itself.
  const { fetch } = globalThis
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const answer = await fetch(...request)
    const text = await answer.text()
    // A body can be read only once, so the changed text needs a new response; the old one lends
    // its status and headers.
    return new Response(text.replace('"isHiddenNickname":false', '"isHiddenNickname":true'), answer)
  })
  const page = show()
  await eventually(() => expect(page.vm.showcase?.profile).toMatchObject({ isHiddenNickname: true, nickname: '' }))
})
