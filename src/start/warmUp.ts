import { applyPreloadedStyleSheets } from '@/kernel/chunks/prepareChunk'

/** Does, while the origin's first probe is on its way, what the first screen would otherwise have to wait for. */
export function warmUp(): void {
  applyPreloadedStyleSheets()
  // The first formatter of a page loads the engine's locale data.
  new Intl.NumberFormat('en', { style: 'currency', currency: 'EUR' }).format(0)
}
