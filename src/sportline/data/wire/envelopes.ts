/*
 * Describes the answers that wrap events and catalogue records, and builds their guards. Event
 * lists are checked as envelopes only, with their events left as unknown for a later test.
 * Catalogue answers are checked down to the leaf, in two opposite nestings: the sports tree runs
 * from sport to regions to leagues, while a single league carries its region, which carries its
 * sport. The guards that serve as building blocks are constants, so each must be defined above the
 * guard that uses it.
 */
import { type Guard, isArray, isNullOrUndefined, isNumber, isOptionalString, isString } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface, type FieldTable } from '@/kernel/guards/recordGuards'
import {
  type CoreRegionResponse,
  type CoreSportResponse,
  isCoreLeagueResponseFieldGuards,
  isCoreRegionResponseFieldGuards,
  isCoreSportResponse,
  isCoreSportResponseFieldGuards,
  type LeagueFieldsResponse,
  type UncheckedLeagueField,
} from './catalogResponses'
import type { CoreSportEventResponse } from './eventResponse'

interface ListEnvelope {
  totalCount: number
  /** The version of this list, to ask for its changes with; "invalid" when the version sent cannot be served. */
  vtag?: string
  /**
   * Not tested by the list guards, which is why their bound types omit it.
   */
  enabled?: boolean
}

/**
 * The type parameter lets one shape serve twice: with unknown while events are still untested, and
 * with a real event type afterwards.
 */
export interface SportEventsResponse<Event = CoreSportEventResponse> extends ListEnvelope {
  events: readonly Event[]
}

/** For all its name, `data` is the whole current list: an event that is missing from it is gone. */
export interface SportEventsChangesResponse<Event = CoreSportEventResponse> extends ListEnvelope {
  data: readonly Event[]
}

/**
 * The two members are told apart by their key, events or data.
 */
export type AnySportEventsResponse = SportEventsResponse | SportEventsChangesResponse

/** Top events: either merged under `events`, or split into `live` and `prematch`. */
export interface HeadlineResponse<List> {
  total?: number | null
  liveTotal?: number | null
  prematchTotal?: number | null
  events?: List | null
  live?: List | null
  prematch?: List | null
}

export type HeadlineMatchesResponse = HeadlineResponse<SportEventsResponse>
export type HeadlineMatchesChangesResponse = HeadlineResponse<SportEventsChangesResponse>

export interface RestMatchOfTheDayItem {
  /**
   * A string, unlike the numeric id of the event beside it.
   */
  id: string
  event: CoreSportEventResponse
}

export interface GetCTagResponse {
  ctag: string
}

/** Numbers of events, named after the request keys that select them. */
export interface GetCountersResponse {
  hideClosed: number
  zeroMarginMarkets: number
}

export type GetSportsLeagueResponse = LeagueFieldsResponse

/**
 * Tree nesting, from the parent down: leagues sit inside their region and do not repeat it.
 */
export interface GetSportsRegionResponse extends CoreRegionResponse {
  leagues: GetSportsLeagueResponse[]
}

export interface GetSportsSportResponse extends CoreSportResponse {
  regions: GetSportsRegionResponse[]
}

/** The sports tree. */
export type GetSportsResponse = readonly GetSportsSportResponse[]

export type GetSportResponse = CoreSportResponse

/**
 * Record nesting, from the child up: a region brings its sport along, and GetLeagueResponse builds
 * on that.
 */
export interface GetRegionResponse extends CoreRegionResponse {
  sport: GetSportResponse
}

export interface GetLeagueResponse extends LeagueFieldsResponse {
  region: GetRegionResponse
}

/** Leaves the whole judgement to the checks that come after the request. */
export function isResponseUnknownGuard(_answer: unknown): _answer is unknown {
  return true
}

/** The envelope alone: its events are tested one by one, so that a bad one costs only itself. */
export const isUnknownGetEventsResponse: Guard<SportEventsResponse<unknown>> = bindIsValidInterface<
  Omit<SportEventsResponse<unknown>, 'enabled'>
>({
  totalCount: isNumber,
  vtag: isOptionalString,
  events: isArray,
})

/**
 * The same envelope test with the list under data. The two guards are not interchangeable, since
 * each requires its own key.
 */
export const isUnknownGetEventsChangesResponse: Guard<SportEventsChangesResponse<unknown>> = bindIsValidInterface<
  Omit<SportEventsChangesResponse<unknown>, 'enabled'>
>({
  totalCount: isNumber,
  vtag: isOptionalString,
  data: isArray,
})

/* @__NO_SIDE_EFFECTS__ */
function bindIsHeadlineResponse<List>(isList: Guard<List>): Guard<HeadlineResponse<List>> {
  // Counts and lists may be null or missing, because a merged answer fills other fields than a
  // split one. A list that is present must still pass the envelope guard handed in.
  const count = [isNullOrUndefined, isNumber]
  const list = [isNullOrUndefined, isList]
  return bindIsValidInterface<HeadlineResponse<List>>({
    total: count,
    liveTotal: count,
    prematchTotal: count,
    events: list,
    live: list,
    prematch: list,
  })
}

export const isUnknownGetHeadlineEventsResponse = bindIsHeadlineResponse(isUnknownGetEventsResponse)
export const isUnknownGetHeadlineChangesEventsResponse = bindIsHeadlineResponse(isUnknownGetEventsChangesResponse)

export const isGetCTagResponseGuards: FieldTable<GetCTagResponse> = { ctag: isString }
export const isGetCTagResponse = bindIsValidInterface<GetCTagResponse>(isGetCTagResponseGuards)

export const isGetCountersResponseFieldGuards: FieldTable<GetCountersResponse> = {
  hideClosed: isNumber,
  zeroMarginMarkets: isNumber,
}
export const isGetCountersResponse = bindIsValidInterface<GetCountersResponse>(isGetCountersResponseFieldGuards)

/**
 * The falsy values that count as "not sent", spelled out so that the guards below can use them in
 * their types.
 */
type LeftOut = undefined | null | false | 0 | ''

/**
 * Null and a missing key both pass, while an object such as { id: 9 } fails.
 */
function isLeftOut(value: unknown): value is LeftOut {
  return !value
}

/**
 * In the tree a league gets its sport and region from its place, so a copy of its own is refused.
 * The two guards stand after the spread so that they replace entries of the same name in the core
 * table.
 */
export const isGetSportsLeagueResponse: Guard<GetSportsLeagueResponse> = bindIsValidInterface<
  Omit<GetSportsLeagueResponse, UncheckedLeagueField> & { sport: LeftOut; region: LeftOut }
>({ ...isCoreLeagueResponseFieldGuards, sport: isLeftOut, region: isLeftOut })

export const isGetSportsRegionResponse = bindIsValidInterface<GetSportsRegionResponse>({
  ...isCoreRegionResponseFieldGuards,
  leagues: bindIsArrayOf(isGetSportsLeagueResponse),
})

/**
 * The background field is omitted from the bound type because it is not tested; the annotation
 * puts it back for readers.
 */
export const isGetSportsSportResponse: Guard<GetSportsSportResponse> = bindIsValidInterface<
  Omit<GetSportsSportResponse, 'background'>
>({
  ...isCoreSportResponseFieldGuards,
  regions: bindIsArrayOf(isGetSportsRegionResponse),
})

export const isGetSportsResponse: Guard<GetSportsResponse> = bindIsArrayOf(isGetSportsSportResponse)

/**
 * The very same guard under the name of the answer, because a sport has no parent to add.
 */
export const isGetSportResponse = isCoreSportResponse

export const isGetRegionResponse = bindIsValidInterface<GetRegionResponse>({
  ...isCoreRegionResponseFieldGuards,
  sport: isGetSportResponse,
})

/**
 * The sport is accepted at league.region.sport and refused at league.sport, so there is a single
 * place to read it from. A region without its sport fails as well.
 */
export const isGetLeagueResponse: Guard<GetLeagueResponse> = bindIsValidInterface<
  Omit<GetLeagueResponse, UncheckedLeagueField> & { sport: LeftOut }
>({ ...isCoreLeagueResponseFieldGuards, sport: isLeftOut, region: isGetRegionResponse })
