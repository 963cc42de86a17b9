/*
 * Hands a shallow copy of the bound value to whichever handler the holder has at click time, and
 * keeps one disposer for each element so that unmounting can undo the listener.
 */
import type { ObjectDirective } from 'vue'
import { throttle } from '@/kernel/async/debounce'
import { type CollectedValue, useCollectHandlerHolder } from '@/kernel/dom/collectHandler'

const THROTTLE_MS = 1000

const disposers = new WeakMap<Element, () => void>()

/** Counts clicks for the analytics click map. The value is read once, before mount. */
export const vCollect: ObjectDirective<Element, CollectedValue | undefined, 'throttle'> = {
  beforeMount(element, { value, modifiers }) {
    const holder = useCollectHandlerHolder()
    const collected = { ...value }
    const collect = () => holder.handler?.(collected)
    const throttled = modifiers.throttle ? throttle(collect, THROTTLE_MS) : undefined
    const listener = throttled ?? collect

    element.addEventListener('click', listener)
    // The closure holds the very listener that was added, throttled or plain, because
    // removeEventListener matches by identity.
    disposers.set(element, () => {
      throttled?.cancel()
      element.removeEventListener('click', listener)
    })
  },
  beforeUnmount(element) {
    disposers.get(element)?.()
    disposers.delete(element)
  },
}
