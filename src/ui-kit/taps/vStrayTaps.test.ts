import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h, withDirectives } from 'vue'
import { vStrayTaps } from './vStrayTaps'

const SHOWN_AT = 100
const ELSEWHERE = 200

// Each case begins long after the taps of the one before.
let start = 0

test.each([
  { name: 'a double tap that opens the view', earlier: 0, taps: [500], obeyed: [] },
  { name: 'a longer burst', earlier: 0, taps: [500, 1000], obeyed: [] },
  { name: 'a double tap that begins just as the view comes up', earlier: 300, taps: [600], obeyed: [] },
  { name: 'a tap on what is in sight, repeated since it came too soon', earlier: 400, taps: [800], obeyed: [800] },
  { name: 'fast taps after a pause', earlier: 0, taps: [600, 700, 800], obeyed: [600, 700, 800] },
  { name: 'fast taps elsewhere', earlier: 0, earlierX: ELSEWHERE, taps: [400, 500], obeyed: [400, 500] },
  { name: 'a press without a finger', earlier: 0, taps: [200], detail: 0, obeyed: [200] },
])('of $name, the view obeys $obeyed', ({ earlier, earlierX = 50, taps, detail = 1, obeyed }) => {
  start += 60_000
  const pressedAt: number[] = []
  const onClick = (event: MouseEvent) => pressedAt.push(event.timeStamp - start)

  function send(event: Event, at: number, target: Element) {
    Object.defineProperty(event, 'timeStamp', { value: start + at })
    target.dispatchEvent(event)
  }
  function touch(at: number, clientX: number, target: Element = document.body) {
    for (const type of ['pointerdown', 'pointerup'])
      send(new PointerEvent(type, { clientX, clientY: 50, bubbles: true }), at, target)
  }

  vi.spyOn(performance, 'now').mockReturnValue(start + SHOWN_AT)
  const view = mount(() => withDirectives(h('div', h('button', { onClick })), [[vStrayTaps]]), {
    attachTo: document.body,
  })
  const button = view.get('button').element
  touch(earlier, earlierX)
  for (const at of taps) {
    if (detail) touch(at, 50, button)
    send(new MouseEvent('click', { clientX: 50, clientY: 50, bubbles: true, cancelable: true, detail }), at, button)
  }
  expect(pressedAt).toEqual(obeyed)
})
