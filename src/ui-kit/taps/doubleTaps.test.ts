/*
 * Sends pairs of taps to a small page and checks whether the second reaches its target. Clock and
 * event times are set by hand, relative to a start that moves on by a minute per test. `drawAt`
 * lets a frame pass at a given time, which fixes when the first tap counts as drawn.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import './doubleTaps'

// Each test begins long after the taps of the one before.
let start = 0

/** What the last tap did is on the screen then. */
async function drawAt(time: number) {
  vi.spyOn(performance, 'now').mockReturnValue(start + time)
  await nextAnimationFrame()
}

beforeEach(async () => {
  // Lets a drawing that is still awaited end; its time would otherwise stay Infinity, and the next
  // test's first tap could be refused.
  await drawAt(0)
  start += 60_000
  document.body.innerHTML = `<button id="first"><span></span></button><button id="next"></button>
    <label><span></span><input></label><div data-keypad><button id="one"></button><button id="two"></button></div>`
})

function send(event: Event, at: number, target: Element) {
  Object.defineProperty(event, 'timeStamp', { value: start + at })
  target.dispatchEvent(event)
}

function tap(selector: string, at: number, { x = 50, detail = 1 } = {}) {
  const target = document.querySelector(selector)
  if (!target) throw new Error(`Nothing is ${selector}`)
  const point = { clientX: x, clientY: 50, bubbles: true, cancelable: true, detail }
  // Press and click come 60 ms after the finger but are judged by its time: a tap at 399 clicks at
  // 459 and is still refused. A key sends no pointerdown.
  if (detail > 0) send(new PointerEvent('pointerdown', point), at, target)
  // The finger is down for a moment.
  for (const type of ['mousedown', 'click']) send(new MouseEvent(type, point), at + 60, target)
}

// The first tap is drawn at 100 and a reaction takes 300, so 399 is too early and 400 is not. A
// focus drawn at 600 moves that limit to 900. An x of 90 is 40 pixels away, just outside the
// finger's width.
test.each<{
  name: string
  first?: string
  second: string
  at?: number
  x?: number
  detail?: number
  /** A page or a window comes up then, and takes the focus. */
  focusAt?: number
  isObeyed: boolean
}>([
  { name: 'what the first has brought up', second: '#next', at: 399, isObeyed: false },
  { name: 'it after a pause', second: '#next', at: 400, isObeyed: true },
  { name: 'what came up late', second: '#next', at: 899, focusAt: 600, isObeyed: false },
  { name: 'the same button', second: '#first span', isObeyed: true },
  { name: 'something elsewhere', second: '#next', x: 90, isObeyed: true },
  { name: 'it by a key', second: '#next', detail: 0, isObeyed: true },
  { name: 'the field of a label', first: 'label span', second: 'input', isObeyed: true },
  { name: 'the next key of a keypad', first: '#one', second: '#two', isObeyed: true },
])('of two taps, a second one on $name is obeyed: $isObeyed', async (given) => {
  const { first = '#first', second, at = 200, focusAt, isObeyed, ...options } = given
  tap(first, 0)
  await drawAt(100)
  if (focusAt) {
    document.querySelector<HTMLElement>('#next')?.focus()
    await drawAt(focusAt)
  }
  // Added after the first tap, so two calls mean the mousedown and click of the second.
  const onPress = vi.fn()
  for (const type of ['mousedown', 'click']) document.querySelector(second)?.addEventListener(type, onPress)
  tap(second, at, options)
  expect(onPress).toHaveBeenCalledTimes(isObeyed ? 2 : 0)
})

test('a busy page, which has yet to draw what the first tap did, ignores the second', async () => {
  const onPress = vi.fn()
  document.querySelector('#next')?.addEventListener('click', onPress)
  tap('#first', 0)
  // No frame passes between the taps, so the drawing time is still Infinity and even 900 is too
  // early.
  tap('#next', 900)
  expect(onPress).not.toHaveBeenCalled()
})
