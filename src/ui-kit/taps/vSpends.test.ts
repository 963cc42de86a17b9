import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, withDirectives } from 'vue'
import { eventually } from '@testing/eventually'
import { noteUncovering, vSpends } from './vSpends'

/** The button covers the points from 0 to 100 across and from 500 to 550 down. */
const ON_BUTTON = { x: 50, y: 525 }
const JUST_ABOVE = { x: 50, y: 490 }
const OVER_ITS_EDGE = { x: 50, y: 495 }
const FAR_ALONG = { x: 98, y: 525 }

interface Tap {
  at: number
  x: number
  y: number
  type?: 'pointerup' | 'pointercancel'
}

// Each test begins long after the taps of the one before.
let start = 0

/** With `openedAt` it comes up by a tap of the customer, else long before the test's taps. */
async function mountButton(openedAt?: number) {
  start += 60_000
  const onClick = vi.fn()
  const Button = defineComponent({
    props: { price: { type: Number, default: 90 } },
    setup: (props) => () => withDirectives(h('button', { onClick }), [[vSpends, props.price]]),
  })
  if (openedAt !== undefined) vi.stubGlobal('event', new UIEvent('click'))
  const appearedAt = start + (openedAt ?? -10_000)
  vi.spyOn(performance, 'now').mockReturnValue(appearedAt)
  const button = mount(Button, { attachTo: document.body })
  vi.unstubAllGlobals()
  vi.spyOn(button.element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 500, 100, 50))
  const changedAt = openedAt === undefined ? appearedAt : appearedAt - 400
  await eventually(() => expect(button.attributes('data-spends')).toBe(String(changedAt)))

  function send(event: Event, at: number, target: Element) {
    Object.defineProperty(event, 'timeStamp', { value: start + at })
    target.dispatchEvent(event)
  }

  function touch({ at, x, y, type = 'pointerup' }: Tap, target: Element = document.body) {
    const place = { clientX: x, clientY: y, bubbles: true, cancelable: true }
    send(new PointerEvent('pointerdown', place), at, target)
    send(new PointerEvent(type, place), at, target)
  }

  const click = (at: number, detail = 1) =>
    send(
      new MouseEvent('click', { clientX: ON_BUTTON.x, clientY: ON_BUTTON.y, cancelable: true, detail }),
      at,
      button.element,
    )
  const pressWithoutFinger = (at: number) => click(at, 0)

  function press(at: number) {
    touch({ at, ...ON_BUTTON }, button.element)
    click(at)
  }

  /** Lays the change on the screen at a time of its own. */
  async function setPrice(price: number, paintedAt: number) {
    vi.spyOn(performance, 'now').mockReturnValue(start + paintedAt)
    await button.setProps({ price })
    await eventually(() => expect(button.attributes('data-spends')).not.toBe('Infinity'))
  }

  /** As when the keyboard comes or goes. */
  async function move(distance: number, at: number) {
    vi.spyOn(button.element, 'offsetTop', 'get').mockReturnValue(distance)
    vi.spyOn(performance, 'now').mockReturnValue(start + at)
    window.dispatchEvent(new Event('resize'))
    await eventually(() => expect(button.attributes('data-spends')).not.toBe('Infinity'))
  }

  return { button, onClick, send, touch, click, pressWithoutFinger, setPrice, move, press }
}

test.each<{ name: string; earlier: Tap[]; openedAt?: number; at: number; isObeyed: boolean }>([
  { name: 'the third of a burst', earlier: [0, 320].map((at) => ({ at, ...ON_BUTTON })), at: 640, isObeyed: false },
  { name: 'one after a pause', earlier: [{ at: 0, ...ON_BUTTON }], at: 600, isObeyed: true },
  { name: 'one after a scroll', earlier: [{ at: 0, ...ON_BUTTON, type: 'pointercancel' }], at: 100, isObeyed: true },
  { name: 'one after a chip above', earlier: [{ at: 0, ...JUST_ABOVE }], at: 100, isObeyed: true },
  { name: 'one after a tap at the far end', earlier: [{ at: 0, ...FAR_ALONG }], at: 100, isObeyed: true },
  {
    name: 'one of a burst that slips over the edge and back',
    earlier: [
      { at: 0, ...ON_BUTTON },
      { at: 400, ...JUST_ABOVE },
    ],
    at: 800,
    isObeyed: false,
  },
  { name: 'one of a burst beside the edge', earlier: [{ at: 0, ...OVER_ITS_EDGE }], at: 300, isObeyed: false },
  {
    name: 'one beside the tap that has brought the button',
    earlier: [{ at: 0, ...JUST_ABOVE }],
    openedAt: 10,
    at: 500,
    isObeyed: false,
  },
])('a tap is obeyed unless it goes on with a burst: $name', async ({ earlier, openedAt, at, isObeyed }) => {
  const { touch, press, onClick } = await mountButton(openedAt)
  for (const tap of earlier) touch(tap)
  press(at)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test('each ignored tap keeps a burst going, and the first after a pause is obeyed', async () => {
  const { press, onClick } = await mountButton()
  for (const at of [0, 500, 1000, 1500]) press(at)
  expect(onClick).toHaveBeenCalledTimes(1)
  press(2100)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test.each([
  { burst: [0], isObeyed: true },
  { burst: [0, 300], isObeyed: false },
])('on a busy page, the click of $burst counts as that tap, not as the next one', async ({ burst, isObeyed }) => {
  const { touch, click, onClick } = await mountButton()
  for (const at of burst) touch({ at, ...ON_BUTTON })
  touch({ at: 1000, x: 300, y: 100 })
  click(burst.at(-1) ?? 0)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test('a price that changes by itself takes no press until it has been on the screen for a while', async () => {
  const { press, pressWithoutFinger, setPrice, onClick } = await mountButton()
  await setPrice(40, 1000)
  // The finger came down before the change, and a busy page hears of it only now.
  press(900)
  press(1399)
  pressWithoutFinger(1399)
  expect(onClick).not.toHaveBeenCalled()
  pressWithoutFinger(1400)
  expect(onClick).toHaveBeenCalledTimes(1)
  press(2200)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test('the keyboard and screen readers may press at once what has just come up, moved or got its first price', async () => {
  const { press, pressWithoutFinger, setPrice, move, onClick } = await mountButton()
  await setPrice(0, 0)
  await setPrice(40, 700)
  press(701)
  expect(onClick).not.toHaveBeenCalled()
  pressWithoutFinger(702)
  expect(onClick).toHaveBeenCalledTimes(1)
  await move(120, 1000)
  pressWithoutFinger(1001)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test.each([
  { after: 249, isObeyed: false },
  { after: 250, isObeyed: true },
])('a finger that has waited for the first price is obeyed after $after ms: $isObeyed', async ({ after, isObeyed }) => {
  const { press, setPrice, onClick } = await mountButton()
  await setPrice(0, 0)
  await setPrice(40, 1000)
  press(1000 + after)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test.each([
  { name: 'another price went', had: 90 },
  { name: 'the button moved', had: 0 },
])('the first price does not shorten the pause that has begun as $name', async ({ had }) => {
  const { press, setPrice, move, onClick } = await mountButton()
  await setPrice(had, 0)
  await (had ? setPrice(0, 1000) : move(120, 1000))
  await setPrice(40, 1050)
  press(1399)
  expect(onClick).not.toHaveBeenCalled()
  press(2000)
  expect(onClick).toHaveBeenCalledTimes(1)
})

test('a space bar pays when it is let go, unless it went down elsewhere or for another price', async () => {
  const { button, send, setPrice, move } = await mountButton()
  const isObeyed = (type: string, at: number) => {
    const event = new KeyboardEvent(type, { key: ' ', cancelable: true })
    send(event, at, button.element)
    return !event.defaultPrevented
  }
  isObeyed('keydown', 900)
  await setPrice(40, 1000)
  expect(isObeyed('keyup', 1100)).toBe(false)
  isObeyed('keydown', 1200)
  await move(120, 1250)
  expect(isObeyed('keyup', 1300)).toBe(true)
  expect(isObeyed('keyup', 1400)).toBe(false)
})

test.each([
  { top: 480, isObeyed: false },
  { top: 400, isObeyed: true },
])('a tap as a notice goes by itself from $top down: obeyed $isObeyed', async ({ top, isObeyed }) => {
  const { button, press, onClick } = await mountButton()
  const notice = document.createElement('div')
  vi.spyOn(notice, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 100, 50))
  vi.spyOn(performance, 'now').mockReturnValue(start + 1000)
  noteUncovering(notice)
  await eventually(() => expect(button.attributes('data-spends')).not.toBe('Infinity'))
  press(1150)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test.each([
  { event: 'resize', moved: 120, isObeyed: false },
  { event: 'resize', moved: 8, isObeyed: true },
  { event: 'scroll', moved: 120, grown: 120, isObeyed: false },
  { event: 'scroll', scrolled: 120, isObeyed: true },
  { event: 'scroll', scrolled: 120, grown: 300, isObeyed: true },
  { event: 'scroll', scrolled: 120, grown: -120, isObeyed: false },
])('a tap just after %o', async ({ event, moved = 0, scrolled = 0, grown = 0, isObeyed }) => {
  const { button, press, onClick } = await mountButton()
  vi.spyOn(button.element, 'offsetTop', 'get').mockReturnValue(moved)
  vi.spyOn(document.body, 'scrollTop', 'get').mockReturnValue(scrolled)
  vi.spyOn(document.body, 'scrollHeight', 'get').mockReturnValue(grown)
  vi.spyOn(performance, 'now').mockReturnValue(start + 1000)
  window.dispatchEvent(new Event(event))
  await eventually(() => expect(button.attributes('data-spends')).not.toBe('Infinity'))
  press(1150)
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})

test.each([
  { at: 999, isObeyed: false },
  { at: 1000, isObeyed: true },
])('the customer changes the price at 1000, and a finger that came down at $at is obeyed: $isObeyed', async (tap) => {
  const { press, setPrice, onClick } = await mountButton()
  vi.stubGlobal('event', new UIEvent('click'))
  await setPrice(40, 1000)
  vi.unstubAllGlobals()
  press(tap.at)
  expect(onClick).toHaveBeenCalledTimes(Number(tap.isObeyed))
})
