/*
 * Checks which taps reach a button inside a view that has just come up, and which are swallowed.
 * Taps bear times of their own while performance.now stands still, so the limits are exact. The
 * first test opens a view after an earlier tap; the second presses a spending button, removes it
 * and puts an answer in its place.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h, withDirectives } from 'vue'
import { vSpends } from './vSpends'
import { vAfterPause, vStrayTaps, vUnread } from './vStrayTaps'
import { whenSeen } from './whenSeen'

const SEEN_AT = 100
const ELSEWHERE = 200

// Each case begins long after the taps of the one before.
let start = 0

function send(event: Event, at: number, target: Element) {
  Object.defineProperty(event, 'timeStamp', { value: start + at })
  target.dispatchEvent(event)
}

const touch = (at: number, clientX: number, target: Element = document.body) =>
  send(new PointerEvent('pointerdown', { clientX, clientY: 50, bubbles: true }), at, target)

const click = (at: number, target: Element, detail = 1) =>
  send(new MouseEvent('click', { clientX: 50, clientY: 50, bubbles: true, cancelable: true, detail }), at, target)

// Seen at 100, the view lets the opening burst through from 400 at the earliest. An ignored tap at
// 320 prolongs that to 720, so 640 fails too. The sheet is unread until 800, and the tap at 799
// prolongs that to 1199.
test.each([
  { name: 'a double tap that opens the view', earlier: 0, taps: [399], obeyed: [] },
  { name: 'a longer burst', earlier: 0, taps: [320, 640], obeyed: [] },
  { name: 'fast taps after a pause', earlier: 0, taps: [400, 500, 600], obeyed: [400, 500, 600] },
  { name: 'a tap elsewhere', earlier: 0, earlierX: ELSEWHERE, taps: [200], obeyed: [200] },
  { name: 'a press without a finger', earlier: 0, taps: [200], detail: 0, obeyed: [200] },
  {
    name: 'taps on a new sheet',
    directive: vUnread,
    earlier: 0,
    earlierX: ELSEWHERE,
    taps: [799, 1199],
    obeyed: [1199],
  },
])('of $name, the view obeys $obeyed', async ({ directive, earlier, earlierX = 50, taps, detail = 1, obeyed }) => {
  start += 60_000
  const pressedAt: number[] = []
  const onClick = (event: MouseEvent) => pressedAt.push(event.timeStamp - start)

  vi.spyOn(performance, 'now').mockReturnValue(start + SEEN_AT)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
  // This must come before mounting, when the view takes the time of the last tap as that of its
  // opening.
  touch(earlier, earlierX)
  const inner = () => withDirectives(h('div', h('button', { onClick })), [[vStrayTaps]])
  const view = mount(() => withDirectives(h('section', inner()), directive ? [[directive]] : []), {
    attachTo: document.body,
  })
  const button = view.get('button').element
  // The directives began the same wait on mounting, so their times are set when this one is over.
  await whenSeen(button)
  for (const at of taps) {
    if (detail) touch(at, 50, button)
    click(at, button, detail)
  }
  expect(pressedAt).toEqual(obeyed)
})

// The answer comes at 400 and takes nothing before 700. After a tap that was no press it asks for
// a gap of 1000: 1890 is only 990 after 900, while 2890 is 1000 after 1890.
test.each([
  { name: 'one press', presses: [0], taps: [900], obeyed: [900] },
  { name: 'pressing on before it', presses: [0, 500], taps: [900, 1890, 2890], obeyed: [2890] },
  { name: 'pressing on after it', presses: [0], taps: [650, 1300, 2300], obeyed: [2300] },
])('after $name, an answer is left at $obeyed', async ({ presses, taps, obeyed }) => {
  start += 60_000
  vi.spyOn(performance, 'now').mockReturnValue(start - 10_000)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
  const spending = mount(() => withDirectives(h('button'), [[vSpends, '10']]), { attachTo: document.body })
  await whenSeen(spending.element)
  for (const at of presses) touch(at, 50, spending.element)
  // Only the tap at 0 gets its click and is marked as a press; the one at 500 counts as pressing
  // on.
  click(0, spending.element)
  spending.unmount()

  const leftAt: number[] = []
  const onClick = (event: MouseEvent) => leftAt.push(event.timeStamp - start - 100)
  vi.spyOn(performance, 'now').mockReturnValue(start + 400)
  const answer = mount(() => withDirectives(h('div', h('button', { onClick })), [[vAfterPause]]), {
    attachTo: document.body,
  })
  for (const at of taps) {
    touch(at, 50, answer.element)
    // The finger is down for a moment.
    click(at + 100, answer.get('button').element)
    if (leftAt.length > 0) break
  }
  expect(leftAt).toEqual(obeyed)
})
