import type { FixedState } from '@/sportline/event-details/headline/fixedState'

export type FloatingEdge = 'top' | 'bottom'

export interface FloatingWidgetBoxProps {
  /** The box may float now. */
  isFloatingModeEnabled?: boolean
  /** It has the shape of a video. */
  isProportional?: boolean
  /** It is never lower than its place. */
  isFullSize?: boolean
  /** It grows as a flex item. */
  isFlexSize?: boolean
  /** The edge of the screen at which it floats; the top by default. */
  stickTo?: FloatingEdge
}

export type FloatingBoxEvents = {
  'floating-box-fixed': [change: FixedState]
}

export interface FloatingBoxSlots {
  default: (props: { isFloating: boolean }) => unknown
}
