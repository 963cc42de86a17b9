/*
 * Drives the observer helpers through fake platform observers and a stubbed window size, so
 * reports arrive exactly when a test sends them. Components are mounted with `mountKeptAlive`,
 * whose `park` and `show` switch them between inactive and active. Awaiting `nextTick` lets Vue's
 * watchers react to a changed ref before the next report goes out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, ref, shallowRef } from 'vue'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { doAfterScrollVisibilityCheck } from './doAfterScrollVisibilityCheck'
import { useLifecycleResizeObserver } from './resizeObservers'
import { useElementSize } from './useElementSize'
import { useIntersectionObserver } from './useIntersectionObserver'
import { useSlidingSelection } from './useSlidingSelection'
import { useWindowResize } from './useWindowResize'

/**
 * Replaces the global observer class and returns a function that plays the platform: it hands one
 * entry to the callback registered for an element. The map holds one callback per element, so a
 * later `observe` of the same element takes the place of the earlier one.
 */
function stubObserver(name: string) {
  const observed = new Map<Element, (entries: object[]) => void>()
  class FakeObserver {
    constructor(private readonly callback: (entries: object[]) => void) {}
    observe(element: Element) {
      observed.set(element, this.callback)
    }
    disconnect() {
      // The callback serves as the observer's identity, so disconnecting leaves the elements of
      // other observers registered.
      for (const [element, callback] of observed) if (callback === this.callback) observed.delete(element)
    }
  }
  vi.stubGlobal(name, FakeObserver)
  // A report for an element that is no longer observed goes nowhere, which is how the tests detect
  // a disconnect.
  return (target: Element, entry: object = {}) => observed.get(target)?.([{ target, ...entry }])
}

/**
 * The sizes are set before the event is sent, because a listener without debounce reads them
 * during the dispatch.
 */
function resizeWindow(innerWidth: number, innerHeight = 800) {
  vi.stubGlobal('innerWidth', innerWidth)
  vi.stubGlobal('innerHeight', innerHeight)
  window.dispatchEvent(new Event('resize'))
}

const createElement = () => document.createElement('div')

// The deltas expected below count from this width of 400.
beforeEach(() => resizeWindow(400))
afterEach(() => vi.useRealTimers())

test('a resize observer follows its target and rests while the component is parked', async () => {
  const resize = stubObserver('ResizeObserver')
  const [first, second] = [createElement(), createElement()]
  const target = shallowRef(first)
  const callback = vi.fn()
  const component = mountKeptAlive(() => useLifecycleResizeObserver(target, callback))
  target.value = second
  // The watcher moves the observer to the second element only after the flush.
  await nextTick()
  resize(first, { step: 1 })
  resize(second, { step: 2 })
  await component.park()
  resize(second, { step: 3 })
  await component.show()
  resize(second, { step: 4 })
  // Step 1 is lost because its element was given up, and step 3 because the component was parked.
  expect(callback.mock.calls.map(([[entry]]) => entry.step)).toEqual([2, 4])
})

test('an element size is the reported box, zero without an element and the initial size with a new one', async () => {
  const resize = stubObserver('ResizeObserver')
  const element = createElement()
  const target = shallowRef<HTMLElement | null>(element)
  const { result } = mountKeptAlive(() => useElementSize(target, { width: 5, height: 6 }, { box: 'border-box' }))
  const size = () => [result.width.value, result.height.value]

  resize(element, { borderBoxSize: [{ inlineSize: 30, blockSize: 40 }] })
  expect(size()).toEqual([30, 40])
  target.value = null
  await nextTick()
  expect(size()).toEqual([0, 0])
  // A new element shows the initial 5 by 6 until its first report, not the 30 by 40 of the old
  // one.
  target.value = createElement()
  await nextTick()
  expect(size()).toEqual([5, 6])
})

test('in once mode a late target is reported until it first intersects, whatever changes afterwards', async () => {
  const intersect = stubObserver('IntersectionObserver')
  const element = createElement()
  const target = shallowRef<HTMLElement>()
  const options = ref({ threshold: 0 })
  const callback = vi.fn()
  mountKeptAlive(() => useIntersectionObserver(target, callback, options, true))
  target.value = element
  await nextTick()
  intersect(element, { isIntersecting: false })
  intersect(element, { isIntersecting: true })
  // The first intersection has already dropped the observer, so changed options must not connect a
  // new one; the report after this finds no callback.
  options.value = { threshold: 1 }
  await nextTick()
  intersect(element, { isIntersecting: true })
  expect(callback.mock.calls).toEqual([[false], [true]])
})

test('a visibility check answers once, or says that it cannot', () => {
  const intersect = stubObserver('IntersectionObserver')
  const element = createElement()
  const answers: string[] = []
  const options = {
    callbackIfVisible: () => answers.push('visible'),
    callbackIfHidden: () => answers.push('hidden'),
    callbackIfUnavailable: () => answers.push('unavailable'),
  }
  doAfterScrollVisibilityCheck(element, options)
  intersect(element, { isIntersecting: false })
  // The check disconnected itself on the first answer, so this adds nothing.
  intersect(element, { isIntersecting: true })
  vi.stubGlobal('IntersectionObserver', undefined)
  doAfterScrollVisibilityCheck(element, options)
  expect(answers).toEqual(['hidden', 'unavailable'])
})

test('window resizes are reported while the condition holds and the component is active', async () => {
  const condition = ref(true)
  const deltas: number[] = []
  const component = mountKeptAlive(() => useWindowResize(({ deltaX }) => deltas.push(deltaX), { condition }))
  resizeWindow(390)

  condition.value = false
  await nextTick()
  resizeWindow(300)
  await component.park()
  condition.value = true
  await nextTick()
  resizeWindow(350)

  await component.show()
  resizeWindow(355)
  // 400 - 390 gives 10. The widths 300 and 350 pass unreported, and showing the component takes a
  // new starting size of 350, so 350 - 355 gives -5.
  expect(deltas).toEqual([10, -5])
})

test('the selection marker moves after a change of width, not of height', async () => {
  vi.useFakeTimers()
  const { result } = mountKeptAlive(() => useSlidingSelection(0))
  const strip = createElement()
  // A detached element has no layout, so its offsets are defined by hand.
  strip.append(Object.defineProperties(createElement(), { offsetLeft: { value: 80 }, offsetWidth: { value: 60 } }))
  result.container.value = strip

  // The width stays 400, so the delta is 0 and no placement follows even after the debounce has
  // run out.
  resizeWindow(400, 500)
  await vi.advanceTimersByTimeAsync(100)
  expect(result.positionCalculated.value).toBe(false)
  resizeWindow(360, 500)
  await vi.advanceTimersByTimeAsync(100)
  expect(result.selectionStyle.value).toEqual({ transform: 'translateX(80px)', width: '60px' })
})
