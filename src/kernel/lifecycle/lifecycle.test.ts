import { afterEach, expect, test, vi } from 'vitest'
import { isReadonly, nextTick, ref } from 'vue'
import { mountIntoParkedPage, mountKeptAlive } from '@testing/mountKeptAlive'
import { useSafeTimeBus } from '@/kernel/time/useTimeBus'
import { onComponentActivated, watchWhenActive } from './activity'
import { createRefWithRollback, useDebouncedRef } from './timedRefs'
import { toReactiveRefs } from './toReactiveRefs'
import { useRef } from './useRef'
import { useWindowComposable } from './useWindowComposable'
import { useWindowVisibilityChanged } from './windowVisibility'

afterEach(() => vi.useRealTimers())

test('a cached component has one watcher while it is active, and none while it is parked', async () => {
  const source = ref(0)
  const seen: number[] = []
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
  await nextTick()
  count.value = 2
  expect(await reached).toBe(2)
  await expect(useRef(count)).resolves.toBeUndefined()
})

test('toReactiveRefs keeps refs, follows getters and wraps values', () => {
  const count = ref(1)
  const refs = toReactiveRefs({ count, double: () => count.value * 2, label: 'a' })
  count.value = 2
  expect(refs.count).toBe(count)
  expect([refs.double.value, isReadonly(refs.double), refs.label.value]).toEqual([4, true, 'a'])
})

test('a pop-up is heard only from its own window and origins, and closes with the component', () => {
  const popup = { closed: false, close: vi.fn() }
  vi.stubGlobal('open', vi.fn().mockReturnValueOnce(null).mockReturnValue(popup))
  const { result, unmount } = mountKeptAlive(() => useWindowComposable({ url: 'https://id.test/login' }))
  const send = (data: string, origin: string, source: unknown) =>
    window.dispatchEvent(Object.assign(new Event('message'), { data, origin, source }))

  expect([result.open(), result.open(), result.isOpened.value]).toEqual([false, true, true])
  send('good', 'https://id.test', popup)
  send('other origin', 'https://id.test.evil.test', popup)
  send('other window', 'https://id.test', window)
  expect(result.messageEvent.value.data).toBe('good')

  popup.closed = true
  expect(result.isOpened.value).toBe(false)
  unmount()
  expect(popup.close).toHaveBeenCalledOnce()
})
