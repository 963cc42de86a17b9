import { getCurrentInstance, onActivated, onDeactivated, onMounted, onUnmounted, watch } from 'vue'
import type { ComponentInternalInstance, WatchCallback, WatchHandle, WatchOptions, WatchSource } from 'vue'

/**
 * Whether the component lies in a page that is parked in the keep-alive cache. What comes late, such as lazy code, is
 * created and mounted there all the same.
 */
export function isInParkedPage(component: ComponentInternalInstance | null): boolean {
  return !!component && (component.isDeactivated || isInParkedPage(component.parent))
}

/** Runs when the component is first shown and each time it comes back from the keep-alive cache. */
export function onComponentActivated(callback: () => unknown): void {
  const component = getCurrentInstance()
  // Inside a cache Vue reports the first showing twice, as a mount and as an activation.
  let isActive = false
  function activate() {
    if (isActive || isInParkedPage(component)) return undefined
    isActive = true
    // Handed back so that Vue reports the failure of an asynchronous callback.
    return callback()
  }
  onMounted(activate)
  onActivated(activate)
  onDeactivated(() => {
    isActive = false
  })
}

/** Runs each time the component is parked in the cache, and when it unmounts, parked or not. */
export function onComponentDeactivated(callback: () => unknown): void {
  // Vue keeps one wrapper for each hook function, so a callback shared by components needs a function of its own.
  onDeactivated(() => callback())
  onUnmounted(() => callback())
}

/** A watcher that exists only while the component is active. */
export function watchWhenActive<T>(
  source: WatchSource<T>,
  callback: WatchCallback<T, T | undefined>,
  options?: WatchOptions,
): void {
  let stop: WatchHandle | undefined
  onComponentActivated(() => {
    stop = watch(source, callback, options)
  })
  onComponentDeactivated(() => stop?.())
}
