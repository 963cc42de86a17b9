/*
 * Mounts each directive on a bare div and checks the classes, attributes, events or calls that
 * result. One helper does the mounting: it feeds the directive from a prop, so changing that prop
 * runs the update hooks with the old and the new value. Timers and the date are faked, and what a
 * test DOM cannot supply, such as widths and an intersection observer, is replaced in the test
 * that needs it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { defineComponent, h, withDirectives, type Directive } from 'vue'
import { setCollectHandler } from '@/kernel/dom/collectHandler'
import { createDisplayValueChangeDirective } from './createDisplayValueChangeDirective'
import { TEST_LOCATORS_PROPERTY } from './testLocators'
import { vAutoId } from './vAutoId'
import { vAutoResize } from './vAutoResize'
import { vCollect } from './vCollect'
import { vDataTest } from './vDataTest'
import { vVisibility } from './vVisibility'

function mountWith(directive: Directive, value: unknown, { modifiers = {}, hasTestHooks = false } = {}) {
  const host = defineComponent(
    (props: { value: unknown }) => () => withDirectives(h('div'), [[directive, props.value, '', modifiers]]),
    { props: ['value'] },
  )
  // The flag is set by a plugin because it must be in place before the first render: `vAutoId`
  // already reads it in `beforeMount`.
  return mount(host, {
    props: { value },
    global: { plugins: [(app) => (app.config.globalProperties[TEST_LOCATORS_PROPERTY] = hasTestHooks)] },
  })
}

// Only these three are faked. Promises stay real, so awaited renders finish without moving the
// clock.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] }))
afterEach(() => void vi.useRealTimers())

describe('the highlight of a changed value', () => {
  const classes = { moveUp: 'up', moveDown: 'down' }

  test('shows only the latest direction, for the full time after it', async () => {
    const odds = mountWith(
      { updated: createDisplayValueChangeDirective({ ...classes, autoDirection: true }) },
      { value: 1.5 },
    )
    await odds.setProps({ value: { value: 1.65 } })
    expect(odds.classes()).toEqual(['up'])

    vi.advanceTimersByTime(2000)
    await odds.setProps({ value: { value: 1.4 } })
    // This makes 4999 ms in all. The timer of the rise, due at 3000, would have removed the class
    // by now had the fall not cancelled it; the fall's own timer ends at 2000 + 3000 = 5000.
    vi.advanceTimersByTime(2999)
    expect(odds.classes()).toEqual(['down'])
    vi.advanceTimersByTime(1)
    expect(odds.classes()).toEqual([])
  })

  // Without `autoDirection` the numbers decide only whether anything changed: going from 2 to 1
  // with `rise` still shows "up", while an unchanged 2 shows nothing even with `fall`.
  test.each([
    { value: 1, moveTo: 'rise', shown: ['up'] },
    { value: 1, moveTo: 'still', shown: [] },
    { value: 2, moveTo: 'fall', shown: [] },
  ])('going from 2 to $value with the direction $moveTo shows $shown', async ({ shown, ...next }) => {
    const updated = createDisplayValueChangeDirective({ ...classes, upDirection: 'rise', downDirection: 'fall' })
    const odds = mountWith({ updated }, { value: 2 })
    await odds.setProps({ value: next })
    expect(odds.classes()).toEqual(shown)
  })
})

// With `minSpace` 0 a child of 95 already overflows a parent of 100, so the limit lies below the
// parent's full width.
test.each([
  { childWidth: 95, overflows: true },
  { childWidth: 90, overflows: false },
])('a child of $childWidth pixels overflows a parent of 100: $overflows', async ({ childWidth, overflows }) => {
  const sized = (value: number) => Object.defineProperty(document.createElement('div'), 'offsetWidth', { value })
  const childRef = sized(childWidth)
  const onResized = vi.fn()
  const host = mountWith(vAutoResize, { childRef, parentRef: sized(100), classOnOverflow: 'tight', minSpace: 0 })
  // The listener is added after mounting, so the event has to come later than the mount itself. It
  // is heard on the directive's own element, while the class goes on `childRef`.
  host.element.addEventListener('auto-resized', onResized)
  await flushPromises()

  expect(childRef.classList.contains('tight')).toBe(overflows)
  expect(onResized).toHaveBeenCalledTimes(overflows ? 1 : 0)
})

test.each([
  { throttle: false, calls: 5 },
  { throttle: true, calls: 2 },
])('five quick clicks with throttle $throttle are counted $calls times', async ({ throttle, calls }) => {
  const host = mountWith(vCollect, { promo: 'misclick' }, { modifiers: { throttle } })
  const handler = vi.fn()
  setCollectHandler(handler)

  for (let click = 0; click < 5; click++) await host.trigger('click')
  // The clock stands still during the five clicks; moving it on lets out a call that the throttle
  // held back.
  vi.advanceTimersByTime(1000)
  expect(handler.mock.calls).toEqual(Array.from({ length: calls }, () => [{ promo: 'misclick' }]))
})

// A `type` without an `el` writes nothing, and only a leading K before a capital is cut, so
// "JButton" stays whole.
test.each([
  {
    directive: vDataTest,
    value: { el: 'stake', type: 1 },
    written: { 'data-test-el': 'stake', 'data-test-attr-type': '1' },
  },
  { directive: vDataTest, value: { type: 'total' }, written: {} },
  { directive: vAutoId, value: 'KSpinner', written: { 'data-auto-id': 'Spinner' } },
  { directive: vAutoId, value: 'JButton', written: { 'data-auto-id': 'JButton' } },
])('$value is written as $written, and only while test hooks are on', ({ directive, value, written }) => {
  expect(mountWith(directive, value, { hasTestHooks: true }).attributes()).toEqual(written)
  expect(mountWith(directive, value).attributes()).toEqual({})
})

test('watched elements share one observer; "once" hears only the first appearance, false switches off', async () => {
  // Holds the callback of each observer created, so its length tells how many there are.
  const reporters: ((entries: object[]) => void)[] = []
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(report: (entries: object[]) => void) {
        reporters.push(report)
      }
      /**
       * Sends no first report, so the callbacks hear only what the test reports by hand.
       */
      observe() {}
      unobserve() {}
    },
  )
  const [always, once] = [vi.fn(), vi.fn()]
  const first = mountWith(vVisibility, { callback: always })
  const second = mountWith(vVisibility, { callback: once, once: true })
  const report = (isIntersecting: boolean) =>
    reporters[0]?.([first, second].map(({ element }) => ({ target: element, isIntersecting, intersectionRatio: 1 })))

  // The repeated true is dropped, so the first callback hears false, true, false. The second
  // passes over the opening false and is used up by the first true.
  for (const isVisible of [false, true, true, false]) report(isVisible)
  await first.setProps({ value: false })
  // Names both elements although neither should still be listening, so a callback that was not
  // switched off would show up as an extra call.
  report(true)

  expect(reporters).toHaveLength(1)
  expect(always.mock.calls).toEqual([[false], [true], [false]])
  expect(once.mock.calls).toEqual([[true]])
})
