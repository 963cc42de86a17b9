/** What the outside widget's loader publishes. Any of it may be missing until the widget has loaded. */
interface SmarticoWidget {
  on?(event: string, handler: () => unknown): void
  dp?(deepLink: string): void
}

declare global {
  var _smartico: SmarticoWidget | undefined
}

/** The widget's deep link to its gamification view. */
const SMARTICO_DP_GAMIFICATION = 'dp:gf'

let isCloseCleanupRegistered = false

/** The widget locks the page's scrolling, and leaves it locked when it closes. */
function registerCloseCleanup(): void {
  if (isCloseCleanupRegistered || !globalThis._smartico?.on) return
  isCloseCleanupRegistered = true
  globalThis._smartico.on('gf_closing', () =>
    requestAnimationFrame(() => document.body.style.removeProperty('overflow')),
  )
}

/** Does nothing while the widget has not loaded. */
export function openSmarticoWidget(deepLink: string = SMARTICO_DP_GAMIFICATION): void {
  registerCloseCleanup()
  globalThis._smartico?.dp?.(deepLink)
}
