/*
 * Keeps each customer's favourite events, leagues and market types, and the events they subscribed
 * to, and answers the requests that read or change them. Operations find the customer through the
 * session and work on that customer's sets directly, so a change is there for the next request.
 * Favourite events alone have a limit and are cleared of finished ones whenever they are read or
 * changed. The controls at the end reach the same sets by username, without a session.
 */
import { mapValues } from 'lodash-es'
import type {
  EventIdInput,
  FavoriteMarketInput,
  FavoriteSportEventsAddInput,
  FavoriteSportEventsChangeResult,
  GetCustomerLeaguesResult,
  GetCustomerMarketsResult,
  GetCustomerMatchesResult,
  GetSubscribedEventsResult,
  ToggleCustomerLeagueInput,
} from '@/api/types/bet-line/favorites'
import { currentCustomer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { isEnded } from './lineEvent'
import { useLine } from './seedLine'

const OK = { result: 'OK' }

/**
 * Held by the world and not by the customer, so one limit applies to everybody in it.
 */
const useLimit = defineState(() => ({ events: 50 }))
const useFavorites = defineCustomerState(() => ({
  events: new Set<number>(),
  leagues: new Set<number>(),
  marketTypes: new Set<number>(),
  /** The events whose changes the customer wants to be told of. */
  subscriptions: new Set<number>(),
}))

type FavoriteLists = Record<keyof ReturnType<typeof useFavorites>, number[]>

/** Of whoever holds the session. The `login` key of a request is only there to defeat caches. */
export function favoritesOf(call: Call) {
  // A guest has no customer, so callers must be ready for an answer without lists.
  const customer = currentCustomer(call)
  return customer && useFavorites(customer)
}

/**
 * For operations that make no sense for a guest, in contrast to favoritesOf.
 */
const own = (call: Call) => useFavorites(requireCustomer(call))

/** An event that is over stops being a favourite, and stops counting towards the limit. */
function favoriteEvents(call: Call): Set<number> {
  const { events } = own(call)
  // Deleting the current entry while walking a Set is well defined in JavaScript, and no other
  // entry is skipped.
  for (const id of events) {
    const event = useLine(call).events.get(id)
    if (!event || isEnded(event)) events.delete(id)
  }
  return events
}

export const favoriteOperations = {
  getCustomerMatches: (_: unknown, call: Call): GetCustomerMatchesResult => ({ ids: [...favoriteEvents(call)] }),
  doFavoriteSportEventsAdd({ eventIds }: FavoriteSportEventsAddInput, call: Call): FavoriteSportEventsChangeResult {
    const events = favoriteEvents(call)
    // Counts the union, so repeated or already saved ids cost nothing: with 49 saved and one new
    // id sent twice the size is 50, which still fits. The check comes before the first add, so a
    // refused request saves none of its ids.
    if (new Set([...events, ...eventIds]).size > useLimit(call).events) {
      throw new OperationError('LIMIT_EXCEEDED', 'Your list of favourite events is full')
    }
    for (const id of eventIds) events.add(id)
    return { count: events.size }
  },
  doFavoriteSportEventRemove({ eventId }: EventIdInput, call: Call): FavoriteSportEventsChangeResult {
    const events = favoriteEvents(call)
    events.delete(eventId)
    return { count: events.size }
  },

  getCustomerLeagues: (_: unknown, call: Call): GetCustomerLeaguesResult => ({
    ...OK,
    myLeagues: { leagues: [...own(call).leagues].map((leaguesId) => ({ leaguesId })) },
  }),
  doToggleCustomerLeague({ leagueKey }: ToggleCustomerLeagueInput, call: Call) {
    const { leagues } = own(call)
    // The key joins the ids of sport and league: "1_101" is Premier Division in football.
    const league = useLine(call).leagues.find(({ id, region }) => `${region.sport.id}_${id}` === leagueKey)
    if (!league) throw new OperationError('MISSING', 'No such league')
    // Set.delete answers true only if the id was there, so one call both removes a favourite and
    // tells whether it must be added instead.
    if (!leagues.delete(league.id)) leagues.add(league.id)
    return OK
  },

  getCustomerMarkets: (_: unknown, call: Call): GetCustomerMarketsResult => ({
    favoriteMarkets: [...own(call).marketTypes],
  }),
  doCustomerMarketAdd({ marketTypeId }: FavoriteMarketInput, call: Call) {
    own(call).marketTypes.add(marketTypeId)
    return OK
  },
  doCustomerMarketRemove({ marketTypeId }: FavoriteMarketInput, call: Call) {
    own(call).marketTypes.delete(marketTypeId)
    return OK
  },

  getSubscribedEvents: (_: unknown, call: Call): GetSubscribedEventsResult => ({
    eventIds: [...own(call).subscriptions],
  }),
  // Subscriptions are separate from favourites: they have no limit, and finished events are not
  // cleared from them.
  doEventSubscribe({ eventId }: EventIdInput, call: Call) {
    own(call).subscriptions.add(eventId)
    return OK
  },
  doEventUnsubscribe({ eventId }: EventIdInput, call: Call) {
    own(call).subscriptions.delete(eventId)
    return OK
  },
}

export const favoriteControls = {
  favoritesOf(world: World, username?: string): FavoriteLists {
    // The sets are copied into arrays, so a caller can't alter the favourites through the answer.
    const { events, leagues, marketTypes, subscriptions } = useFavorites(customerNamed(world, username))
    return {
      events: [...events],
      leagues: [...leagues],
      marketTypes: [...marketTypes],
      subscriptions: [...subscriptions],
    }
  },
  setFavorites(world: World, lists: Partial<FavoriteLists>, username?: string) {
    // Only the lists that are passed get replaced; the others keep their contents. Each one
    // becomes a new Set, so a reference to the old Set no longer follows the customer. The limit
    // is not checked here.
    Object.assign(
      useFavorites(customerNamed(world, username)),
      mapValues(lists, (ids) => new Set(ids)),
    )
  },
  // Lowering the limit removes nothing, but additions are refused for as long as the combined list
  // would exceed it.
  setFavoriteEventsLimit: (world: World, limit: number) => void (useLimit(world).events = limit),
}
