/*
 * Sends the customer's requests about events: subscriptions, favourite markets and the address of
 * a match stream. Each function fetches the GraphQL client at the call, wraps its input as the
 * `options` variable and returns what the operation returns. Failures are not handled here, so
 * they are left to the caller.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doEventSubscribe, doEventUnsubscribe, getSubscribedEvents } from '@/api/operations/bet-line/eventSubscriptions'
import { getMatchStreamUrl as getStreamUrl } from '@/api/operations/bet-line/matchStream'
import { doCustomerMarketAdd, doCustomerMarketRemove, getCustomerMarkets } from '@/api/operations/bet-line/favorites'
import type { EventIdInput, FavoriteMarketInput } from '@/api/types/bet-line/favorites'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { lowWhenSilent } from './customerRequests'

export function getSubscribedEventsRequest({ silent }: SilentInput = {}) {
  // There is nothing to select by, so the options go out empty.
  return getSubscribedEvents(useGraphqlClient(), { options: {} }, { silent })
}

/**
 * The second argument can be left out altogether; silent is then undefined and not false.
 */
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

export function getMatchStreamUrl(options: EventIdInput, { silent }: SilentInput = {}) {
  // The operation is imported under another name because this function has the same one, and
  // calling it by that name would recurse. Here the flag goes through lowWhenSilent, where the
  // other requests pass it on as it is.
  return getStreamUrl(useGraphqlClient(), { options }, lowWhenSilent(silent))
}
