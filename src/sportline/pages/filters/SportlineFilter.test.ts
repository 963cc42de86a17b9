/*
 * Checks with a real router that tapping the active filter tab cancels a navigation still under
 * way, while tapping the tab of the loading page leaves it running.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRouterStore } from '@/routing/useRouterStore'
import { eventually } from '@testing/eventually'
import { addSlowPage } from '@testing/routing/addSlowPage'
import { expectPage } from '@testing/routing/sampleRoutes'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import SportlineFilter from './SportlineFilter.vue'

test('the tab of the page on show calls off a page that is loading', async () => {
  const { app } = await setUpApp()
  const router = await setUpRouter(app)
  // The slow page stays pending until `arrive` is called.
  const arrive = addSlowPage(router)
  const onClick = vi.fn()
  // The click handler is a mock that does nothing, so the cancelling has to come from the
  // component itself.
  const items = ['/', '/slow'].map((to) => ({ key: to, title: to, to, isActive: to === '/', onClick }))
  const [lit, slow] = mount(SportlineFilter, { props: { items } }).findAll('a')

  // Not awaited here, since it cannot finish before `arrive`; the taps have to happen in between.
  const opened = router.push('/slow')
  await eventually(() => expect(useRouterStore().nextRouteName).toBe('slow'))
  await slow?.trigger('click')
  expect(useRouterStore().nextRouteName).toBe('slow')
  await lit?.trigger('click')
  await eventually(() => expect(useRouterStore().nextRouteName).toBeUndefined())
  // Lets the page load after all, to show that a late arrival no longer takes the visitor away
  // from "/".
  arrive()
  await opened
  await expectPage(router, '/')
})
