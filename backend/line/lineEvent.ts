import type { WidgetType } from '@/api/enums/sportline'
import type { League } from './catalog/leagues'
import type { Team } from './catalog/teams'
import type { Play } from './play/play'

/** A price set by hand. When the fair price moves on from `fair`, it follows in proportion. */
export interface SetPrice {
  price: number
  fair: number
}

export interface LineEvent {
  readonly id: number
  readonly league: League
  name: string
  /** Hosts and guests, or the whole field of an outright. */
  teams: Team[]
  readonly isOutright: boolean
  kickoff: number
  play: Play
  /** The index of the team that won an outright. */
  winner?: number
  endedAt?: number
  /** Rises with every change. */
  lastUpdated: number
  /** The server time at which the match clock stood as `play` says. */
  clockTime: number

  /** Its result has zero margin and early payout, and it has the bet builder. */
  isFeatured?: boolean
  /** Tests know it by name, so resizing the line never drops it. */
  isFixture?: boolean
  /** A guest may watch a free stream, and the first seconds of a preview. */
  stream?: 'live' | 'free' | 'preview' | 'announced'
  /** Whose match tracker it has, in place of the one of the top leagues. */
  tracker?: WidgetType
  /** Leaves out some or all of its markets. */
  restriction?: 'noResult' | 'noListMarkets' | 'noMarkets'

  isSuspended?: boolean
  /** Until when betting rests after a goal. */
  restsUntil?: number
  /** Ids of markets and of runners. */
  readonly suspendedIds: Set<number>
  /** By runner id. */
  readonly setPrices: Map<number, SetPrice>
  /** It goes out as a record that the client must refuse. */
  isCorrupt?: boolean
}

export const rulesOf = (event: LineEvent) => event.league.region.sport.rules
export const isEnded = (event: LineEvent) => event.endedAt !== undefined
export const hasStarted = (event: LineEvent) => event.play.periods.length > 0
export const isLive = (event: LineEvent) => hasStarted(event) && !isEnded(event)
export const takesBets = (event: LineEvent) => !isEnded(event) && !event.isSuspended && !event.restsUntil

/** Every change of an event ends with this: what was worked out from the event is kept only until then. */
export function touch(event: LineEvent, now: number): void {
  event.lastUpdated = Math.max(now, event.lastUpdated + 1)
}

/** Works a thing out once for each state of an event. */
export function perVersion<Result>(derive: (event: LineEvent) => Result): (event: LineEvent) => Result {
  const kept = new WeakMap<LineEvent, { version: number; result: Result }>()
  return (event) => {
    let entry = kept.get(event)
    if (entry?.version !== event.lastUpdated) {
      entry = { version: event.lastUpdated, result: derive(event) }
      kept.set(event, entry)
    }
    return entry.result
  }
}
