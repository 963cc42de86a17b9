/*
 * Checks when a button with the directive lets a click through and when it holds it back. The
 * tests mount such a button at a fixed place, send it taps at chosen times and count the calls of
 * onClick. Two clocks are faked, both counted from start: performance.now tells when the button
 * was seen, and the timeStamp of an event tells when the tap came.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, withDirectives } from 'vue'
import { eventually } from '@testing/eventually'
import { noteUncovering, vSpends } from './vSpends'

/** The button covers the points from 0 to 100 across and from 500 to 550 down. */
const ON_BUTTON = { x: 50, y: 525 }
const JUST_ABOVE = { x: 50, y: 490 }
const OVER_ITS_EDGE = { x: 50, y: 495 }

interface Tap {
  at: number
  x: number
  y: number
  /**
   * A browser sends pointercancel when it takes over the finger to scroll, so such a touch is no
   * tap.
   */
  type?: 'pointerup' | 'pointercancel'
}

// Each test begins long after the taps of the one before.
let start = 0

/** Unless told otherwise, it can be seen long before the test's taps. */
async function mountButton(seenAt = -10_000) {
  start += 60_000
  const onClick = vi.fn()
  const Button = defineComponent({
    props: { price: { type: Number, default: 90 } },
    setup: (props) => () => withDirectives(h('button', { onClick }), [[vSpends, props.price]]),
  })
  const setTime = (at: number) => vi.spyOn(performance, 'now').mockReturnValue(start + at)
  setTime(seenAt)
  const button = mount(Button, { attachTo: document.body })
  // Mocked after mounting, yet in time: whenSeen waits for a frame before it first measures the
  // button.
  const place = vi.spyOn(button.element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 500, 100, 50))
  // A pause sets "data-spends" to Infinity at once, so the time from before it cannot pass for the
  // new one.
  const untilSeen = () => eventually(() => expect(Number(button.attributes('data-spends'))).toBeLessThan(Infinity))
  await untilSeen()

  function send(event: Event, at: number, target: Element) {
    Object.defineProperty(event, 'timeStamp', { value: start + at })
    target.dispatchEvent(event)
  }

  function touch({ at, x, y, type = 'pointerup' }: Tap, target: Element = document.body) {
    const point = { clientX: x, clientY: y, bubbles: true, cancelable: true }
    send(new PointerEvent('pointerdown', point), at, target)
    send(new PointerEvent(type, point), at, target)
  }

  // It need not bubble, for the directive and onClick both listen on the button itself. A detail
  // of 0 makes it a press of the keyboard.
  const click = (at: number, detail = 1) =>
    send(
      new MouseEvent('click', { clientX: ON_BUTTON.x, clientY: ON_BUTTON.y, cancelable: true, detail }),
      at,
      button.element,
    )

  function press(at: number) {
    touch({ at, ...ON_BUTTON }, button.element)
    click(at)
  }

  /** The new price can be seen at the given time. */
  async function setPrice(price: number, at: number) {
    setTime(at)
    await button.setProps({ price })
    await untilSeen()
  }

  return { button, place, onClick, touch, click, setTime, setPrice, press, untilSeen }
}

// Seen at 0, the button takes taps from 300. The tap at 290 is ignored and starts a burst, which
// ends only after a gap of 400: hence 689 fails and 690 passes.
test.each<{ name: string; earlier?: Tap[]; seenAt?: number; at: number; isObeyed: boolean }>([
  { name: 'before the button has been seen for long enough', seenAt: 0, at: 299, isObeyed: false },
  { name: 'that answers to it', seenAt: 0, at: 300, isObeyed: true },
  {
    name: 'soon after one that came too soon',
    seenAt: 0,
    earlier: [{ at: 290, ...ON_BUTTON }],
    at: 689,
    isObeyed: false,
  },
  { name: 'after a pause', seenAt: 0, earlier: [{ at: 290, ...ON_BUTTON }], at: 690, isObeyed: true },
  { name: 'just after one over the edge', earlier: [{ at: 0, ...OVER_ITS_EDGE }], at: 200, isObeyed: false },
  { name: 'just after a chip above', earlier: [{ at: 0, ...JUST_ABOVE }], at: 100, isObeyed: true },
  { name: 'just after a scroll', earlier: [{ at: 0, ...ON_BUTTON, type: 'pointercancel' }], at: 100, isObeyed: true },
])('a tap $name is obeyed: $isObeyed', async ({ earlier = [], seenAt, at, isObeyed }) => {
  const { touch, press, onClick } = await mountButton(seenAt)
  for (const tap of earlier) touch(tap)
  press(at)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test('presses at a natural rhythm count, and of a burst only the first, until a pause', async () => {
  const { press, onClick } = await mountButton()
  // The tap at 300 comes a full 300 after an obeyed press and counts; 599 is only 299 later and
  // does not. From then on the tap before is an ignored one, which asks for a gap of 400: 900 and
  // 1299 come 301 and 399 after theirs, 1699 exactly 400.
  const obeyed = [0, 300, 599, 900, 1299, 1699].filter((at) => {
    onClick.mockClear()
    press(at)
    return onClick.mock.calls.length > 0
  })
  expect(obeyed).toEqual([0, 300, 1699])
})

test.each([
  { burst: [0], isObeyed: true },
  { burst: [0, 250], isObeyed: false },
])('on a busy page, the click of $burst counts as that tap, not as the next one', async ({ burst, isObeyed }) => {
  const { touch, click, onClick } = await mountButton()
  for (const at of burst) touch({ at, ...ON_BUTTON })
  touch({ at: 1000, x: 300, y: 100 })
  // The click comes last but bears the time of its own tap. Judged as the tap at 1000, it would
  // come 750 after the one at 250 and wrongly pass.
  click(burst.at(-1) ?? 0)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test('a price that changes by itself takes no tap until it has been seen, but the keyboard may press', async () => {
  const { press, click, setPrice, onClick } = await mountButton()
  await setPrice(40, 1000)
  press(1299)
  expect(onClick).not.toHaveBeenCalled()
  click(1299, 0)
  expect(onClick).toHaveBeenCalledTimes(1)
  press(1700)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test.each([
  { by: 'a chip elsewhere', isObeyed: true },
  { by: 'a press of the button itself', isObeyed: false },
])('a tap just after $by has changed the price is obeyed: $isObeyed', async ({ by, isObeyed }) => {
  const { button, press, setPrice, onClick } = await mountButton()
  const target = isObeyed ? document.body : button.element
  // The directive looks for the event under way when the price changes. One from the button itself
  // means a pause until 1300, one from elsewhere means none.
  vi.stubGlobal('event', Object.defineProperty(new UIEvent('click'), 'target', { value: target }))
  await setPrice(40, 1000)
  vi.unstubAllGlobals()
  press(1100)
  expect([by, onClick.mock.calls.length]).toEqual([by, Number(isObeyed)])
})

test('a button that its page moved before the first frame takes the first tap', async () => {
  const top = vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(120)
  const mounting = mountButton()
  // By now mountButton has run up to its first wait: the button was mounted at 120 and moves
  // before any frame. Its place is remembered only once it has been seen, so the tap finds no
  // move.
  top.mockReturnValue(0)
  const { press, onClick } = await mounting
  press(1000)
  expect(onClick).toHaveBeenCalledTimes(1)
})

test('a button that slides in is seen once it stands still', async () => {
  const { button, place, press, onClick, untilSeen } = await mountButton()
  let top = 900
  // Each measurement moves the button up by 50, and the clock goes on by 1 for each pixel. So
  // whenSeen returns 1350 and taps count from 1650: 1600 is too soon, and 2000 comes 400 after it.
  place.mockImplementation(() => new DOMRect(0, (top = Math.max(500, top - 50)), 100, 50))
  vi.spyOn(performance, 'now').mockImplementation(() => start + 1000 + 900 - top)
  await button.setProps({ price: 40 })
  await untilSeen()
  press(1600)
  expect(onClick).not.toHaveBeenCalled()
  press(2000)
  expect(onClick).toHaveBeenCalledTimes(1)
})

test('a button whose slide has yet to begin is seen when that ends, however late a busy page hears of it', async () => {
  const { button, place, press, setTime, onClick, untilSeen } = await mountButton()
  class Slide {
    transitionProperty = 'transform'
    /**
     * The slide ends at 1000 + 240 = 1240, though the page's clock already says 2000. Taps count
     * from 1540, so 1539 fails and 1939 passes; by the page's clock, both would fail.
     */
    startTime = start + 1000
    effect = { getComputedTiming: () => ({ endTime: 240 }) }
    /**
     * Waiting for the end puts the button in its place, so whenSeen measures a move and takes the
     * end of the slide as its time.
     */
    get finished() {
      place.mockReturnValue(new DOMRect(0, 500, 100, 50))
      return Promise.resolve(this)
    }
  }
  vi.stubGlobal('CSSTransition', Slide)
  vi.spyOn(button.element, 'getAnimations').mockReturnValueOnce([new Slide() as unknown as Animation])
  place.mockReturnValue(new DOMRect(0, 900, 100, 50))
  setTime(2000)
  await button.setProps({ price: 40 })
  await untilSeen()
  press(1539)
  expect(onClick).not.toHaveBeenCalled()
  press(1939)
  expect(onClick).toHaveBeenCalledTimes(1)
})

// The notice is 50 high: from 480 it reaches down to 530, over part of the button; from 400 it
// ends at 450, above it.
test.each([
  { top: 480, isObeyed: false },
  { top: 400, isObeyed: true },
])('a tap as a notice goes by itself from $top down: obeyed $isObeyed', async ({ top, isObeyed }) => {
  const { press, setTime, onClick, untilSeen } = await mountButton()
  const notice = document.createElement('div')
  vi.spyOn(notice, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 100, 50))
  setTime(1000)
  noteUncovering(notice)
  await untilSeen()
  press(1150)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

// A shift of 8 is small enough to be let pass. Scrolling alone is no move, even if the page grows
// meanwhile, but a scroll as the page shrinks costs a pause, until 1300.
test.each([
  { event: 'resize', moved: 120, isObeyed: false },
  { event: 'resize', moved: 8, isObeyed: true },
  { event: 'scroll', moved: 120, grown: 120, isObeyed: false },
  { event: 'scroll', scrolled: 120, isObeyed: true },
  { event: 'scroll', scrolled: 120, grown: 300, isObeyed: true },
  { event: 'scroll', scrolled: 120, grown: -120, isObeyed: false },
])('a tap just after %o', async ({ event, moved = 0, scrolled = 0, grown = 0, isObeyed }) => {
  const { button, press, setTime, onClick, untilSeen } = await mountButton()
  // Set only now that the button's place has been remembered, so that the event finds a
  // difference.
  vi.spyOn(button.element, 'offsetTop', 'get').mockReturnValue(moved)
  vi.spyOn(document.body, 'scrollTop', 'get').mockReturnValue(scrolled)
  vi.spyOn(document.body, 'scrollHeight', 'get').mockReturnValue(grown)
  setTime(1000)
  window.dispatchEvent(new Event(event))
  await untilSeen()
  press(1150)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})
