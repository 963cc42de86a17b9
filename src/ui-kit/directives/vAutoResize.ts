import { nextTick, type DirectiveBinding, type ObjectDirective } from 'vue'

export interface AutoResizeOptions {
  /** The element whose width is watched. */
  childRef?: HTMLElement | null
  /** The element that must hold it. */
  parentRef?: HTMLElement | null
  /** The class that the child gets while it does not fit. */
  classOnOverflow: string
  /** Pixels that must stay free. */
  minSpace?: number
}

const DEFAULT_MIN_SPACE = 10

const observers = new WeakMap<Element, ResizeObserver>()

function markOverflow(element: Element, options: AutoResizeOptions | undefined) {
  if (!options?.childRef || !options.parentRef) return
  const { childRef, parentRef, classOnOverflow, minSpace } = options

  // The class usually shrinks the child, so it is measured without it.
  childRef.classList.remove(classOnOverflow)
  if (childRef.offsetWidth <= parentRef.offsetWidth - (minSpace || DEFAULT_MIN_SPACE)) return

  childRef.classList.add(classOnOverflow)
  element.dispatchEvent(new CustomEvent('auto-resized'))
}

function stopWatching(element: Element) {
  observers.get(element)?.disconnect()
  observers.delete(element)
}

async function startWatching(element: Element, { value: options }: DirectiveBinding<AutoResizeOptions | undefined>) {
  stopWatching(element)
  const observer = new ResizeObserver(() => markOverflow(element, options))
  observers.set(element, observer)

  await nextTick()
  // The element may have been updated again or unmounted meanwhile.
  if (observers.get(element) !== observer) return

  if (options?.childRef) observer.observe(options.childRef)
  if (options?.parentRef) observer.observe(options.parentRef)
  markOverflow(element, options)
}

/** Marks a text that no longer fits its parent, and dispatches "auto-resized" each time it finds it so. */
export const vAutoResize: ObjectDirective<Element, AutoResizeOptions | undefined> = {
  mounted: startWatching,
  updated: startWatching,
  unmounted: stopWatching,
}
