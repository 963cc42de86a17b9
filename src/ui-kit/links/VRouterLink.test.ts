/*
 * Checks how a mounted link answers a click, using a real DOM event and a hash-history router.
 * `clickLink` gathers the resulting path, the event, the emitted names and the spies, and the
 * tests assert on that record. One object serves as both router and app router, so a single `push`
 * spy covers both.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { createRouter, createWebHashHistory } from 'vue-router'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { appRouterKey } from '@/routing/useAppRouter'
import { VEmpty } from '@/ui-kit/html/VEmpty'
import VRouterLink from './VRouterLink.vue'

const START = '/live?a=1&b=2'

async function clickLink(props: InstanceType<typeof VRouterLink>['$props'], init: MouseEventInit = {}) {
  const stay = vi.fn()
  const routes = [{ path: '/:page?', component: VEmpty }]
  // A plain router has no `stay`, which the same-page branch calls on the app router.
  const router = Object.assign(createRouter({ history: createWebHashHistory(), routes }), { stay })
  await router.push(START)
  // Spied after the opening navigation, so the push to `START` is not counted.
  const push = vi.spyOn(router, 'push')
  const emitOnBus = vi.spyOn(useEventsBus(), 'emit')

  const link = mount(VRouterLink, { props, global: { plugins: [router], provide: { [appRouterKey]: router } } })
  // Without `cancelable`, `preventDefault` would do nothing and `defaultPrevented` would stay
  // false.
  const click = new MouseEvent('click', { cancelable: true, ...init })
  link.element.dispatchEvent(click)
  await flushPromises()
  const events = Object.keys(link.emitted())
  const path = router.currentRoute.value.fullPath
  link.unmount()

  return { path, click, events, push, stay, emitOnBus }
}

test('a plain click pushes the target, asking to keep the scroll position', async () => {
  // The missing `b=2` makes this a different route from `START`, so it is pushed.
  const { path, click, events, push } = await clickLink({ to: '/live?a=1', saveScrollPosition: true })
  expect([path, click.defaultPrevented]).toEqual(['/live?a=1', true])
  expect(events).toEqual(['before-navigate', 'click'])
  expect(push).toHaveBeenCalledWith(expect.anything(), { saveScrollPosition: true })
})

test('a replacing link adds no history entry', async () => {
  const { path, push } = await clickLink({ to: '/casino', replace: true })
  expect(path).toBe('/casino')
  // The router's own `replace` does not pass through the spied `push` property.
  expect(push).not.toHaveBeenCalled()
})

test('a link to the page already shown keeps it, and scrolls to its top', async () => {
  // The query of `START` in another order still counts as the same route.
  const { push, stay, emitOnBus } = await clickLink({ to: '/live?b=2&a=1' })
  expect(push).not.toHaveBeenCalled()
  expect(stay).toHaveBeenCalledOnce()
  expect(emitOnBus).toHaveBeenCalledWith(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, { smooth: true })
})

test('a click with a modifier key is left to the browser, and still reported', async () => {
  const { click, events, push } = await clickLink({ to: '/casino' }, { shiftKey: true })
  expect([click.defaultPrevented, events]).toEqual([false, ['click']])
  expect(push).not.toHaveBeenCalled()
})

// Both links swallow the click: it is cancelled, yet no event is emitted.
test.each([{ to: '/casino', disabled: true }, { to: { name: 'nowhere' } }])(
  'a link with %o goes nowhere',
  async (props) => {
    vi.spyOn(logger, 'error').mockImplementation(() => {})
    const { path, click, events } = await clickLink(props)
    expect([path, click.defaultPrevented, events]).toEqual([START, true, []])
  },
)
