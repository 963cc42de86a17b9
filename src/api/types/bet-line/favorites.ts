/*
 * Types the calls for favourite events, leagues and markets, and for subscribed events. The lists
 * may be null or absent, so readers need an empty default.
 */
import type { Acknowledgement } from '@/api/types/common'

export interface EventIdInput {
  eventId: number
}

export interface GetCustomerMatchesResult {
  ids?: number[] | null
}

export interface FavoriteSportEventsAddInput {
  eventIds: number[]
}

export interface FavoriteSportEventsChangeResult {
  count?: number | null
}

/**
 * Both dates must be given; an open end is written as null, not left out.
 */
export interface GetCustomerLeaguesInput {
  dateFrom: number | null
  dateTo: number | null
}

export interface GetCustomerLeaguesResult extends Acknowledgement {
  myLeagues?: { leagues?: { leaguesId: number }[] | null } | null
}

/**
 * The list returns bare league ids, but a toggle also needs the sport: league 25 of sport 1 is
 * "1_25".
 */
export interface ToggleCustomerLeagueInput {
  /** `<sport id>_<league id>`. */
  leagueKey: string
}

export interface GetCustomerMarketsResult {
  /** Ids of market types. */
  favoriteMarkets?: number[] | null
}

export interface FavoriteMarketInput {
  marketTypeId: number
}

export interface GetSubscribedEventsResult {
  eventIds?: number[] | null
}
