import { randomIntInclusive } from '@/kernel/values/random'

export const FULL_TURN = 360
const FEWEST_TURNS = 3
const MOST_TURNS = 7

/** In degrees. */
export interface WheelGeometry {
  /** The `rotation` before the first turn. It has the start of the first sector under the pointer. */
  rest: number
  /** The angle of one sector. */
  slice: number
}

/** A few whole turns, and then anywhere inside the sector. `position` counts from 1. */
export function getTargetRotation({ rest, slice }: WheelGeometry, position: number): number {
  const withinWheel = randomIntInclusive((position - 1) * slice, position * slice - 1)
  return FULL_TURN * randomIntInclusive(FEWEST_TURNS, MOST_TURNS) + FULL_TURN + rest - withinWheel
}

/** The SVG path of a sector around the origin. Angles run clockwise from twelve o'clock. */
export function getSectorPath(from: number, to: number, radius: number): string {
  const pointAt = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180
    return `${(radius * Math.sin(angle)).toFixed(2)} ${(-radius * Math.cos(angle)).toFixed(2)}`
  }
  // In two arcs, so that a sector may be the whole disc.
  const arcTo = (degrees: number) => `A${radius} ${radius} 0 0 1 ${pointAt(degrees)}`
  return `M0 0L${pointAt(from)}${arcTo((from + to) / 2)}${arcTo(to)}z`
}
