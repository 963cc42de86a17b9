export interface VisibilityCheckOptions {
  callbackIfVisible?: () => void
  callbackIfHidden?: () => void
  /** Called at once where the platform has no intersection observer. */
  callbackIfUnavailable?: () => void
  observerOptions?: IntersectionObserverInit
}

/** Finds out once whether the element is in view. */
export function doAfterScrollVisibilityCheck(element: Element, options: VisibilityCheckOptions): void {
  if (typeof IntersectionObserver === 'undefined') return options.callbackIfUnavailable?.()
  const observer = new IntersectionObserver(([entry]) => {
    observer.disconnect()
    if (entry?.isIntersecting) options.callbackIfVisible?.()
    else options.callbackIfHidden?.()
  }, options.observerOptions)
  observer.observe(element)
}
