export interface WindowPoint {
  /** From 1. */
  index: number
  isActive: boolean
  /** A small point at an edge hints that there are more slides. */
  isSmall: boolean
}

/** The few points around the active slide, which is counted from 1. */
export function getPointsWindow(active: number, count: number, maxPoints: number): WindowPoint[] {
  const shown = Math.min(maxPoints, count)
  if (shown < 2) return []
  const first = Math.min(Math.max(active - Math.floor(shown / 2), 1), count - shown + 1)
  const last = first + shown - 1

  return Array.from({ length: shown }, (_, offset) => {
    const index = first + offset
    const isActive = index === active
    const isFarEdge = (index === first && active > first + 1) || (index === last && !isActive)
    return { index, isActive, isSmall: shown > 3 && isFarEdge }
  })
}
