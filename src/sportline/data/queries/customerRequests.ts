/*
 * Sends the customer's reads and writes of favourites and streams as GraphQL operations. The
 * functions fetch the client at the moment of the call and hand back what the operation returns.
 * Reads go through `lowWhenSilent`, so a background read gets low priority, while the writes
 * (toggle, add, remove) pass on `silent` alone and leave the priority as it is.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getCustomerStreams } from '@/api/operations/bet-line/matchStream'
import {
  doFavoriteSportEventRemove,
  doFavoriteSportEventsAdd,
  doToggleCustomerLeague,
  getCustomerLeagues,
  getCustomerMatches,
} from '@/api/operations/bet-line/favorites'
import type { EventIdInput, FavoriteSportEventsAddInput, GetCustomerLeaguesInput } from '@/api/types/bet-line/favorites'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

// What belongs to the customer travels through the query client, not through the line's own resources.

/** A background read lets the requests that somebody is waiting for go first. */
export function lowWhenSilent(silent?: boolean): RequestOptions {
  // Without `silent` there is no `priority` key in the result, so the choice is left to the
  // client.
  return silent ? { silent, priority: RequestOptionsPriority.LOW } : { silent }
}

export function toggleFavoriteLeagueRequest(
  { sportId, leagueId }: Record<'sportId' | 'leagueId', string | number>,
  { silent }: SilentInput = {},
) {
  // Sport and league make up one key, sport first: sport 7 and league 42 give `7_42`.
  const options = { leagueKey: `${sportId}_${leagueId}` }
  return doToggleCustomerLeague(useGraphqlClient(), { options }, { silent })
}

export function getFavoritesLeaguesIdsRequest(options: GetCustomerLeaguesInput, { silent }: SilentInput = {}) {
  return getCustomerLeagues(useGraphqlClient(), { options }, lowWhenSilent(silent))
}

export function getFavoritesEventsIdsRequest({ silent }: SilentInput = {}) {
  // The `options` variable goes out even though it is empty, unlike in the streams request below.
  return getCustomerMatches(useGraphqlClient(), { options: {} }, lowWhenSilent(silent))
}

export function addFavoriteEventsRequest(options: FavoriteSportEventsAddInput, { silent }: SilentInput = {}) {
  return doFavoriteSportEventsAdd(useGraphqlClient(), { options }, { silent })
}

export function removeFavoriteEventRequest(options: EventIdInput, { silent }: SilentInput = {}) {
  return doFavoriteSportEventRemove(useGraphqlClient(), { options }, { silent })
}

export function getCustomerStreamsRequest({ silent }: SilentInput = {}) {
  return getCustomerStreams(useGraphqlClient(), {}, lowWhenSilent(silent))
}
