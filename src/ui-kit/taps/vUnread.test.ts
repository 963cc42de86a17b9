/*
 * Checks from when on a button takes taps in what has just come up. The first test plays an
 * opening tap if the case has one, mounts the view at 100 and notes the times of the clicks that
 * arrive. The second presses a spending button, then tries to leave the answer that follows. The
 * directives read the time from performance.now, which stands still, while each tap bears its own.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h, withDirectives } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { vSpends } from './vSpends'
import { vAfterPause, vUnasked, vUnread } from './vUnread'
import { whenSeen } from './whenSeen'

// Each case begins long after the taps of the one before.
let start = 0

function send(event: Event, at: number, target: Element) {
  Object.defineProperty(event, 'timeStamp', { value: start + at })
  target.dispatchEvent(event)
}

const touch = (at: number, target: Element, y = 50) =>
  send(new PointerEvent('pointerdown', { clientX: 50, clientY: y, bubbles: true }), at, target)

const click = (at: number, target: Element, detail = 1) =>
  send(new MouseEvent('click', { clientX: 50, clientY: 50, bubbles: true, cancelable: true, detail }), at, target)

/** The tab bar covers what lies below 60. */
const ABOVE_BAR = 50
/**
 * The directive gets innerHeight - 60 as the height of the bar, so a tap at 60 or further down is
 * on it.
 */
const ON_BAR = 70

// Seen at 100, a sheet counts as read at 800. Opened from the bar, it takes taps from 400 unless a
// burst goes on: after a tap at 399, one at 798 is 399 later and must wait for 800, while one at
// 799 is 400 later and passes.
test.each([
  { name: "a sheet's content", taps: [799, 800], obeyed: [800] },
  { name: "a sheet's content, by a key", taps: [200], detail: 0, obeyed: [200] },
  { name: 'a sheet that odds have opened', openedFrom: ABOVE_BAR, taps: [799, 800], obeyed: [800] },
  { name: 'a sheet that the tab bar has opened', openedFrom: ON_BAR, taps: [400, 500], obeyed: [400, 500] },
  { name: 'such a sheet, after a tap too soon', openedFrom: ON_BAR, taps: [399, 799], obeyed: [799] },
  { name: 'such a sheet, in a burst', openedFrom: ON_BAR, taps: [399, 798, 800], obeyed: [800] },
  { name: 'such a sheet, where the bar was', openedFrom: ON_BAR, y: ON_BAR, taps: [799, 800], obeyed: [800] },
  { name: 'what spends in such a sheet', openedFrom: ON_BAR, spends: true, taps: [799, 800], obeyed: [800] },
  { name: 'what closes a sheet', closes: true, taps: [399, 400], obeyed: [400] },
  { name: 'what came by itself', directive: vUnasked, taps: [399, 400], obeyed: [400] },
  { name: 'what came by itself, by a key', directive: vUnasked, taps: [200], detail: 0, obeyed: [200] },
  { name: 'what a press has opened', directive: vUnasked, event: new UIEvent('click'), taps: [101], obeyed: [101] },
])('$name, which has come up at 100, takes taps at $obeyed', async (given) => {
  const { directive = vUnread, event, openedFrom, closes, spends, y, taps, detail = 1, obeyed } = given
  start += 60_000
  const pressedAt: number[] = []
  vi.spyOn(performance, 'now').mockReturnValue(start + 100)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
  // While it is mounted, vUnasked looks for an event under way, and with one it never starts to
  // ignore taps. The stub is needed only until then.
  vi.stubGlobal('event', event)
  const onClick = (click: MouseEvent) => pressedAt.push(click.timeStamp - start)
  if (openedFrom) touch(0, document.body, openedFrom)
  // Vue leaves out an attribute whose value is undefined, so the directive finds these marks only
  // in the cases that set them.
  const content = h('button', { onClick, 'data-costs-nothing': closes, 'data-spends': spends })
  const view = mount(() => withDirectives(h('section', content), [[directive, window.innerHeight - 60]]), {
    attachTo: document.body,
  })
  vi.unstubAllGlobals()
  const button = view.get('button').element
  await whenSeen(button)
  for (const at of taps) {
    if (detail > 0) touch(at, button, y)
    click(at, button, detail)
  }
  expect(pressedAt).toEqual(obeyed)
})

// Mounted at 400, the answer takes nothing before 700. A press that was obeyed does not hold up
// the next tap, but any other tap does for 1000: after 650, the one at 1300 fails, and 2300
// passes, 1000 later.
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
  for (const at of presses) touch(at, spending.element)
  // This marks the tap at 0 as an obeyed press. The one at 500 gets no click, so it holds up the
  // tap at 900.
  click(0, spending.element)
  spending.unmount()
  await nextAnimationFrame()

  const leftAt: number[] = []
  // Takes off the 100 for which the finger is down, so that the times compare with those of the
  // taps.
  const onClick = (event: MouseEvent) => leftAt.push(event.timeStamp - start - 100)
  vi.spyOn(performance, 'now').mockReturnValue(start + 400)
  const answer = mount(() => withDirectives(h('div', h('button', { onClick })), [[vAfterPause]]), {
    attachTo: document.body,
  })
  for (const at of taps) {
    touch(at, answer.element)
    // The finger is down for a moment.
    click(at + 100, answer.get('button').element)
    if (leftAt.length > 0) break
  }
  expect(leftAt).toEqual(obeyed)
})
