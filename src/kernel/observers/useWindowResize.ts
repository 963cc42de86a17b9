import { toValue, watch, type WatchSource } from 'vue'
import { useDebounce } from '@/kernel/async/useDebounce'
import { getViewportDimension, type ViewportDimension } from '@/kernel/dom/measurements'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'

/** The deltas are the previous size less the current one: positive when the viewport has shrunk. */
export interface WindowResize extends ViewportDimension {
  deltaX: number
  deltaY: number
}

export interface WindowResizeOptions {
  /** In ms. */
  debounce?: number
  /** Listen only while this holds. */
  condition?: WatchSource<boolean>
}

/** Reports resizes of the window while the component is active. */
export function useWindowResize(
  callback: (resize: WindowResize) => void,
  { debounce, condition }: WindowResizeOptions = {},
): void {
  /** Held only while the listener is attached. */
  let snapshot: ViewportDimension | undefined
  let isActive = false

  function report() {
    if (!snapshot) return
    const current = getViewportDimension()
    const deltaX = snapshot.viewportWidth - current.viewportWidth
    const deltaY = snapshot.viewportHeight - current.viewportHeight
    snapshot = current
    callback({ deltaX, deltaY, ...current })
  }

  const onResize = debounce ? useDebounce(report, debounce) : report

  function sync() {
    if (isActive && (!condition || toValue(condition))) {
      window.addEventListener('resize', onResize)
      snapshot ??= getViewportDimension()
    } else {
      window.removeEventListener('resize', onResize)
      snapshot = undefined
    }
  }

  function setActive(flag: boolean) {
    isActive = flag
    sync()
  }

  if (condition) watch(condition, sync)
  onComponentActivated(() => setActive(true))
  onComponentDeactivated(() => setActive(false))
}
