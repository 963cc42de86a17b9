import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import type { ScrollOperations } from '@/ui-kit/scroll/useVScrollbar'
import { useRestartableTimer } from './useRestartableTimer'

/** The id of a list's row, by which it is scrolled to and named to a screen reader. */
export function getOptionId(listId: string, index: number): string {
  return `${listId}-${index}`
}

/**
 * Brings the row that the keys have reached into view. Rows then pass under a still pointer, which is no hover:
 * `isScrolling` tells the two apart.
 */
export function usePreselectionScroll(listId: string, getScrollbar: () => ScrollOperations | null | undefined) {
  const timer = useRestartableTimer(0)
  let isScrolling = false

  async function reveal(index: number) {
    const row = document.getElementById(getOptionId(listId, index)) ?? document.getElementById(getOptionId(listId, 0))
    getScrollbar()?.scrollToElement(row, { onlyIfNeeded: true })
    await nextAnimationFrame()
    isScrolling = false
  }

  function scrollToRow(index: number) {
    isScrolling = true
    timer.restart(() => void reveal(index))
  }

  return { scrollToRow, isScrolling: () => isScrolling }
}
