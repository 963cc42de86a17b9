export interface VisibilityArea {
  /** Widens or narrows the viewport, written as a CSS margin. */
  rootMargin?: string
  /** The share of the element that must be in view, from 0 to 1. */
  threshold?: number
}

type VisibilityListener = (isVisible: boolean) => void

interface SharedObserver {
  observer: IntersectionObserver
  listeners: Map<Element, Set<VisibilityListener>>
}

const sharedObservers = new Map<string, SharedObserver>()

export function getAreaKey({ rootMargin = '0px', threshold = 0 }: VisibilityArea): string {
  return `${rootMargin}/${threshold}`
}

function createSharedObserver({ rootMargin, threshold = 0 }: VisibilityArea): SharedObserver {
  const listeners: SharedObserver['listeners'] = new Map()
  const observer = new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting, intersectionRatio } of entries) {
        listeners.get(target)?.forEach((listener) => listener(isIntersecting && intersectionRatio >= threshold))
      }
    },
    { rootMargin, threshold },
  )
  return { observer, listeners }
}

/**
 * Reports whether the element is in view, at first and then at each change, until the returned function is called.
 * All elements that watch the same area share one observer.
 */
export function observeVisibility(element: Element, area: VisibilityArea, onChange: VisibilityListener): () => void {
  if (typeof IntersectionObserver === 'undefined') return () => {}

  const key = getAreaKey(area)
  const shared = sharedObservers.get(key) ?? createSharedObserver(area)
  sharedObservers.set(key, shared)
  const { observer, listeners } = shared

  let wasVisible: boolean | undefined
  function listener(isVisible: boolean) {
    if (isVisible === wasVisible) return
    wasVisible = isVisible
    onChange(isVisible)
  }

  const elementListeners = listeners.get(element) ?? new Set()
  // Observing anew is what gives a second listener of the element its first report.
  if (elementListeners.size > 0) observer.unobserve(element)
  listeners.set(element, elementListeners.add(listener))
  observer.observe(element)

  return () => {
    if (!elementListeners.delete(listener) || elementListeners.size > 0) return
    observer.unobserve(element)
    listeners.delete(element)
    if (listeners.size === 0) sharedObservers.delete(key)
  }
}
