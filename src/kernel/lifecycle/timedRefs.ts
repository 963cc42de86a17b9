import { customRef, type Ref } from 'vue'
import { Timer } from '@/kernel/time/Timer'

/** A value that returns to its initial one `delay` ms after the last write. */
export function createRefWithRollback<T>(initialValue: T, delay: number): Ref<T> {
  let current = initialValue
  let timer = 0
  return customRef((track, trigger) => ({
    get() {
      track()
      return current
    },
    set(value) {
      Timer.clearTimeout(timer)
      current = value
      trigger()
      timer = Timer.setTimeout(() => {
        current = initialValue
        trigger()
      }, delay)
    },
  }))
}

/** A value whose writes take effect after `delay` ms; of a burst, only the last one does. */
export function useDebouncedRef<T>(initialValue: T, delay = 200): Ref<T> {
  let current = initialValue
  let timer = 0
  return customRef((track, trigger) => ({
    get() {
      track()
      return current
    },
    set(value) {
      Timer.clearTimeout(timer)
      timer = Timer.setTimeout(() => {
        current = value
        trigger()
      }, delay)
    },
  }))
}
