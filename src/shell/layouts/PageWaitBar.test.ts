/*
 * Checks that the wait bar appears while a page's prefetch is pending and goes away afterwards,
 * whether the page opens or is refused. The prefetch is settled by hand, so the waiting state
 * lasts as long as the test needs.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import PageWaitBar from './PageWaitBar.vue'

test.each([
  { end: 'opens', result: undefined },
  { end: 'is refused', result: false },
])('a tap on a page that loads first is answered by a bar, until the page $end', async ({ result }) => {
  const { app } = await setUpApp()
  let finish = (_result: PrefetchResult) => {}
  class SlowPrefetch extends AbstractPrefetch {
    prefetch = () => new Promise<PrefetchResult>((resolve) => (finish = resolve))
  }
  const router = await setUpRouter(app, (routes) =>
    routes.addDefaultRoute({
      name: 'slow',
      path: '/slow',
      component: blankPage,
      prefetch: async () => ({ default: SlowPrefetch }),
    }),
  )
  const bar = mount(PageWaitBar)
  expect(bar.find('.page-wait').exists()).toBe(false)

  // Not awaited yet: the prefetch is settled further down, so waiting here would never end.
  const opened = router.push({ name: 'slow' })
  await vi.waitFor(() => expect(bar.find('.page-wait').exists()).toBe(true))
  finish(result)
  await opened
  await vi.waitFor(() => expect(bar.find('.page-wait').exists()).toBe(false))
})
