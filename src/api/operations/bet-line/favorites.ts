import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import type { Acknowledgement } from '@/api/types/common'
import type {
  EventIdInput,
  FavoriteMarketInput,
  FavoriteSportEventsAddInput,
  FavoriteSportEventsChangeResult,
  GetCustomerLeaguesInput,
  GetCustomerLeaguesResult,
  GetCustomerMarketsResult,
  GetCustomerMatchesResult,
  ToggleCustomerLeagueInput,
} from '@/api/types/bet-line/favorites'

/** The ids of the customer's favourite events. */
export const getCustomerMatches = defineQuery<EmptyInput, GetCustomerMatchesResult>({
  name: 'getCustomerMatches',
  path: 'customer.matches.listMatchesIds',
  input: 'CustomerMatchesIdRequest!',
  select: 'ids',
})

/** Adds events to the favourites. */
export const doFavoriteSportEventsAdd = defineMutation<FavoriteSportEventsAddInput, FavoriteSportEventsChangeResult>({
  name: 'doFavoriteSportEventsAdd',
  path: 'customer.matches.addMatches',
  input: 'ChangeCustomerMatchesRequest!',
  select: 'count',
  sendOnce: false,
})

/** Removes an event from the favourites. */
export const doFavoriteSportEventRemove = defineMutation<EventIdInput, FavoriteSportEventsChangeResult>({
  name: 'doFavoriteSportEventRemove',
  path: 'customer.matches.removeMatch',
  input: 'ChangeCustomerMatchRequest!',
  select: 'count',
  sendOnce: false,
})

/** The customer's favourite leagues. */
export const getCustomerLeagues = defineQuery<GetCustomerLeaguesInput, GetCustomerLeaguesResult>({
  name: 'getCustomerLeagues',
  path: 'customer.leagues.getLeagues',
  input: 'LeaguesRequest!',
  select: `
    myLeagues { leagues { leaguesId } }
    result
  `,
})

/** Adds a league to the favourites, or removes it. */
export const doToggleCustomerLeague = defineMutation<ToggleCustomerLeagueInput, Acknowledgement>({
  name: 'doToggleCustomerLeague',
  path: 'customer.leagues.toggleLeague',
  input: 'ToggleLeagueRequest!',
  select: 'result',
  sendOnce: true,
})

/** The customer's favourite market types. */
export const getCustomerMarkets = defineQuery<EmptyInput, GetCustomerMarketsResult>({
  name: 'getCustomerMarkets',
  path: 'customer.markets.listMarkets',
  input: 'CustomerListMarketsRequest!',
  select: 'favoriteMarkets',
})

/** Adds a market type to the favourites. */
export const doCustomerMarketAdd = defineMutation<FavoriteMarketInput, Acknowledgement>({
  name: 'doCustomerMarketAdd',
  path: 'customer.markets.addMarket',
  input: 'FavoriteMarketsResolverRequest!',
  select: 'result',
  sendOnce: false,
})

/** Removes a market type from the favourites. */
export const doCustomerMarketRemove = defineMutation<FavoriteMarketInput, Acknowledgement>({
  name: 'doCustomerMarketRemove',
  path: 'customer.markets.removeMarket',
  input: 'FavoriteMarketsResolverRequest!',
  select: 'result',
  sendOnce: false,
})
