import { computed, type ShallowRef } from 'vue'
import type { GameFrame } from './useAdventMapGameFlight'

export interface AdventMapGameTargetProps {
  /** Absent before the first flight. */
  src?: string
  /** Where it is now. */
  frame: Readonly<ShallowRef<GameFrame | undefined>>
  /** The side of the picture, in pixels. */
  size: number
  /** The side of the tap area, in pixels. */
  hitSize: number
  /** Shows the picture. */
  isFlying: boolean
  /** Shows the tap area. */
  isHittable: boolean
}

function place(size: number, frame: GameFrame | undefined, flip = 1) {
  const transform = frame
    ? `translate(${frame.x - size / 2}px, ${frame.y - size / 2}px) scale(${flip * frame.scale}, ${frame.scale})`
    : 'none'
  return { width: `${size}px`, height: `${size}px`, transform }
}

export function useAdventMapGameTarget(props: AdventMapGameTargetProps) {
  return {
    imageStyle: computed(() => {
      const frame = props.frame.value
      return { ...place(props.size, frame, frame?.flip), opacity: String(frame?.opacity ?? 1) }
    }),
    hitStyle: computed(() => place(props.hitSize, props.frame.value)),
  }
}
