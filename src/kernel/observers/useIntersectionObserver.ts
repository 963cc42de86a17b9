import { isRef, onMounted, onUnmounted, toValue, watch, type MaybeRefOrGetter, type WatchSource } from 'vue'
import { resolveElement, type ElementTarget } from './elementTarget'

/**
 * Reports whether the target intersects. With `once`, the first intersection is the last report.
 * A change of `trigger` asks for a fresh report.
 */
export function useIntersectionObserver(
  target: ElementTarget,
  callback: (isIntersecting: boolean) => void,
  options?: MaybeRefOrGetter<IntersectionObserverInit | undefined>,
  once = false,
  trigger?: WatchSource,
): void {
  if (typeof IntersectionObserver === 'undefined') return
  let observer: IntersectionObserver | undefined
  let frame = 0

  function disconnect() {
    observer?.disconnect()
    observer = undefined
  }

  function connect() {
    disconnect()
    const element = resolveElement(target)
    if (!element) return
    observer = new IntersectionObserver((entries) => {
      // A busy page gets several changes in one report; the last one is how things stand.
      const isIntersecting = once ? entries.some((entry) => entry.isIntersecting) : entries.at(-1)?.isIntersecting
      if (once && isIntersecting) disconnect()
      callback(isIntersecting ?? false)
    }, toValue(options))
    observer.observe(element)
  }

  function observeAfresh() {
    frame = 0
    const element = resolveElement(target)
    if (!element) return
    observer?.unobserve(element)
    observer?.observe(element)
  }

  if ((isRef(target) || typeof target === 'function') && !toValue(target)) {
    watch(() => resolveElement(target), connect, { once: true, flush: 'post' })
  } else {
    onMounted(connect)
  }

  watch(
    () => ({ ...toValue(options) }),
    () => observer && connect(),
  )
  if (trigger) {
    watch(trigger, () => {
      frame ||= requestAnimationFrame(observeAfresh)
    })
  }

  onUnmounted(() => {
    cancelAnimationFrame(frame)
    disconnect()
  })
}
