import { useEventListener } from '@vueuse/core'
import { onScopeDispose } from 'vue'
import { NEGLIGIBLE } from './buttonPlaces'
import { getTapOf } from './tapLog'
import { REACTION_MS } from './tapTimes'

interface MovedPart {
  node: Node | null
  previousRect: DOMRectReadOnly
  currentRect: DOMRectReadOnly
}

/** What a frame has moved, without scrolling. */
export interface LayoutShift extends PerformanceEntry {
  /** At most five parts of the page, the largest. */
  sources: readonly MovedPart[]
}

const NAMED_PARTS = 5
/** What the customer opens or folds has come to rest by then, also on a slow phone. */
const FOLD_MS = 500
/** A busy page gets a tap late, and a fold that is animated moves things in every frame. */
const KEPT_SHIFTS = 60

const isFar = ({ previousRect, currentRect }: MovedPart) =>
  Math.hypot(currentRect.x - previousRect.x, currentRect.y - previousRect.y) > NEGLIGIBLE

const getArea = ({ width, height }: DOMRectReadOnly) => width * height

function hasMoved(button: Element, { sources }: LayoutShift): boolean {
  const nodes = sources.filter(isFar).flatMap(({ node }) => node ?? [])
  if (nodes.some((node) => node.contains(button))) return true
  if (sources.length < NAMED_PARTS) return false
  // Of a long list only some rows are named. They stand for the others, but not for anything larger, which would be named itself.
  const smallest = Math.min(...sources.map((part) => Math.max(getArea(part.previousRect), getArea(part.currentRect))))
  const rows = nodes.flatMap(({ parentElement }) => [...(parentElement?.children ?? [])])
  return rows.some((row) => row.contains(button) && getArea(row.getBoundingClientRect()) <= smallest)
}

/**
 * For buttons in lists that move by themselves: one that has just slid under the finger does not take the tap, which was meant
 * for what lay there before. It looks at the tap alone, so the buttons may be thousands. The keyboard and screen readers
 * press without a tap, and are obeyed.
 */
export function ignoreTapsOnMoved(selector: string): void {
  if (!globalThis.PerformanceObserver?.supportedEntryTypes?.includes('layout-shift')) return
  let shifts: LayoutShift[] = []
  const keep = (entries: PerformanceEntryList) =>
    void (shifts = [...shifts, ...(entries as LayoutShift[])].slice(-KEPT_SHIFTS))
  const observer = new PerformanceObserver((list) => keep(list.getEntries()))
  observer.observe({ type: 'layout-shift' })
  onScopeDispose(() => observer.disconnect())

  /** When a finger came down on the button. */
  const pressedAt = new WeakMap<Element, number>()
  let lastFoldAt = -Infinity
  const findButton = ({ target }: Event) => (target instanceof Element ? target.closest(selector) : null)

  function judge(click: MouseEvent) {
    const button = findButton(click)
    // Any other button may open or fold something, and so move what follows.
    if (!button) lastFoldAt = performance.now()
    if (!button || click.detail === 0) return
    keep(observer.takeRecords())
    const { at } = getTapOf(click)
    const isStray = shifts.some((shift) => {
      const { startTime } = shift
      if (startTime <= at - REACTION_MS || startTime < Math.min(at, lastFoldAt + FOLD_MS)) return false
      // Of what moved while the finger was down, the parts may be missing.
      return hasMoved(button, shift) || (startTime >= at && pressedAt.get(button) !== at)
    })
    if (!isStray) return
    click.preventDefault()
    click.stopPropagation()
  }

  function notePress(event: PointerEvent) {
    const button = findButton(event)
    if (button) pressedAt.set(button, event.timeStamp)
  }
  useEventListener(window, 'pointerdown', notePress, { capture: true, passive: true })
  useEventListener(window, 'click', judge, { capture: true })
}
