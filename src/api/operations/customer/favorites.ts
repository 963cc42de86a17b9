import { defineMutation, defineQuery } from '@/api/documents/defineOperation'

/** The ids of the customer's favourite events. */
export const getCustomerMatches = defineQuery<unknown, unknown>({
  name: 'getCustomerMatches',
  path: 'customer.matches.listMatchesIds',
  input: 'CustomerMatchesIdRequest!',
  select: 'ids',
})

/** Adds events to the favourites. */
export const doFavoriteSportEventsAdd = defineMutation<unknown, unknown>({
  name: 'doFavoriteSportEventsAdd',
  path: 'customer.matches.addMatches',
  input: 'ChangeCustomerMatchesRequest!',
  select: 'count',
})

/** Removes an event from the favourites. */
export const doFavoriteSportEventRemove = defineMutation<unknown, unknown>({
  name: 'doFavoriteSportEventRemove',
  path: 'customer.matches.removeMatch',
  input: 'ChangeCustomerMatchRequest!',
  select: 'count',
})

/** The customer's favourite leagues. */
export const getCustomerLeagues = defineQuery<unknown, unknown>({
  name: 'getCustomerLeagues',
  path: 'customer.leagues.getLeagues',
  input: 'LeaguesRequest!',
  select: `
    myLeagues { leagues { leaguesId } }
    result
  `,
})

/** Adds a league to the favourites, or removes it. */
export const doToggleCustomerLeague = defineMutation<unknown, unknown>({
  name: 'doToggleCustomerLeague',
  path: 'customer.leagues.toggleLeague',
  input: 'ToggleLeagueRequest!',
  select: 'result',
})

/** The customer's favourite market types. */
export const getCustomerMarkets = defineQuery<unknown, unknown>({
  name: 'getCustomerMarkets',
  path: 'customer.markets.listMarkets',
  input: 'CustomerListMarketsRequest!',
  select: 'favoriteMarkets',
})

/** Adds a market type to the favourites. */
export const doCustomerMarketAdd = defineMutation<unknown, unknown>({
  name: 'doCustomerMarketAdd',
  path: 'customer.markets.addMarket',
  input: 'FavoriteMarketsResolverRequest!',
  select: 'result',
})

/** Removes a market type from the favourites. */
export const doCustomerMarketRemove = defineMutation<unknown, unknown>({
  name: 'doCustomerMarketRemove',
  path: 'customer.markets.removeMarket',
  input: 'FavoriteMarketsResolverRequest!',
  select: 'result',
})
