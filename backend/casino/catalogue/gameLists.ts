/*
 * Chooses the games that answer a request and cuts them into pages. matchGames takes its
 * candidates from a lobby type or a category, then narrows them by the other fields of the input.
 * Favourites and history start from the customer's own lists instead of the whole catalogue. Games
 * of blocked providers stay in until withoutBlocked removes them, which lets a caller compare both
 * lengths. Paging comes last, because its total is the length of the list it is given.
 */
import { EgsGameType, LobbyType } from '@/api/enums/casino'
import type { EgsGamesInput, LobbyTypeOrAll, PaginationCursor } from '@/api/types/casino/games'
import { EgsGamesCategoryId, isEgsHistoryCategory } from '@/casino/lobby/data/EgsGamesCategoryId'
import { myGamesOf } from '@backend/casino/myGames'
import type { Call } from '@backend/core/sessions'
import { allGames, findGame } from './catalogue'
import { type Category, findCategory } from './categories'
import { GAMES } from './fixtures'
import type { Game } from './game'

/**
 * A game page counts as the lobby of its type.
 */
const GAME_TYPES: Partial<Record<LobbyTypeOrAll, EgsGameType>> = {
  [LobbyType.SLOTS]: EgsGameType.SLOTS,
  [LobbyType.SLOTS_GAME_PAGE]: EgsGameType.SLOTS,
  [LobbyType.LIVE_CASINO]: EgsGameType.LIVE,
  [LobbyType.LIVE_GAME_PAGE]: EgsGameType.LIVE,
  [LobbyType.FASTGAMES]: EgsGameType.FASTGAMES,
}

/** Nothing for a lobby that mixes them. */
export const gameTypeOf = (type?: LobbyTypeOrAll) => type && GAME_TYPES[type]

/**
 * Case and outer spaces are ignored in the wanted text. An empty or missing text is found in every
 * name.
 */
export const hasInName = (name: string, text = '') => name.toLowerCase().includes(text.trim().toLowerCase())

/**
 * Keeps the order of the ids and drops those that no game has.
 */
export const gamesByIds = (call: Call, ids: readonly string[]) => ids.flatMap((id) => findGame(call, id) ?? [])

export function gamesOfCategory(call: Call, category: Category): Game[] {
  const { favorites, recent } = myGamesOf(call)
  // Favourites keep the customer's order. The filter still matters here, since the live favourites
  // let in live tables only.
  if (category.id === EgsGamesCategoryId.FAVOURITE_GAMES) return gamesByIds(call, favorites).filter(category.has)
  return (isEgsHistoryCategory(category.id) ? gamesByIds(call, recent) : allGames(call)).filter(category.has)
}

function candidatesOf(call: Call, { type, category: categoryId }: EgsGamesInput): readonly Game[] {
  const typeId = gameTypeOf(type)
  // Without a type, each game is compared with its own type and passes, so a mixed lobby gets
  // everything but poker.
  if (!categoryId)
    return allGames(call).filter((game) => (typeId ?? game.typeId) === game.typeId && game.typeId !== EgsGameType.POKER)
  const category = findCategory(categoryId, typeId === EgsGameType.LIVE)
  // An unknown category yields an empty list, not the whole catalogue.
  return category ? gamesOfCategory(call, category) : []
}

/** Those of blocked providers among them. Every game has a square picture, so `onlySquare` leaves none out. */
export function matchGames(call: Call, input: EgsGamesInput): Game[] {
  const { group, gameName, isJackpot, excludeGameIds, actionUrl } = input
  return candidatesOf(call, input).filter(
    ({ id, name, provider, jackpotSeed }) =>
      (!group || provider.id === group) &&
      (!gameName || hasInName(name, gameName)) &&
      (!isJackpot || jackpotSeed) &&
      // The one promotion with games of its own is the tournament.
      (!actionUrl || id === GAMES.tournament.id) &&
      !excludeGameIds?.includes(id),
  )
}

export const withoutBlocked = (games: readonly Game[]) => games.filter(({ provider }) => !provider.isBlocked)

export function pageOf<Item>(
  items: readonly Item[],
  limit: number,
  offset = 0,
): { items: Item[]; next: PaginationCursor | null } {
  // With 50 items and a limit of 24, offset 0 points on to 24 and offset 24 to 48. From 48 the
  // last two items come with `next` null, as 72 is past the end.
  const end = offset + limit
  return {
    items: items.slice(offset, end),
    next: end < items.length ? { limit, offset: end, total: items.length } : null,
  }
}
