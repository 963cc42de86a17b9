import { watch } from 'vue'
import { useRootStore } from './useRootStore'

/** Puts work off until the application's main content is there. */
export function useOnAppContentLoadedCallback() {
  const root = useRootStore()

  /** With `onlyIfNotLoaded`, the callback is dropped when the content is there already. */
  function performOnLoad(callback: () => unknown, { onlyIfNotLoaded = false } = {}): void {
    if (!root.isAppMainContentLoaded)
      watch(
        () => root.isAppMainContentLoaded,
        () => callback(),
        { once: true },
      )
    else if (!onlyIfNotLoaded) callback()
  }

  return { performOnLoad }
}
