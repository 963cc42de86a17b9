/*
 * Keeps a width and a height ref in step with an element. The first values are measured directly,
 * later ones come from the resize observer, and a second watcher resets the size when the target
 * is exchanged or emptied. `start` and `stop` switch both together.
 */
import { getCurrentInstance, onMounted, onScopeDispose, shallowRef, watch, type WatchHandle } from 'vue'
import { resolveElement, type ElementTarget } from './elementTarget'
import { useControllableResizeObserver } from './resizeObservers'

export interface ElementSize {
  width: number
  height: number
}

const NO_SIZE: ElementSize = { width: 0, height: 0 }
const BOX_SIZES = {
  'content-box': 'contentBoxSize',
  'border-box': 'borderBoxSize',
  'device-pixel-content-box': 'devicePixelContentBoxSize',
} as const

function measure(entry: ResizeObserverEntry, box: ResizeObserverBoxOptions): ElementSize {
  // An SVG element is measured by its bounding rectangle, whatever `box` asks for.
  if (entry.target.namespaceURI?.includes('svg')) return entry.target.getBoundingClientRect()
  const fragments: readonly ResizeObserverSize[] | undefined = entry[BOX_SIZES[box]]
  if (!fragments) return entry.contentRect
  // A box may be split into fragments, so their sizes are added up: widths of 30 and 20 give 50.
  return {
    width: fragments.reduce((sum, { inlineSize }) => sum + inlineSize, 0),
    height: fragments.reduce((sum, { blockSize }) => sum + blockSize, 0),
  }
}

/** The target's size, followed from the component's mount on (at once outside a component). */
export function useElementSize(
  target: ElementTarget,
  initialSize: ElementSize = NO_SIZE,
  { box = 'content-box' }: ResizeObserverOptions = {},
) {
  const width = shallowRef(initialSize.width)
  const height = shallowRef(initialSize.height)
  let stopWatching: WatchHandle | undefined

  function setSize(size: ElementSize) {
    width.value = size.width
    height.value = size.height
  }

  const observer = useControllableResizeObserver(target, ([entry]) => entry && setSize(measure(entry, box)), { box })

  function start() {
    observer.start()
    // Not immediate, so that starting does not overwrite the size just measured with the initial
    // one.
    stopWatching ??= watch(
      () => resolveElement(target),
      (element) => setSize(element ? initialSize : NO_SIZE),
    )
  }

  function stop() {
    observer.stop()
    stopWatching?.()
    stopWatching = undefined
  }

  function measureAndStart() {
    const element = resolveElement(target)
    setSize(element instanceof HTMLElement ? { width: element.offsetWidth, height: element.offsetHeight } : initialSize)
    start()
  }

  if (getCurrentInstance()) onMounted(measureAndStart)
  else measureAndStart()
  // The `true` silences Vue's warning where no scope is active; the caller must then call `stop`.
  onScopeDispose(stop, true)

  return { width, height, start, stop }
}
