import type { StreamError } from '@/sportline/event-details/streams/access/StreamError'
import type { FloatingBoxEvents, FloatingEdge } from '@/sportline/event-details/streams/floating/floatingBoxProps'

/** "injected" is for a place that has a colour of its own. */
export type StreamColor = 'default' | 'injected' | 'transparent'

export interface StreamPlaceholderProps {
  /** The colours of what stands in for the picture. */
  streamColor?: StreamColor
}

export interface StreamPlaceProps extends StreamPlaceholderProps {
  /** The stream's place is the visible one. */
  isActive?: boolean
  /** The floating box may be used at all. */
  isFloatingModeAllowed?: boolean
  /** The edge of the screen at which it floats. */
  stickTo?: FloatingEdge
}

export interface StreamWidgetProps extends StreamPlaceProps {
  /** Whose stream it is. */
  sportlineEventId?: string | null
  /** The address to play; false when there is none; null while it loads. */
  streamUrl?: string | false | null
  streamProviderId?: number | null
  /** Why there is no address. */
  streamError?: StreamError | null
  /** The guest's preview is used up. */
  doShowStreamPreviewInfo?: boolean
  /** The box may float now. */
  isFloatingModeEnabled?: boolean
}

export type StreamWidgetEvents = FloatingBoxEvents & {
  /** The address is to be loaded. */
  'stream-setup': []
  'stream-started': []
}
