/*
 * Mounts the status components and checks what the customer would see or press: rounding and ticks
 * in bars and rings, the end of a countdown, and which element acts as the button in an informer
 * or a hint. Expected values sit on the edges, such as just below 100 per cent or a millisecond
 * before the end.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import VHintBlock from './hint/VHintBlock.vue'
import { ProgressHeight } from './progress/progressOptions'
import VCircularProgress from './progress/VCircularProgress.vue'
import VCountdownProgress from './progress/VCountdownProgress.vue'
import VLinearProgress from './progress/VLinearProgress.vue'
import VInformer from './VInformer.vue'

afterEach(() => void vi.useRealTimers())

// Progress past the goal is not capped, and 125% earns no tick because only exactly 100 does. The
// 4.35 row needs the rounding margin to reach 100. A goal of 0 is replaced by 100, and the tiny
// height hides the tick.
test.each([
  { props: { value: 29 }, width: '29%', hasTick: false },
  { props: { value: 1, of: 3 }, width: '33%', hasTick: false },
  { props: { value: 250, of: 200 }, width: '125%', hasTick: false },
  { props: { value: 4.35, of: 4.35 }, width: '100%', hasTick: true },
  { props: { value: 100, of: 0, height: ProgressHeight.TINY }, width: '100%', hasTick: false },
])('a bar of $props is $width wide', ({ props, width, hasTick }) => {
  const bar = mount(VLinearProgress, { props })
  expect(bar.get<HTMLElement>('.linear-progress__bar').element.style.width).toBe(width)
  expect(bar.findComponent(VIcon).exists()).toBe(hasTick)
})

// 99.9 is rounded down to 99, so the tick replaces the text only at a full 100. At 0 the arc is
// hidden altogether.
test.each([
  { percentage: 0, text: '0 %', hasArc: false },
  { percentage: 99.9, text: '99 %', hasArc: true },
  { percentage: 100, text: '', hasArc: true },
])('a ring at $percentage says "$text"', ({ percentage, text, hasArc }) => {
  const ring = mount(VCircularProgress, { props: { percentage } })
  expect(ring.text()).toBe(text)
  expect(ring.findComponent(VIcon).exists()).toBe(!text)
  expect(ring.get<SVGElement>('.ring__arc').element.style.display).toBe(hasArc ? '' : 'none')
})

test('a countdown finishes on time, unless it is unmounted first', () => {
  vi.useFakeTimers()
  const onFinish = vi.fn()
  mount(VCountdownProgress, { props: { duration: 5, onFinish } })
  // Shares the spy with the countdown above, so a single call at the end also proves that this one
  // stayed silent.
  mount(VCountdownProgress, { props: { duration: 5, onFinish } }).unmount()

  vi.advanceTimersByTime(4999)
  expect(onFinish).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(onFinish).toHaveBeenCalledOnce()
})

test("an informer's cancel button takes the row's place as the button", async () => {
  const onClick = vi.fn()
  const informer = mount(VInformer, {
    props: { value: '$ 5', number: 0, isClickable: true, showCancelButton: true, onClick },
  })
  await informer.get('button').trigger('click')

  expect(informer.attributes('role')).toBeUndefined()
  expect(informer.text()).toBe('$ 5')
  // One call with no arguments: the click is not counted a second time for the row, and the DOM
  // event is not passed on.
  expect(onClick.mock.calls).toEqual([[]])
})

test('a hint prefers its label to its content, and is a button only while it holds none', async () => {
  const hint = mount(VHintBlock, { props: { label: 'Short', isClickable: true }, slots: { default: 'Long' } })
  expect(hint.text()).toBe('Short')
  expect(hint.attributes('role')).toBe('button')

  // An accept label puts a real button inside the hint, which then gives up its own button role.
  await hint.setProps({ labelAccept: 'Yes' })
  await hint.get('button').trigger('click')
  expect(hint.attributes('role')).toBeUndefined()
  expect(hint.emitted('on-accept')).toHaveLength(1)
})
