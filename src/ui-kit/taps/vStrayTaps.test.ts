import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h, withDirectives } from 'vue'
import { vStrayTaps } from './vStrayTaps'
import { whenSeen } from './whenSeen'

const SEEN_AT = 100
const ELSEWHERE = 200

// Each case begins long after the taps of the one before.
let start = 0

test.each([
  { name: 'a double tap that opens the view', earlier: 0, taps: [399], obeyed: [] },
  { name: 'a longer burst', earlier: 0, taps: [320, 640], obeyed: [] },
  { name: 'fast taps after a pause', earlier: 0, taps: [400, 500, 600], obeyed: [400, 500, 600] },
  { name: 'a tap elsewhere', earlier: 0, earlierX: ELSEWHERE, taps: [200], obeyed: [200] },
  { name: 'a press without a finger', earlier: 0, taps: [200], detail: 0, obeyed: [200] },
])('of $name, the view obeys $obeyed', async ({ earlier, earlierX = 50, taps, detail = 1, obeyed }) => {
  start += 60_000
  const pressedAt: number[] = []
  const onClick = (event: MouseEvent) => pressedAt.push(event.timeStamp - start)

  function send(event: Event, at: number, target: Element) {
    Object.defineProperty(event, 'timeStamp', { value: start + at })
    target.dispatchEvent(event)
  }
  const touch = (at: number, clientX: number, target: Element = document.body) =>
    send(new PointerEvent('pointerdown', { clientX, clientY: 50, bubbles: true }), at, target)

  vi.spyOn(performance, 'now').mockReturnValue(start + SEEN_AT)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
  touch(earlier, earlierX)
  const view = mount(() => withDirectives(h('div', h('button', { onClick })), [[vStrayTaps]]), {
    attachTo: document.body,
  })
  const button = view.get('button').element
  await whenSeen(button)
  for (const at of taps) {
    if (detail) touch(at, 50, button)
    send(new MouseEvent('click', { clientX: 50, clientY: 50, bubbles: true, cancelable: true, detail }), at, button)
  }
  expect(pressedAt).toEqual(obeyed)
})
