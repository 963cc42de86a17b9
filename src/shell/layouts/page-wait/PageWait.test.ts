/*
 * Mounts the wait beside a router whose prefetches stay pending until a test settles them, and
 * checks what is drawn meanwhile and where the navigation ends. A test starts a push without
 * awaiting it, looks at the wait, and then ends the prefetch through the `finish` object that the
 * set-up returns.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { useRouterStore } from '@/routing/useRouterStore'
import { translatedTitle } from '@/routing/records/translatedTitle'
import { useTranslator } from '@/stores/i18n/translator'
import { eventually } from '@testing/eventually'
import { expectPage } from '@testing/routing/sampleRoutes'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import PageWait from './PageWait.vue'

async function setUpWait() {
  const { app } = await setUpApp()
  useTranslator().updateTexts([{ key: 'SLOW_TITLE', value: 'Slow page' }])
  // Holds the resolver of the newest prefetch, whichever route began it. Before a prefetch has
  // begun, a call does nothing, so read `finish.slow` when it is needed and keep no early copy.
  const finish = { slow: (_result?: PrefetchResult) => {} }
  class SlowPrefetch extends AbstractPrefetch {
    prefetch = () => new Promise<PrefetchResult>((resolve) => (finish.slow = resolve))
  }
  const prefetch = async () => ({ default: SlowPrefetch })
  const router = await setUpRouter(
    app,
    (routes) =>
      routes
        .addModalRoute({
          name: 'slow',
          path: '/slow',
          component: blankPage,
          topBar: blankPage,
          title: translatedTitle('SLOW_TITLE'),
          prefetch,
        })
        .addPrefetchRoute({ name: 'elsewhere', path: '/elsewhere', prefetch })
        .addDefaultRoute({ name: 'other', path: '/other', component: blankPage })
        .addDefaultRoute({ name: 'sport', path: '/sport/:name', component: blankPage, prefetch }),
    { history: ['/#/'] },
  )
  const wait = mount(PageWait)
  onTestFinished(() => wait.unmount())
  return { router, wait, finish }
}

test.each([
  { end: 'opens', result: undefined },
  { end: 'is refused', result: false },
])('a page that loads first is drawn at once, with its title, until it $end', async ({ result }) => {
  const { router, wait, finish } = await setUpWait()
  expect(wait.find('.page-wait').exists()).toBe(false)

  // Awaiting this here would hang: the push settles only after the prefetch, which the test ends
  // further down.
  const opened = router.push({ name: 'slow' })
  await eventually(() => expect(wait.find('.page-wait').text()).toBe('Slow page'))
  finish.slow(result)
  await opened
  await eventually(() => expect(wait.find('.page-wait').exists()).toBe(false))
})

test('an address without a page of its own shows only the bar, for it may lead anywhere', async () => {
  const { router, wait, finish } = await setUpWait()
  const opened = router.push({ name: 'elsewhere' })
  await eventually(() => expect(wait.find('.page-wait-bar').exists()).toBe(true))
  // Checked only once the bar is there, or it would pass before anything had been drawn.
  expect(wait.find('.page-wait').exists()).toBe(false)
  finish.slow(false)
  await opened
})

test('the cross calls the page off, and what its prefetcher wants afterwards no longer counts', async () => {
  const { router, wait, finish } = await setUpWait()
  const opened = router.push({ name: 'slow' })
  await eventually(() => expect(wait.find('.page-wait button').exists()).toBe(true))
  await wait.get('.page-wait button').trigger('click')
  await eventually(() => expect(wait.find('.page-wait').exists()).toBe(false))

  // If this late redirect still counted, the path would end as `/other` and not stay at `/`.
  finish.slow({ name: 'other' })
  await opened
  expect(router.currentRoute.value.path).toBe('/')
})

// `/sport/tennis` shares its route record with `/sport/football`, so there only the parameter
// tells the two pages apart.
test.each([
  { page: 'a page', address: '/slow' },
  { page: 'the like of it', address: '/sport/tennis' },
  { page: 'an address that leads elsewhere', address: '/elsewhere' },
])('Back keeps the page on show while $page is loading, even if that comes the same moment', async ({ address }) => {
  const { router, finish } = await setUpWait()
  async function askFor(path: string) {
    // A new resolver in `finish.slow` shows that the prefetch for this path has begun. Without the
    // comparison, the next `finish.slow()` could settle an earlier promise again, which does
    // nothing.
    const { slow } = finish
    const opened = router.push(path)
    await eventually(() => expect(finish.slow).not.toBe(slow))
    // Wrapped in an object, because an async function that returns a bare promise waits for it,
    // and `askFor` would then hang until the page had loaded.
    return { opened }
  }
  const { opened } = await askFor('/sport/football')
  finish.slow()
  await opened

  await askFor(address)
  history.back()
  // The browser has gone back by then, but not forward again.
  setTimeout(() => finish.slow())
  // Football is on show all along, so its path alone proves nothing until no navigation is under
  // way. The second Back must then reach `/`, which shows that the first one used up no entry.
  await eventually(() => expect(useRouterStore().nextRouteName).toBeUndefined())
  await expectPage(router, '/sport/football')
  history.back()
  await expectPage(router, '/')
})
