/*
 * Tells a callback when the slides of a swiper come into sight or leave it. A slide's reference
 * function records its element under an id and observes it, and the observer's entries are mapped
 * back to ids through that record. Removed slides, a changed root margin and page scrolling each
 * need their own handling, since the observer alone would not report them as needed.
 */
import { type ComponentPublicInstance, nextTick, onBeforeUnmount, watch } from 'vue'
import { noop } from '@/kernel/values/functions'
import { resolveElement } from '@/kernel/observers/elementTarget'
import { useHeaderOverlapRootMargin } from '@/stores/layout/useHeaderOverlapRootMargin'
import { useReobserveOnScroll } from './useReobserveOnScroll'

/** The share of a banner or a slide that must be in sight to count as seen. */
export const VIEW_VISIBILITY_THRESHOLD = 0.9

type SlideRef = (slide: Element | ComponentPublicInstance | null) => void

/** Watches all slides of a swiper with one observer. Each slide takes `:ref="setSlideRef(id)"`. */
export function createSlideVisibilityHandler(callback: (isVisible: boolean, slide: Element, id: string) => void) {
  const { rootMargin } = useHeaderOverlapRootMargin()
  const ids = new Map<Element, string>()
  const setters = new Map<string, SlideRef>()
  let observer: IntersectionObserver | undefined

  function report(entries: IntersectionObserverEntry[]): void {
    for (const { target, isIntersecting, intersectionRatio } of entries) {
      const id = ids.get(target)
      // An entry for a slide that has been forgotten finds no id and is dropped.
      if (id) callback(isIntersecting && intersectionRatio >= VIEW_VISIBILITY_THRESHOLD, target, id)
    }
  }

  function observe(slide: Element): void {
    // The margin of an observer is fixed when it is built, which is why a change of it calls for a
    // new one.
    observer ??= new IntersectionObserver(report, {
      threshold: VIEW_VISIBILITY_THRESHOLD,
      rootMargin: rootMargin.value,
    })
    observer.observe(slide)
  }

  function forgetRemovedSlides(): void {
    for (const [slide, id] of ids) {
      // Only elements that have left the page are dropped. An unobserved slide brings no more
      // entries, so its disappearance is reported by hand.
      if (slide.isConnected) continue
      observer?.unobserve(slide)
      ids.delete(slide)
      callback(false, slide, id)
    }
  }

  function createSetter(id: string): SlideRef {
    return (target) => {
      const slide = resolveElement(target)
      // A reference is emptied before its element leaves the page.
      if (!slide) return void nextTick(forgetRemovedSlides)
      ids.set(slide, id)
      // Vue may call a reference function again on a later render; observing an element that is
      // already observed changes nothing.
      observe(slide)
    }
  }

  function setSlideRef(id?: string | null): SlideRef {
    if (!id) return noop
    const setter = setters.get(id) ?? createSetter(id)
    setters.set(id, setter)
    return setter
  }

  watch(rootMargin, () => {
    observer?.disconnect()
    observer = undefined
    for (const slide of ids.keys()) observe(slide)
  })
  useReobserveOnScroll(
    () => observer,
    () => ids.keys(),
  )
  onBeforeUnmount(() => {
    // With `ids` empty, a pending `forgetRemovedSlides` finds nothing, so unmounting does not
    // report the slides as hidden.
    observer?.disconnect()
    ids.clear()
  })

  return { setSlideRef }
}
