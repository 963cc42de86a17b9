import { onActivated, onBeforeUnmount, onDeactivated } from 'vue'
import { debounce, type Debounced, type DebounceOptions } from './debounce'

/** A debounced function that does nothing while its component is deactivated or gone. */
export function useDebounce<Args extends unknown[], Result>(
  fn: (...args: Args) => Result,
  wait?: number,
  options?: DebounceOptions,
): Debounced<Args, Result> {
  const create = (): Debounced<Args, Result> => debounce(fn, wait, options)
  let current: Debounced<Args, Result> | undefined = create()

  function drop() {
    current?.cancel()
    current = undefined
  }

  // The first activation follows the mount, and must not orphan a call made during set-up.
  onActivated(() => (current ??= create()))
  onDeactivated(drop)
  onBeforeUnmount(drop)

  return Object.assign((...args: Args) => current?.(...args), {
    cancel: () => current?.cancel(),
    flush: () => current?.flush(),
  })
}
