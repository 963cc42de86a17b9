/*
 * Answers the client's catalogue requests for providers, categories, lists of games and single
 * games. The handlers select plain catalogue objects first, through matchProviders or the
 * functions of gameLists, and turn only the chosen ones into records. Where a search by name loses
 * matches to blocked providers, the answer says so in availableViaVpn, which is found by comparing
 * the list before and after they are removed.
 */
import { EgsGameType } from '@/api/enums/casino'
import type { EgsGroupsInput } from '@/api/types/casino/games'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { findGame, findGameByUrl, useCatalogueSettings } from './catalogue'
import { TABS } from './categories'
import { gamesByIds, gameTypeOf, hasInName, matchGames, pageOf, withoutBlocked } from './gameLists'
import { ALL_PROVIDERS, type Provider } from './providers'
import { categoryRecord, gameRecord, groupRecord } from './records'

/** A blocked provider is listed, so that its address can show a notice. Poker has no lobby. */
export function matchProviders(call: Call, { type, category, groupName }: EgsGroupsInput): Provider[] {
  const typeId = gameTypeOf(type)
  // Collects the providers that have a game in the category. The set compares objects, not ids,
  // which works because games hold the very providers listed in ALL_PROVIDERS.
  const inCategory = category && new Set(matchGames(call, { type, category }).map(({ provider }) => provider))
  return ALL_PROVIDERS.filter(
    (provider) =>
      (typeId ? provider.typeId === typeId : provider.typeId !== EgsGameType.POKER) &&
      hasInName(provider.name, groupName) &&
      (!inCategory || inCategory.has(provider)),
  )
}

export const catalogueOperations = {
  getEgsGroups: (input, call) => ({
    result: 'OK',
    groups: matchProviders(call, input).map((provider) => groupRecord(call, provider)),
  }),

  getSearchGroups(input, call) {
    const providers = matchProviders(call, input)
    // Blocked providers drop out only when a name is searched for. A slot search for 'farshore'
    // thus lists no group but reports availableViaVpn as true; without a name nothing is dropped
    // and it is false.
    const listed = providers.filter(({ isBlocked }) => !isBlocked || !input.groupName)
    return {
      groups: listed.map((provider) => groupRecord(call, provider)),
      availableViaVpn: listed.length < providers.length,
    }
  },

  /** Only those in which the provider has games. */
  getEgsCategories({ type, group }, call) {
    // A lobby without a single type gets the tabs for slots.
    const tabs = TABS[gameTypeOf(type) ?? EgsGameType.SLOTS] ?? []
    const games = matchGames(call, { type, group })
    // The winners' tab accepts any game of its type, so `has` says nothing useful about it. It is
    // shown only while no provider is chosen.
    const filled = tabs.filter(({ url, has }) => (url === 'top-winners' ? !group : games.some(has)))
    return { result: 'OK', categories: filled.map((category) => categoryRecord(call, category)) }
  },

  getEgsGames(input, call) {
    // Games asked for by id skip every filter and the paging, so those of blocked providers are
    // included.
    if (input.gameIds) return { games: gamesByIds(call, input.gameIds).map((game) => gameRecord(call, game)) }
    const matches = matchGames(call, input)
    const games = withoutBlocked(matches)
    // A limit of 0 counts as missing and gives the world's page size. Blocked games are removed
    // before the cut; afterwards, pages would come out short and the total too high.
    const { items, next } = pageOf(games, input.limit || useCatalogueSettings(call).pageSize, input.offset ?? 0)
    return {
      games: items.map((game) => gameRecord(call, game)),
      next,
      availableViaVpn: !!input.gameName && games.length < matches.length,
    }
  },

  getEgsGameById({ gameId }, call) {
    const game = findGame(call, gameId)
    // An unknown id is answered with an undefined game, while an unknown address below raises an
    // error.
    return { game: game && gameRecord(call, game) }
  },

  getEgsGameByUrl({ groupUrl, gameUrl }, call) {
    const game = findGameByUrl(call, groupUrl, gameUrl)
    if (!game) throw new OperationError('EGS_GAME_UNAVAILABLE', 'This game is not available.')
    return { game: gameRecord(call, game) }
  },
} satisfies Handlers
