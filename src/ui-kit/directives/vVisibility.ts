import type { DirectiveBinding, ObjectDirective } from 'vue'
import { getAreaKey, observeVisibility, type VisibilityArea } from './observeVisibility'

export interface VisibilityOptions extends VisibilityArea {
  callback: (isVisible: boolean) => void
  /** Report only the first appearance. */
  once?: boolean
}

type VisibilityValue = VisibilityOptions | false | undefined

interface Watch {
  options: VisibilityOptions
  stop: () => void
}

// Kept by user as well as by element: a component and its parent may both watch the component's root.
const watches = new WeakMap<Element, Map<unknown, Watch>>()

function startWatch(element: Element, options: VisibilityOptions): Watch {
  const watch: Watch = {
    options,
    stop: observeVisibility(element, options, (isVisible) => {
      const { callback, once } = watch.options
      if (once && !isVisible) return
      if (once) watch.stop()
      callback(isVisible)
    }),
  }
  return watch
}

function stopWatch(element: Element, { instance }: DirectiveBinding<VisibilityValue>) {
  watches.get(element)?.get(instance)?.stop()
  watches.get(element)?.delete(instance)
}

function syncWatch(element: Element, binding: DirectiveBinding<VisibilityValue>) {
  const { instance, value: options } = binding
  const elementWatches = watches.get(element) ?? new Map<unknown, Watch>()
  const watch = elementWatches.get(instance)

  if (watch && options && getAreaKey(options) === getAreaKey(watch.options)) {
    watch.options = options
    return
  }
  stopWatch(element, binding)
  if (options) watches.set(element, elementWatches.set(instance, startWatch(element, options)))
}

/** Calls back when the element comes into view or leaves it. A false value switches it off. */
export const vVisibility: ObjectDirective<Element, VisibilityValue> = {
  mounted: syncWatch,
  updated: syncWatch,
  unmounted: stopWatch,
}
