/*
 * Feeds the scroll container made-up measurements to check when it reports the bottom and where it
 * scrolls after a resize. The helper mounts it, fixes its sizes and sends one scroll event, from
 * which the container works out its distance from the bottom.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { VScrollbarProps } from './useVScrollbar'
import VScrollbar from './VScrollbar.vue'

enableAutoUnmount(afterEach)
afterEach(() => void vi.unstubAllGlobals())

function mountScrolled(props: VScrollbarProps, scrollTop: number) {
  const container = mount(VScrollbar, { props })
  const measure = (offsetHeight: number) => {
    for (const [key, value] of Object.entries({ scrollHeight: 1000, scrollTop, offsetHeight })) {
      // Configurable, so that a later `measure` can redefine the same properties.
      Object.defineProperty(container.element, key, { value, configurable: true })
    }
  }
  measure(400)
  container.element.dispatchEvent(new Event('scroll'))
  return { container, measure }
}

// With 1000 of content in a box of 400 the bottom is at 600: 599.4 is rounded up and counts, 598
// falls short.
test.each([
  { useScrollListener: true, scrollTop: 599.4, reports: 1 },
  { useScrollListener: true, scrollTop: 598, reports: 0 },
  { useScrollListener: false, scrollTop: 600, reports: 0 },
])('at $scrollTop of 600, listening: $useScrollListener, the bottom is reported $reports times', (row) => {
  const { container } = mountScrolled({ useScrollListener: row.useScrollListener }, row.scrollTop)
  expect(container.emitted('reached-bottom') ?? []).toHaveLength(row.reports)
})

test('the last visible line stays at the bottom edge when the keyboard opens', async () => {
  const { container, measure } = mountScrolled({ handleResizeChange: true }, 500)
  const scrollTo = vi.spyOn(container.element, 'scrollTo').mockImplementation(() => {})
  await nextTick()

  measure(100)
  vi.stubGlobal('innerHeight', innerHeight - 300)
  window.dispatchEvent(new Event('resize'))
  // The scroll event left 1000 - 500 - 400 = 100 below the box, so a box of 100 needs 1000 - 100 -
  // 100 = 800.
  expect(scrollTo).toHaveBeenCalledExactlyOnceWith({ top: 800 })
})
