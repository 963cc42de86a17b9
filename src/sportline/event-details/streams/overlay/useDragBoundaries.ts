import { type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

export interface Point {
  x: number
  y: number
}

interface Rectangle extends Point {
  width: number
  height: number
}

export interface DragOffset {
  top: number
  left: number
}

export type MeasuredElement = OptionalSource<{ getBoundingClientRect(): Rectangle }>

const ENDLESS: Rectangle = { x: 0, y: 0, width: Infinity, height: Infinity }
const EMPTY: Rectangle = { x: 0, y: 0, width: 0, height: 0 }

export const measureOverlay = (overlay: MeasuredElement) => toValue(overlay)?.getBoundingClientRect() ?? ENDLESS
export const measureDraggable = (draggable: MeasuredElement) => toValue(draggable)?.getBoundingClientRect() ?? EMPTY

const turn = ({ x, y, width, height }: Rectangle): Rectangle => ({ x: y, y: x, width: height, height: width })

interface BoundariesOptions {
  overlay: MeasuredElement
  draggable: MeasuredElement
  /** Where the finger holds the element. */
  offset: MaybeRefOrGetter<DragOffset>
  /** The overlay's content is turned a quarter to the left. */
  isReversed?: MaybeRefOrGetter<boolean>
}

export function useDragBoundaries({ overlay, draggable, offset, isReversed = false }: BoundariesOptions) {
  /** Where the element's corner goes for a finger at that point of the screen. */
  function applyBoundaries(finger: Point): Point {
    const isTurned = toValue(isReversed)
    const area = isTurned ? turn(measureOverlay(overlay)) : measureOverlay(overlay)
    const box = isTurned ? turn(measureDraggable(draggable)) : measureDraggable(draggable)
    const { left, top } = toValue(offset)
    const corner = isTurned
      ? { x: area.width - finger.y - (box.width - top), y: finger.x - left }
      : { x: finger.x - left, y: finger.y - top }

    // In full screen the overlay lies at the viewport's origin, so its size is also its far edge.
    return {
      x: Math.min(Math.max(corner.x, area.x), area.width - box.width),
      y: Math.min(Math.max(corner.y, area.y), area.height - box.height),
    }
  }

  return { applyBoundaries }
}
