/*
 * Keeps each customer's favorite and recently played games as lists of ids, newest first and
 * without duplicates. Reading works for a guest too, who gets empty lists, but every operation
 * that changes a list requires a customer.
 */
import { type Customer, currentCustomer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { findGame } from './catalogue/catalogue'
import { findCategory } from './catalogue/categories'

const RECENT_GAMES_KEPT = 24

/** Game ids, newest first. */
export const useMyGames = defineCustomerState(() => ({ favorites: [] as string[], recent: [] as string[] }))

/** A guest has none. */
export function myGamesOf(call: Call): { favorites: readonly string[]; recent: readonly string[] } {
  const customer = currentCustomer(call)
  return customer ? useMyGames(customer) : { favorites: [], recent: [] }
}

/** For whoever starts a game. */
export function rememberPlayed(customer: Customer, gameId: string): void {
  const mine = useMyGames(customer)
  // The Set keeps the first occurrence of an id, so a replayed game moves to the front: playing b
  // with [a, b, c] stored gives [b, a, c]. The oldest fall off after 24.
  mine.recent = [...new Set([gameId, ...mine.recent])].slice(0, RECENT_GAMES_KEPT)
}

function addFavorites(ids: readonly string[], call: Call): void {
  const mine = useMyGames(requireCustomer(call))
  // All ids are checked before anything is stored, so one unknown id rejects the whole request and
  // leaves the favorites as they were.
  if (ids.some((id) => !findGame(call, id))) throw new OperationError('GAME_NOT_FOUND', 'There is no such game.')
  mine.favorites = [...new Set([...ids, ...mine.favorites])]
}

export const myGamesOperations = {
  addFavoriteGame({ ids }, call) {
    addFavorites(ids, call)
    return { result: 'OK' }
  },

  addFavoriteGameV2({ ids }, call) {
    // Has to be read before the favorites are added, or it would never be true.
    const isFirst = myGamesOf(call).favorites.length === 0
    addFavorites(ids, call)
    return { result: 'OK', showToAppSnackbar: isFirst }
  },

  removeFavoriteGame({ ids }, call) {
    const mine = useMyGames(requireCustomer(call))
    mine.favorites = mine.favorites.filter((id) => !ids.includes(id))
    return { result: 'OK' }
  },

  removeAllRecentGames({ category }, call) {
    const mine = useMyGames(requireCustomer(call))
    // Keeps the games outside the given category. Ids that the catalogue no longer finds are
    // dropped as well, and an unknown category removes no other game.
    mine.recent = mine.recent.filter((id) => {
      const game = findGame(call, id)
      return game && !findCategory(category)?.has(game)
    })
    return { result: 'OK' }
  },
} satisfies Handlers
