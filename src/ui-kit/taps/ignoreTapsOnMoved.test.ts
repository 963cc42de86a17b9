/*
 * Builds six rows of odds, reports one made-up layout shift and checks whether a tap on the first
 * row's odds still reaches them. The shift comes from a stubbed observer, which hands it over when
 * the click asks for its records. Times are relative to a start that moves on by a minute per
 * case, and the shift lies at 0.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ignoreTapsOnMoved, type LayoutShift } from './ignoreTapsOnMoved'

const ROW = new DOMRect(0, 200, 320, 44)
const SMALL = new DOMRect(0, 200, 40, 20)
/**
 * The part ends 50 pixels higher, well over the 8 that count as negligible.
 */
const moveUp = (selector: string, { x, y, width, height } = ROW) => ({
  node: document.querySelector(selector),
  previousRect: new DOMRect(x, y + 50, width, height),
  currentRect: new DOMRect(x, y, width, height),
})
/**
 * Five parts are as many as a shift names, so row 1 may have moved unnamed. This is a function
 * because each case builds its rows anew.
 */
const FIVE_ROWS = () => [2, 3, 4, 5, 6].map((row) => moveUp(`#row${row}`))

// Each case begins long after the taps of the one before.
let start = 0

test.each<{
  name: string
  sources?: () => LayoutShift['sources']
  before?: 'odds' | 'fold'
  /** Where the finger comes down. */
  pressed?: string
  /**
   * A tap at 200 is within 300 of the shift and refused, one at 300 is not. At -50 the finger was
   * down before the shift.
   */
  at?: number
  detail?: number
  isObeyed: boolean
}>([
  { name: 'their row has just moved', isObeyed: false },
  { name: 'their row moved long enough ago', at: 300, isObeyed: true },
  { name: 'their row moves under the finger', at: -50, isObeyed: false },
  {
    name: 'they took the place of others under the finger',
    at: -50,
    // Nothing is named here; only the press on another row tells that other odds lay under the
    // finger.
    sources: () => [],
    pressed: '#row2 .odds',
    isObeyed: false,
  },
  { name: 'a price changes under the finger', at: -50, sources: () => [], isObeyed: true },
  { name: 'their row has just moved, by a key', detail: 0, isObeyed: true },
  { name: 'another row has just moved', sources: () => [moveUp('#row2')], isObeyed: true },
  { name: 'only their price has moved', sources: () => [moveUp('#row1 span', SMALL)], isObeyed: true },
  {
    name: 'their row has moved by little',
    // From 208 to 200 is exactly 8, which does not yet count as far.
    sources: () => [{ ...moveUp('#row1'), previousRect: new DOMRect(0, 208, 320, 44) }],
    isObeyed: true,
  },
  { name: 'the customer folded what lay above', before: 'fold', isObeyed: true },
  { name: 'their row moved just after other odds', before: 'odds', isObeyed: false },
  { name: 'more rows moved than are named', sources: FIVE_ROWS, isObeyed: false },
  {
    name: 'their row is too large to have moved unnamed',
    // The smallest named part is 40 by 20, so a moved row of 320 by 44 would have been named
    // itself.
    sources: () => [...FIVE_ROWS().slice(1), moveUp('#row6 span', SMALL)],
    isObeyed: true,
  },
])('a tap on odds when $name is obeyed: $isObeyed', (given) => {
  const { sources = () => [moveUp('#row1')], before, pressed = '#row1 span', at = 200, detail = 1, isObeyed } = given
  start += 60_000
  document.body.innerHTML = `<button id="fold"></button><ul>${[1, 2, 3, 4, 5, 6]
    .map((row) => `<li id="row${row}"><button class="odds"><span>1.50</span></button></li>`)
    .join('')}</ul>`
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(ROW)
  let shifts: unknown[] = []
  class Observer {
    static supportedEntryTypes = ['layout-shift']
    observe = vi.fn()
    disconnect = vi.fn()
    takeRecords = () => shifts
  }
  // Has to come before the call below, which does nothing where layout shifts are not supported.
  vi.stubGlobal('PerformanceObserver', Observer)
  const scope = effectScope()
  scope.run(() => ignoreTapsOnMoved('.odds'))

  const onClick = vi.fn()
  function send(event: Event, selector: string, time: number) {
    Object.defineProperty(event, 'timeStamp', { value: start + time })
    document.querySelector(selector)?.dispatchEvent(event)
  }
  function tap(selector: string, time: number, pressedSelector = selector) {
    vi.spyOn(performance, 'now').mockReturnValue(start + time)
    send(new PointerEvent('pointerdown', { bubbles: true }), pressedSelector, time)
    send(new MouseEvent('click', { bubbles: true, detail }), selector, time)
  }
  // A tap on the fold button at -200 excuses shifts until 300, but none after the finger came down
  // at 200, so the one at 0 is excused. Other odds excuse nothing.
  if (before) tap(before === 'fold' ? '#fold' : '#row6 .odds', -200)
  shifts = [{ startTime: start, sources: sources() }]
  document.querySelector('#row1 .odds')?.addEventListener('click', onClick)
  tap('#row1 span', at, pressed)
  // Takes the listeners off the window, where they would also judge the taps of the next case.
  scope.stop()
  vi.unstubAllGlobals()
  expect(onClick).toHaveBeenCalledTimes(Number(isObeyed))
})
