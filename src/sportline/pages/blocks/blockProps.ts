import type { Region, Sport } from '@/sportline/data/model/catalog'
import type { LeagueElement, SportEventElement } from '@/sportline/data/model/elements'
import type { KSportlineEventCardProps } from '@/sportline/presentation/event-row/useKSportlineEventCard'
import type { LeagueHeadlineProps } from '@/sportline/presentation/headlines/useLeagueHeadline'
import type { UpcomingLabelType } from '@/sportline/presentation/meta-info/kickoffTexts'

/** How leagues and their events are drawn. Each block hands these down unchanged. */
export interface LeagueDisplayProps {
  /** How a coming start is told. */
  upcomingLabelType?: UpcomingLabelType
  /** Leagues have no headline, and so cannot be folded. */
  isHideLeagueInfo?: boolean
  /** No column titles in the headlines. */
  isColumnNamesDisplayDisabled?: boolean
  /** Leagues have a star. */
  isShowAddLeagueToFavorite?: boolean
  /** Leaves the regular events out. */
  isDisplayMainEventsDisabled?: boolean
  /** Outrights follow the regular events of their league. */
  isDisplayOutrightEventsEnabled?: boolean
  /** No title over the outrights. */
  isDisplayOutrightHeadlineDisabled?: boolean
  /** Regular events have a star. */
  canAddToFavorite?: boolean
  /** Outrights have a star. */
  canAddOutrightsToFavorite?: boolean
  /** Has no effect: a row never opens itself. */
  isExtendedEventViewDisabled?: boolean
  /** A headline names the filter that picked its events, not the league. */
  isFilterActive?: boolean
  /** The event whose page is open. */
  activeEventId?: string | null
  /** Keys the market column that the rows follow. */
  basisKey?: string
}

export interface LeaguesDisplayProps extends LeagueDisplayProps {
  /** Lets leagues be folded, and starts the keys under which that is remembered. */
  collapseLeagueKey?: string | null
  /** A league that was never toggled is open. */
  isLeagueDefaultExpanded?: boolean
}

/** A league in its place in the line. */
export interface LeaguePlace {
  sport: Sport
  region: Region
  /** The league and its events. */
  leagueElement: LeagueElement
}

export type BlockEvents = {
  /** The page of an event is being opened. */
  'click-event': []
}

const NO_EVENTS: readonly SportEventElement[] = []

export function getShownEvents({ sportEvents, outrightEvents }: LeagueElement, display: LeagueDisplayProps) {
  const regular = display.isDisplayMainEventsDisabled ? NO_EVENTS : sportEvents
  const outrights = display.isDisplayOutrightEventsEnabled ? outrightEvents : NO_EVENTS
  return { regular, outrights, count: regular.length + outrights.length }
}

export function getLeagueExpandKey({ league }: LeagueElement, display: LeaguesDisplayProps): string | null {
  return display.collapseLeagueKey && !display.isHideLeagueInfo ? `${display.collapseLeagueKey}-${league.id}` : null
}

export function getLeagueHeadlineProps(place: LeaguePlace, display: LeagueDisplayProps): LeagueHeadlineProps {
  const { isFilterActive, basisKey, isShowAddLeagueToFavorite } = display
  const { regular, count } = getShownEvents(place.leagueElement, display)
  return {
    ...place,
    isFilterActive,
    basisKey,
    isShowAddLeagueToFavorite,
    // Outrights do not follow the columns.
    isColumnNamesDisplayDisabled: display.isColumnNamesDisplayDisabled || regular.length === 0,
    countEvents: count,
  }
}

export function getEventCardProps(
  sportEventElement: SportEventElement,
  sport: Sport,
  display: LeagueDisplayProps,
): KSportlineEventCardProps {
  const { basisKey, upcomingLabelType, activeEventId } = display
  const canAddToFavorite = sportEventElement.sportEvent.isOutright
    ? display.canAddOutrightsToFavorite
    : display.canAddToFavorite
  return {
    sportEventElement,
    sport,
    basisKey,
    upcomingLabelType,
    activeEventId,
    canAddToFavorite,
    todayLabelType: 'inline',
  }
}
