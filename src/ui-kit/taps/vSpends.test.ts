import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, withDirectives } from 'vue'
import { vSpends } from './vSpends'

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

async function mountButton() {
  start += 60_000
  const onClick = vi.fn()
  const Button = defineComponent({
    props: { price: { type: Number, default: 90 } },
    setup: (props) => () => withDirectives(h('button', { onClick }), [[vSpends, props.price]]),
  })
  vi.spyOn(performance, 'now').mockReturnValue(start - 10_000)
  const button = mount(Button, { attachTo: document.body })
  vi.spyOn(button.element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 500, 100, 50))
  await vi.waitFor(() => expect(button.attributes('data-spends')).toBe(String(start - 10_000)))

  function touch({ at, x, y, type = 'pointerup' }: Tap, target: Element = document.body) {
    const send = (event: Event) => {
      Object.defineProperty(event, 'timeStamp', { value: start + at })
      target.dispatchEvent(event)
    }
    const place = { clientX: x, clientY: y, bubbles: true, cancelable: true }
    send(new PointerEvent('pointerdown', place))
    send(new PointerEvent(type, place))
    if (target === button.element) send(new MouseEvent('click', { ...place, detail: 1 }))
  }

  /** Lays the change on the screen at a time of its own. */
  async function setPrice(price: number, paintedAt: number) {
    vi.spyOn(performance, 'now').mockReturnValue(start + paintedAt)
    await button.setProps({ price })
    await vi.waitFor(() => expect(button.attributes('data-spends')).not.toBe('Infinity'))
  }

  return { button, onClick, touch, setPrice, press: (at: number) => touch({ at, ...ON_BUTTON }, button.element) }
}

test.each<{ name: string; earlier: Tap[]; at: number; isObeyed: boolean }>([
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
])('a tap is obeyed unless it goes on with a burst: $name', async ({ earlier, at, isObeyed }) => {
  const { touch, press, onClick } = await mountButton()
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

test('a price that changes by itself takes no tap until it has been on the screen for a while', async () => {
  const { button, press, setPrice, onClick } = await mountButton()
  await setPrice(40, 1000)
  // The finger came down before the change, and a busy page hears of it only now.
  press(900)
  press(1599)
  expect(onClick).not.toHaveBeenCalled()
  await button.trigger('click', { detail: 0 })
  expect(onClick).toHaveBeenCalledTimes(1)
  press(2200)
  expect(onClick).toHaveBeenCalledTimes(2)
})

test('a price that the customer has changed takes a tap at once', async () => {
  const { press, setPrice, onClick } = await mountButton()
  vi.stubGlobal('event', new UIEvent('click'))
  await setPrice(40, 1000)
  vi.unstubAllGlobals()
  press(1001)
  expect(onClick).toHaveBeenCalledTimes(1)
})
