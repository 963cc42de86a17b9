import { computed, onMounted, provide, shallowReactive, shallowRef, type EmitFn } from 'vue'
import { resolveElement, type ElementTarget } from '@/kernel/observers/elementTarget'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { ScrollbarProvidableContext } from './scrollbarContext'

export interface VScrollbarProps {
  /** Takes the free space of a flex column. */
  flexFill?: boolean
  /** The limited height of a dropdown list. */
  isDropdown?: boolean
  /** Reports scrolling. Read once, at mount. */
  useScrollListener?: boolean
  /** Keeps the distance from the bottom when the viewport height changes, as when the keyboard opens. */
  handleResizeChange?: boolean
  /** The test name of this container. */
  testEl?: string
  /** Has no effect on a natively scrolling container. */
  isTopThumb?: boolean
}

export type VScrollbarEvents = {
  scroll: [position: { limit: number; offset: number }]
  'reached-bottom': []
}

export interface ScrollOperations {
  scrollTo(top: number): void
  restoreScrollTop(top: number): void
  scrollTop(): void
  scrollDown(): void
  scrollRight(): void
  scrollToElement(target: ElementTarget, options?: { onlyIfNeeded?: boolean }): void
  recompose(): Promise<void>
}

export function createScrollOperations(getElement: () => Element | undefined): ScrollOperations {
  const scrollTo = (top: number, left = 0) => getElement()?.scrollTo({ top, left })
  return {
    scrollTo: (top) => scrollTo(top),
    restoreScrollTop: (top) => scrollTo(top),
    scrollTop: () => scrollTo(0),
    scrollDown: () => scrollTo(getElement()?.scrollHeight ?? 0),
    scrollRight: () => scrollTo(0, getElement()?.scrollWidth),
    scrollToElement(target, { onlyIfNeeded } = {}) {
      if (getElement()) resolveElement(target)?.scrollIntoView({ block: onlyIfNeeded ? 'nearest' : 'start' })
    },
    recompose: () => Promise.resolve(),
  }
}

export function useVScrollbar(props: VScrollbarProps, emit: EmitFn<VScrollbarEvents>) {
  const container = shallowRef<HTMLElement>()
  const context = shallowReactive({ isReady: false, scrollTop: 0 })
  let isReporting = false
  let distanceFromBottom = 0

  function onScroll() {
    if (!container.value) return
    context.scrollTop = container.value.scrollTop
    if (!isReporting) return

    const { scrollHeight, scrollTop, offsetHeight } = container.value
    distanceFromBottom = scrollHeight - scrollTop - offsetHeight
    emit('scroll', { limit: 0, offset: scrollHeight })
    // On dense screens the position stops a fraction of a pixel short of the bottom.
    if (scrollHeight <= Math.ceil(scrollTop) + offsetHeight) emit('reached-bottom')
  }

  provide(ScrollbarProvidableContext, context)

  onMounted(() => {
    isReporting = !!(props.useScrollListener || props.handleResizeChange)
    context.isReady = true
  })

  useWindowResize(
    ({ deltaY }) => {
      const element = container.value
      if (deltaY) element?.scrollTo({ top: element.scrollHeight - element.offsetHeight - distanceFromBottom })
    },
    { condition: computed(() => !!props.handleResizeChange) },
  )

  return { container, onScroll }
}
