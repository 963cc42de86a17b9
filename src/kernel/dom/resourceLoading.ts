export type AppendTarget = 'head' | 'body'

export function findByAttribute(tag: 'script' | 'link' | 'style', name: string, value: string) {
  // Compared, not put into a selector: names and addresses come from the server and may hold any character.
  return [...document.querySelectorAll<HTMLElement>(tag)].find((element) => element.getAttribute(name) === value)
}

export function markLoaded(element: HTMLElement): void {
  element.dataset.loaded = 'loaded'
}

/** Settles with the element's load. A failed element leaves the page, so that the next loader tries afresh. */
export function whenLoaded(element: HTMLElement, failureMessage: string): Promise<void> {
  if (element.dataset.loaded === 'loaded') return Promise.resolve()
  return new Promise((resolve, reject) => {
    element.addEventListener('load', () => {
      markLoaded(element)
      resolve()
    })
    element.addEventListener('error', (event) => {
      element.remove()
      reject(new Error(failureMessage, { cause: event.error }))
    })
  })
}
