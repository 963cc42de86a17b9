/*
 * Checks the helpers that tie work to a component's active time, and the refs that act on a timer.
 * The component tests mount into a keep-alive cache, then park and show the component, and compare
 * what was heard in each phase. The ref tests need no component and drive the values directly.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { useSafeTimeBus } from '@/unused/kernel/lifecycle/useSafeTimeBus'
import { mountIntoParkedPage, mountKeptAlive } from '@testing/mountKeptAlive'
import { onComponentActivated, watchWhenActive } from './activity'
import { createRefWithRollback, useDebouncedRef } from './timedRefs'
import { useRef } from './useRef'
import { useWindowVisibilityChanged } from './windowVisibility'

afterEach(() => vi.useRealTimers())

test('a cached component has one watcher while it is active, and none while it is parked', async () => {
  const source = ref(0)
  const seen: number[] = []
  // With `flush: 'sync'` the callback runs within each write. A second watcher from the double
  // report of the first showing would record 1 twice, and the write of 2 is not made up for on
  // return.
  const component = mountKeptAlive(() => watchWhenActive(source, (value) => seen.push(value), { flush: 'sync' }))
  source.value = 1
  await component.park()
  source.value = 2
  await component.show()
  source.value = 3
  component.unmount()
  source.value = 4
  expect(seen).toEqual([1, 3])
})

test('what comes late to a parked page rests until the page is shown', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const onShown = vi.fn()
  const { show } = await mountIntoParkedPage(() => {
    onComponentActivated(onShown)
    useSafeTimeBus()
  })
  // The late component is mounted already, but its parent chain holds a parked page, so activation
  // is put off rather than used up.
  expect([onShown.mock.calls.length, vi.getTimerCount()]).toEqual([0, 0])
  await show()
  expect([onShown.mock.calls.length, vi.getTimerCount()]).toEqual([1, 1])
})

test('pause and resume reach only an active component', async () => {
  const callback = vi.fn()
  const component = mountKeptAlive(() => useWindowVisibilityChanged(callback))
  document.dispatchEvent(new Event('pause'))
  document.dispatchEvent(new Event('resume'))
  await component.park()
  document.dispatchEvent(new Event('pause'))
  expect(callback.mock.calls).toEqual([[false], [true]])
})

// The second write comes at 150 and moves the end from 200 to 350. The checks fall at 349 and 350,
// so a first timer left running would already have changed the value at 200.
test.each([
  { kind: 'debounced', create: useDebouncedRef<number>, before: 0, after: 2 },
  { kind: 'rollback', create: createRefWithRollback<number>, before: 2, after: 0 },
])('a $kind value counts its delay from the last write', ({ create, before, after }) => {
  vi.useFakeTimers()
  const value = create(0, 200)
  value.value = 1
  vi.advanceTimersByTime(150)
  value.value = 2
  vi.advanceTimersByTime(199)
  expect(value.value).toBe(before)
  vi.advanceTimersByTime(1)
  expect(value.value).toBe(after)
})

test('useRef waits for the first value that satisfies the predicate', async () => {
  const count = ref(0)
  const reached = useRef(count, (value) => value > 1).then(() => count.value)
  count.value = 1
  // Lets the watcher see 1 and refuse it. Without this pause both writes would reach it as one
  // change to 2.
  await nextTick()
  count.value = 2
  expect(await reached).toBe(2)
  await expect(useRef(count)).resolves.toBeUndefined()
})
