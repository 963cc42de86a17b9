import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { doEventSubscribe, doEventUnsubscribe, getSubscribedEvents } from '@/api/operations/bet-line/eventSubscriptions'
import { getCustomerStreams, getMatchStreamUrl as getStreamUrl } from '@/api/operations/bet-line/matchStream'
import {
  doCustomerMarketAdd,
  doCustomerMarketRemove,
  doFavoriteSportEventRemove,
  doFavoriteSportEventsAdd,
  doToggleCustomerLeague,
  getCustomerLeagues,
  getCustomerMarkets,
  getCustomerMatches,
} from '@/api/operations/customer/favorites'
import type {
  EventIdInput,
  FavoriteMarketInput,
  FavoriteSportEventsAddInput,
  GetCustomerLeaguesInput,
} from '@/api/types/bet-line/favorites'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

// What belongs to the customer travels through the query client, not through the line's own resources.

/** A background read lets the requests that somebody is waiting for go first. */
function lowWhenSilent(silent?: boolean): RequestOptions {
  return silent ? { silent, priority: RequestOptionsPriority.LOW } : { silent }
}

export function getSubscribedEventsRequest({ silent }: SilentInput = {}) {
  return getSubscribedEvents(useGraphqlClient(), { options: {} }, { silent })
}

export function subscribeToEventRequest(options: EventIdInput, { silent }: SilentInput = {}) {
  return doEventSubscribe(useGraphqlClient(), { options }, { silent })
}

export function unsubscribeFromEventRequest(options: EventIdInput, { silent }: SilentInput = {}) {
  return doEventUnsubscribe(useGraphqlClient(), { options }, { silent })
}

export function getFavoriteMarketIdsRequest({ silent }: SilentInput = {}) {
  return getCustomerMarkets(useGraphqlClient(), { options: {} }, { silent })
}

export function addFavoriteMarketRequest(options: FavoriteMarketInput, { silent }: SilentInput = {}) {
  return doCustomerMarketAdd(useGraphqlClient(), { options }, { silent })
}

export function removeFavoriteMarketRequest(options: FavoriteMarketInput, { silent }: SilentInput = {}) {
  return doCustomerMarketRemove(useGraphqlClient(), { options }, { silent })
}

export function toggleFavoriteLeagueRequest(
  { sportId, leagueId }: Record<'sportId' | 'leagueId', string | number>,
  { silent }: SilentInput = {},
) {
  const options = { leagueKey: `${sportId}_${leagueId}` }
  // Never repeated: if only the answer was lost, a second toggle would undo the first.
  return doToggleCustomerLeague(useGraphqlClient(), { options }, { silent, retry: 0 })
}

export function getFavoritesLeaguesIdsRequest(options: GetCustomerLeaguesInput, { silent }: SilentInput = {}) {
  return getCustomerLeagues(useGraphqlClient(), { options }, lowWhenSilent(silent))
}

export function getFavoritesEventsIdsRequest({ silent }: SilentInput = {}) {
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

export function getMatchStreamUrl(options: EventIdInput, { silent }: SilentInput = {}) {
  return getStreamUrl(useGraphqlClient(), { options }, lowWhenSilent(silent))
}
