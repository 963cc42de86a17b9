export interface PointsLayout {
  total: number
  active: number
  /** The most points that are drawn. */
  cap?: number
  /** The point on which the selection waits while slides without a point of their own go by. */
  holdOn?: number
}

/** The index of the point that stands for the active slide. */
export function getCurrentPoint({ total, active, cap, holdOn }: PointsLayout): number {
  if (!cap) return active
  const last = Math.min(cap, total) - 1
  const hold = holdOn ?? last
  const holdPoint = Math.min(last, hold)
  if (active <= holdPoint) return active
  const tailStart = total - (cap - hold)
  return active > tailStart ? last - (total - active - 1) : holdPoint
}

export function isPointSelected(point: number, layout: PointsLayout, isFilledPreviousPoint = false): boolean {
  return isFilledPreviousPoint ? point <= layout.active : point === getCurrentPoint(layout)
}

/** What a screen reader calls the n-th point. */
export function getPointLabel(order: number, prefix: string | undefined): string {
  return prefix ? `${prefix} ${order}` : String(order)
}
