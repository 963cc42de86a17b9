import { computed, onMounted, onUpdated, type Ref, shallowRef, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { getContentScrollElement, getContentScrollTarget } from '@/kernel/dom/contentScroll'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useRowHeights, type VirtualRow } from './rowHeights'

/** Pixels above and below the viewport that are drawn ahead of the finger. */
const OVERSCAN = 600

/** How many of the ascending `offsets` are at most `position`. */
function countUpTo(offsets: readonly number[], position: number): number {
  let [low, high] = [0, offsets.length]
  while (low < high) {
    const middle = (low + high) >> 1
    if ((offsets[middle] ?? Infinity) <= position) low = middle + 1
    else high = middle
  }
  return low
}

/**
 * Chooses the rows near the viewport. `container` holds one element for each of them, between two spacers that stand for
 * the rest. The rows stay in the flow, so the browser's scroll anchoring absorbs any change of height above them.
 */
export function useVirtualRows<Row extends VirtualRow>({
  rows,
  container,
  isHidden,
}: {
  rows: Readonly<Ref<readonly Row[]>>
  container: Readonly<Ref<HTMLElement | null>>
  isHidden: () => boolean
}) {
  const heights = useRowHeights()
  const offsets = computed(() => heights.getOffsets(rows.value))
  const range = shallowRef({ start: 0, end: 0 })
  const shownRows = computed(() => rows.value.slice(range.value.start, range.value.end))
  const offsetOf = (index: number) => offsets.value[Math.min(index, rows.value.length)] ?? 0

  let drawnRows: readonly Row[] = []
  let drawnCount = 0
  let isFollowing = true

  function update(): void {
    const element = container.value
    // The elements can be measured only when they are those of the chosen rows.
    if (!element || !isFollowing || drawnRows !== shownRows.value) return

    drawnRows.forEach((row, index) => heights.record(row, element.children[index]?.getBoundingClientRect().height ?? 0))
    const top = offsetOf(range.value.start) - element.getBoundingClientRect().top
    const bottom = top + getContentScrollElement().clientHeight
    const start = Math.max(0, countUpTo(offsets.value, top - OVERSCAN) - 1)
    const end = isHidden() ? start : Math.min(rows.value.length, countUpTo(offsets.value, bottom + OVERSCAN))
    if (start !== range.value.start || end !== range.value.end) range.value = { start, end }
  }

  function onDrawn(): void {
    const shown = shownRows.value
    const hasSameRows =
      drawnCount === rows.value.length &&
      drawnRows.length === shown.length &&
      drawnRows.every(({ key }, index) => key === shown[index]?.key)
    drawnRows = shown
    drawnCount = rows.value.length
    // A poll redraws the same rows, and measuring them now would lay the page out once more before its paint.
    if (hasSameRows) void nextAnimationFrame().then(update)
    else update()
  }

  // Rows come and go above the viewport: the rows that the customer is looking at must stay mounted.
  watch(rows, (next) => {
    const { start, end } = range.value
    for (const [index, { key }] of drawnRows.entries()) {
      const place = next[start + index]?.key === key ? start + index : next.findIndex((row) => row.key === key)
      if (place < 0) continue
      const shift = place - (start + index)
      if (shift !== 0) range.value = { start: Math.max(0, start + shift), end: end + shift }
      return
    }
  })
  watch(isHidden, update, { flush: 'post' })
  onMounted(onDrawn)
  onUpdated(onDrawn)

  let isActive = false
  onComponentActivated(async () => {
    isActive = true
    getContentScrollTarget().addEventListener('scroll', update, { passive: true })
    // A page that comes back keeps its rows until the layout has put it where it was.
    await nextAnimationFrame()
    isFollowing = isActive
    update()
  })
  onComponentDeactivated(() => {
    isActive = isFollowing = false
    getContentScrollTarget().removeEventListener('scroll', update)
  })

  return {
    shownRows,
    heightBefore: computed(() => offsetOf(range.value.start)),
    heightAfter: computed(() => offsetOf(rows.value.length) - offsetOf(range.value.end)),
    update,
  }
}
