import { BetLine } from '@/api/enums/sportline'
import { BetlineMatchPhase } from '@/sportline/data/wire/wireEnums'
import type { League, Region, Sport } from './catalog'
import type { Market, SportMarketGroup } from './market'
import type { IncidentStatistics, MatchProgress, SportEventPeriod } from './matchProgress'
import type { SportEventNavigationParameters } from './navigationParameters'
import { SportlineStatus, SportlineType } from './sportlineEnums'

export const MatchPhase = BetlineMatchPhase
export type MatchPhase = BetlineMatchPhase

export enum LogoSource {
  Scores = 'scores',
  Manual = 'manual',
}

export interface Competitor {
  /** Empty when the server has none. */
  id: string
  name: string
  /** The members of a pair, else the name alone. */
  names: readonly string[]
  logo?: string
  logoMeta?: { source: LogoSource }
}

export const sportlineWidgetTypeSportradar = 'sportradar'
export const sportlineWidgetTypeLsports = 'lsports'
export const sportlineWidgetTypeBetgenius = 'betgenius'

export type LiveWidgetType =
  | typeof sportlineWidgetTypeSportradar
  | typeof sportlineWidgetTypeLsports
  | typeof sportlineWidgetTypeBetgenius

/** An outside match tracker. */
export interface LiveWidget {
  id: string
  type: LiveWidgetType
  /** As the server spells it, not in lower case. */
  sportFamily: string
  isVirtual: boolean
}

/** Like every model record it is shared between lists and polls: never edit one, make a copy. */
export interface SportEvent {
  id: string
  name: string
  type: SportlineType
  status: SportlineStatus
  isOutright: boolean
  eventComments?: readonly string[]
  /** In a match, the host and then the guest. */
  competitors: readonly Competitor[]
  markets: readonly Market[]
  /** The event's full counts, as a list carries only some of its markets. */
  moreCount: { markets?: number; runners?: number }
  kickoff: number
  endDate?: number
  lastUpdated: number
  navigationParameters: SportEventNavigationParameters
  marketGroups: readonly SportMarketGroup[]
  matchPhase: MatchPhase
  earlyPayout?: boolean
  hasZeroMargin: boolean
  hasBetBuilder: boolean
  championshipName: string | null
  outrightName: string | null
  liveWidget: LiveWidget | null
  /** Only while live, like the next two. */
  matchProgress?: MatchProgress
  incidentStatistics?: IncidentStatistics
  periods?: readonly SportEventPeriod[]
}

/** The event of the event page. Unlike an event of a list, it can be closed. */
export interface SportEventDetails extends SportEvent {
  sport: Sport
  region: Region
  league: League
}

/** True for a closed event too. */
export function isSportlineEventSuspended(event?: Pick<SportEvent, 'status'> | null): boolean {
  return event?.status === SportlineStatus.Suspended || event?.status === SportlineStatus.Closed
}

export function isLiveSportlineEvent(event?: Pick<SportEvent, 'type'> | null): boolean {
  return event?.type === SportlineType.Live
}

/** False for an outright. */
export function isPrematchSportlineEvent(event?: Pick<SportEvent, 'type' | 'isOutright'> | null): boolean {
  return event?.type === SportlineType.Prematch && !event.isOutright
}

export function isOutrightSportlineEvent(event?: Pick<SportEvent, 'isOutright'> | null): boolean {
  return !!event?.isOutright
}

export function mapSportlineTypeToBetLine({
  type,
  isOutrightEvent,
}: {
  type?: SportlineType | null
  isOutrightEvent?: boolean
}): BetLine {
  if (isOutrightEvent) return BetLine.OUTRIGHT
  if (type === SportlineType.Live) return BetLine.LIVE
  return type === SportlineType.Prematch ? BetLine.PREMATCH : BetLine.VSPORTS
}
