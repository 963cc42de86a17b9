/** How much of the element is in view right now, from 0 to 1. */
export function checkElementIntersectionRatio(element: Element): Promise<number> {
  return new Promise((resolve) => {
    const observer = new IntersectionObserver(([entry]) => {
      observer.disconnect()
      resolve(entry?.intersectionRatio ?? 0)
    })
    observer.observe(element)
  })
}
