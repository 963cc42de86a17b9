/*
 * Describes an event as the server sends it and sorts events by what can be done with them. The
 * field table composes the guards for competitors, widget, live status and markets, and
 * isCoreSportEventResponse binds it into one test. Inside a list an event may name its league by
 * reference; isSingleEventResponse is the stricter test for an event that comes without a list.
 * The classifiers at the end take an event that has passed the guard and do not repeat its checks.
 */
import {
  type Guard,
  isNumber,
  isOptionalBoolean,
  isOptionalNumber,
  isOptionalString,
  isString,
  isUndefined,
  isTimestamp,
} from '@/kernel/guards/guards'
import { bindIsArrayOf, isArrayOfStrings } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, type FieldTable } from '@/kernel/guards/recordGuards'
import { BetlineType, type EventBetlineType, isBetlineType } from './betline'
import {
  type CoreLeagueResponse,
  isCoreLeagueReferenceResponse,
  isCoreLeagueResponse,
  isFullCoreLeagueResponse,
  isFullCoreRegionResponse,
  isFullCoreSportResponse,
  type ReferenceResponse,
  type ResolvedLeagueResponse,
} from './catalogResponses'
import { isLiveStatusResponseGuard, type LiveStatusResponse } from './liveStatusResponse'
import { type CoreMarketResponse, isCoreMarketResponse } from './marketResponses'
import {
  type BetlineMatchPhase,
  type BetlineSportEventStatus,
  type CompetitorType,
  isBetlineMatchPhase,
  isBetlineSportEventStatus,
  isCompetitorType,
} from './wireEnums'

/**
 * Holds what the guard really tests. The exported type adds logoSource, whose value is not looked
 * at.
 */
interface CheckedCompetitorFields {
  id: number
  name: string
  /** The members of a pair. */
  names?: string[]
  homeAway: CompetitorType
  type?: string
  logo?: string
}

export interface CoreCompetitorResponse extends CheckedCompetitorFields {
  /** "SCORES" for a logo of the scores provider; anything else was set by hand. */
  logoSource?: string
}

/** Addresses of the match tracker's frames. */
export interface CoreSportlineEventWidgetData {
  liveIframe?: string
  prematchIframe?: string
}

export interface CoreSportlineEventWidgetResponse {
  widgetId?: string
  /** A `WidgetType`, "NONE", or a provider that this client does not know. */
  widgetType?: string
  widgetVirtual?: boolean
  widgetData?: CoreSportlineEventWidgetData
}

/**
 * The fields that the guard tests. Move a field here from CoreSportEventResponse, and give it an
 * entry in the table, before relying on its type.
 */
interface CheckedEventFields extends CoreSportlineEventWidgetResponse {
  id: number
  name: string
  nameDefault: string
  eventComments?: string[]
  competitors: CoreCompetitorResponse[]
  kickoff: number
  endDate?: number
  lastUpdated: number
  /**
   * Either the record or a reference that holds an id; code that needs more than the id has to
   * resolve it first.
   */
  league: CoreLeagueResponse | ReferenceResponse
  betline: EventBetlineType
  url: string
  /** What lists take the event's status from. */
  open?: boolean
  /** What the event page takes it from. */
  status?: BetlineSportEventStatus
  matchPhase?: BetlineMatchPhase
  marketsCount?: number
  runnersCount?: number
  liveStatus?: LiveStatusResponse
  markets?: CoreMarketResponse[]
  hasMarketWithZeroMargin?: boolean
  hasBetBuilder?: boolean
}

/**
 * The fields added here pass through untested, so a wrong type in one of them does not cost the
 * event.
 */
export interface CoreSportEventResponse extends CheckedEventFields {
  earlyPayout?: boolean
  /** The championship of an outright. */
  outrightLeague?: string
}

/** An event that stands on its own: its league, region and sport are written out. */
export interface ResolvedSportEventResponse extends CoreSportEventResponse {
  league: ResolvedLeagueResponse
}

/**
 * Bound to the checked fields but annotated with the full type, so callers see logoSource although
 * the guard does not vouch for it.
 */
export const isCoreCompetitorResponse: Guard<CoreCompetitorResponse> = bindIsValidInterface<CheckedCompetitorFields>({
  id: isNumber,
  name: isString,
  names: [isUndefined, isArrayOfStrings],
  homeAway: isCompetitorType,
  type: isOptionalString,
  logo: isOptionalString,
})

/** Any text, so that a new provider does not cost its events. */
export const isBetlineWidgetType = isString

export const isCoreSportlineEventWidgetData = bindIsValidInterface<CoreSportlineEventWidgetData>({
  liveIframe: isOptionalString,
  prematchIframe: isOptionalString,
})

/**
 * A table and not just a guard, so that the event table below can spread these fields into its own
 * level.
 */
export const coreSportlineEventWidgetResponseFieldGuards: FieldTable<CoreSportlineEventWidgetResponse> = {
  widgetId: isOptionalString,
  widgetType: [isUndefined, isBetlineWidgetType],
  widgetVirtual: isOptionalBoolean,
  widgetData: [isUndefined, isCoreSportlineEventWidgetData],
}

/**
 * One failing field refuses the whole event, nested markets and live status included. For league
 * either guard may match: { id: 5 } passes as a reference, while { id: 5, name: 'Cup' } is neither
 * a reference nor a record and fails.
 */
export const isCoreSportEventResponseFieldGuards: FieldTable<CheckedEventFields> = {
  id: isNumber,
  name: isString,
  nameDefault: isString,
  eventComments: [isUndefined, isArrayOfStrings],
  competitors: bindIsArrayOf(isCoreCompetitorResponse),
  kickoff: isTimestamp,
  endDate: [isUndefined, isTimestamp],
  lastUpdated: isNumber,
  league: [isCoreLeagueReferenceResponse, isCoreLeagueResponse],
  betline: isBetlineType,
  url: isString,
  open: isOptionalBoolean,
  status: [isUndefined, isBetlineSportEventStatus],
  matchPhase: [isUndefined, isBetlineMatchPhase],
  marketsCount: isOptionalNumber,
  runnersCount: isOptionalNumber,
  liveStatus: [isUndefined, isLiveStatusResponseGuard],
  markets: [isUndefined, bindIsArrayOf(isCoreMarketResponse)],
  hasMarketWithZeroMargin: isOptionalBoolean,
  hasBetBuilder: isOptionalBoolean,
  ...coreSportlineEventWidgetResponseFieldGuards,
}

export const isCoreSportEventResponse: Guard<CoreSportEventResponse> = bindIsValidInterface<CheckedEventFields>(
  isCoreSportEventResponseFieldGuards,
)

/**
 * The league is tested first because only a full one has the region and sport that the next two
 * tests read. A reference stops the chain at once.
 */
export function isResolvedEventResponse(event: CoreSportEventResponse): event is ResolvedSportEventResponse {
  const { league } = event
  return (
    isFullCoreLeagueResponse(league) && isFullCoreRegionResponse(league.region) && isFullCoreSportResponse(league.sport)
  )
}

/** An event that travels alone has no earlier record that it could refer to. */
export function isSingleEventResponse(value: unknown): value is ResolvedSportEventResponse {
  // The shape comes first, since isResolvedEventResponse reads event.league without testing that
  // there is an event.
  return isCoreSportEventResponse(value) && isResolvedEventResponse(value)
}

/**
 * Generic, so that a caller with a richer event type keeps it and gains a liveStatus that is
 * surely there.
 */
export function isLiveEventResponse<Event extends CoreSportEventResponse>(
  event: Event,
): event is Event & { liveStatus: LiveStatusResponse } {
  // The betline alone is not enough: a live event may come without a status, and then it does not
  // count as live here.
  return event.betline === BetlineType.Live && !!event.liveStatus
}

/**
 * The number of competitors decides too: a live event with three competitors is an outright, and
 * so is one with none. An event can therefore pass both this test and isLiveEventResponse.
 */
export function isOutrightEventResponse(event: CoreSportEventResponse): boolean {
  return event.betline === BetlineType.Outright || event.competitors.length !== 2
}
