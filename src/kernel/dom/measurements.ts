/**
 * Measures the viewport and the screen's pixel density, with 0 standing in for a missing size.
 */
export interface ViewportDimension {
  viewportHeight: number
  viewportWidth: number
}

const MAX_PIXEL_RATIO = 3

export function getClientDimension(): { clientHeight: number; clientWidth: number } {
  const { clientHeight, clientWidth } = document.documentElement
  return { clientHeight: clientHeight || 0, clientWidth: clientWidth || 0 }
}

export function getViewportDimension(): ViewportDimension {
  const { clientHeight, clientWidth } = getClientDimension()
  // The larger value wins, as the inner size includes a scrollbar and the client size does not.
  return {
    viewportHeight: Math.max(clientHeight, window.innerHeight || 0),
    viewportWidth: Math.max(clientWidth, window.innerWidth || 0),
  }
}

/** The density for which to ask images: a whole number, at most 3. */
export function getPixelRatio(): number | undefined {
  const ratio = window.devicePixelRatio
  // 2.75 gives 2, and 4 gives 3.
  return ratio ? Math.min(Math.floor(ratio), MAX_PIXEL_RATIO) : undefined
}
