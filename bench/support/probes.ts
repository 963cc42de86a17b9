export interface Probes {
  /** When the first price was painted, in ms from the start of the navigation. */
  firstOdds: Promise<number>
  /** When the page was first painted with a price and without the splash. */
  uncoveredOdds: Promise<number>
  /** Resolves with the time of the first paint after a change to the page has made `isShown` true. */
  whenPainted(isShown: () => boolean): Promise<number>
}

declare global {
  interface Window {
    probes: Probes
  }
}

/** A price on a list or an event page. */
export const PRICE = '[data-sportline-runner]'

/** Runs in the page, before its own scripts. */
export function installProbes(priceSelector: string): void {
  function whenPainted(isShown: () => boolean): Promise<number> {
    return new Promise((resolve) => {
      const observer = new MutationObserver(() => {
        if (!isShown()) return
        observer.disconnect()
        // A message posted from a frame callback arrives once that frame has been laid out and painted.
        requestAnimationFrame(() => {
          const { port1, port2 } = new MessageChannel()
          port1.onmessage = () => resolve(performance.now())
          port2.postMessage(null)
        })
      })
      observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true })
    })
  }

  performance.setResourceTimingBufferSize(10_000)
  const hasOdds = () => !!document.querySelector(priceSelector)
  window.probes = {
    whenPainted,
    firstOdds: whenPainted(hasOdds),
    uncoveredOdds: whenPainted(() => !document.getElementById('splash') && hasOdds()),
  }
}
