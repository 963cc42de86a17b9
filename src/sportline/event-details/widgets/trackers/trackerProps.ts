import type { Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

export interface TrackerFrameProps {
  /** The floating box may be used at all. */
  isFloatingModeAllowed?: boolean
  /** The box may float now. */
  isFloatingModeEnabled?: boolean
  /** The frame's height follows its page. */
  autoHeight?: boolean
}

export interface SportradarTrackerProps extends TrackerFrameProps {
  /** The tracked event. */
  sportlineEvent: Pick<SportEvent, 'liveWidget'>
  sport: Sport
  /** The frame is made when this is first on. */
  isActive?: boolean
  /** The frame's width divided by its height. */
  aspectRatio?: number
  /** The colour behind the tracker; the sport's by default. */
  backgroundColor?: string
}

export type TrackerEvents = {
  'size-changed': [size: { height?: number }]
}

export interface TrackerCallbacks {
  onSizeChanged: (size: { height: number }) => void
}
