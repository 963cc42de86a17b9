/*
 * Ties a `ResizeObserver` to a target that may change or be empty. A watcher resolves the element
 * and gives it an observer of its own, and the lifecycle variant calls `start` and `stop` as the
 * component becomes active or inactive.
 */
import { shallowRef, watch, type WatchHandle } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { resolveElement, type ElementTarget } from './elementTarget'

export type ResizeCallback = (entries: ResizeObserverEntry[]) => void

/** Between `start` and `stop`, observes whichever element the target holds. */
export function useControllableResizeObserver(
  target: ElementTarget,
  callback: ResizeCallback,
  options?: ResizeObserverOptions,
) {
  const isEnabled = shallowRef(false)
  let stopWatching: WatchHandle | undefined

  function start() {
    // Without platform support nothing is watched and `isEnabled` stays false.
    if (typeof ResizeObserver === 'undefined') return
    // A repeated `start` keeps the running watcher, so there is never a second observer on the
    // element.
    stopWatching ??= watch(
      () => resolveElement(target),
      (element, _previous, onCleanup) => {
        if (!element) return
        const observer = new ResizeObserver((entries) => callback(entries))
        observer.observe(element, options)
        // Runs before the watcher handles the next element and also when it is stopped, so `stop`
        // needs no disconnect of its own.
        onCleanup(() => observer.disconnect())
      },
      { immediate: true, flush: 'post' },
    )
    isEnabled.value = true
  }

  function stop() {
    stopWatching?.()
    stopWatching = undefined
    isEnabled.value = false
  }

  return { isEnabled, start, stop }
}

/** Observes the target's size while the component is active. */
export function useLifecycleResizeObserver(
  target: ElementTarget,
  callback: ResizeCallback,
  options?: ResizeObserverOptions,
): void {
  const { start, stop } = useControllableResizeObserver(target, callback, options)
  onComponentActivated(start)
  onComponentDeactivated(stop)
}
