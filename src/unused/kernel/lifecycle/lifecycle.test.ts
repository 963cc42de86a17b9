/*
 * Tests three composition helpers under fake timers: refs made from a record, a pop-up bound to
 * its component, and a clock that rests while its page is cached. The pop-up and clock tests mount
 * real components, because both helpers depend on lifecycle hooks.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, KeepAlive, nextTick, isReadonly, ref } from 'vue'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { toReactiveRefs } from './toReactiveRefs'
import { useSafeTimeBus } from './useSafeTimeBus'
import { useWindowComposable } from './useWindowComposable'

// The clock starts at 0, so the times expected below are milliseconds since the test began.
beforeEach(() => void vi.useFakeTimers({ now: 0 }))
afterEach(() => void vi.useRealTimers())

test('toReactiveRefs keeps refs, follows getters and wraps values', () => {
  const count = ref(1)
  const refs = toReactiveRefs({ count, double: () => count.value * 2, label: 'a' })
  count.value = 2
  // Identity matters here: a copy would not follow later writes to count.
  expect(refs.count).toBe(count)
  expect([refs.double.value, isReadonly(refs.double), refs.label.value]).toEqual([4, true, 'a'])
})

test('a pop-up is heard only from its own window and origins, and closes with the component', () => {
  const popup = { closed: false, close: vi.fn() }
  // The first call is refused with null and later calls return the fake window, hence false and
  // then true below.
  vi.stubGlobal('open', vi.fn().mockReturnValueOnce(null).mockReturnValue(popup))
  const { result, unmount } = mountKeptAlive(() => useWindowComposable({ url: 'https://id.test/login' }))
  // A plain event with assigned fields lets the fake pop-up stand as the source, which the
  // MessageEvent constructor would not accept.
  const send = (data: string, origin: string, source: unknown) =>
    window.dispatchEvent(Object.assign(new Event('message'), { data, origin, source }))

  expect([result.open(), result.open(), result.isOpened.value]).toEqual([false, true, true])
  send('good', 'https://id.test', popup)
  // This origin merely begins with the right text, so only a comparison of whole origins refuses
  // it.
  send('other origin', 'https://id.test.evil.test', popup)
  send('other window', 'https://id.test', window)
  expect(result.messageEvent.value.data).toBe('good')

  // A plain property change triggers no reactivity, so isOpened has to look at the window on each
  // read.
  popup.closed = true
  expect(result.isOpened.value).toBe(false)
  unmount()
  expect(popup.close).toHaveBeenCalledOnce()
})

test('a cached page ticks only while shown, and comes back with the present time', async () => {
  const isShown = ref(true)
  const onTick = vi.fn()
  const Clock = defineComponent(() => {
    const { now, subscribe } = useSafeTimeBus()
    subscribe(onTick)
    return () => h('time', now.value)
  })
  const wrapper = mount(() => h('div', h(KeepAlive, null, [isShown.value ? h(Clock) : null])))
  vi.advanceTimersByTime(1000)

  isShown.value = false
  await nextTick()
  vi.advanceTimersByTime(5000)
  isShown.value = true
  await nextTick()
  // Hidden at 1000 and shown again 5000 later, the page reads 6000 before any new tick.
  expect(wrapper.text()).toBe('6000')
  vi.advanceTimersByTime(1000)

  wrapper.unmount()
  vi.advanceTimersByTime(5000)
  // Nothing was delivered for 2000 to 6000 or after the unmount, and the refresh at 6000 did not
  // call the subscriber.
  expect(onTick.mock.calls).toEqual([[1000], [7000]])
})
