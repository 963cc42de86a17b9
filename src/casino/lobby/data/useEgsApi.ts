/*
 * Asks the server for the casino's data and checks the answers before callers see them. Most lists
 * go through `readRecord` and then `readList` with a guard from `recordChecks`, while a single
 * game that fails its guard throws. The lobby takes another way, through its own parser. The VPN
 * alert flag is shared with the paged games request and decides which query fetches the groups.
 * Failed requests are left for the caller to handle.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { LobbyType } from '@/api/enums/casino'
import { getEgsCategories, getEgsGroups, getEgsTopWinners, getSearchGroups } from '@/api/operations/casino/catalogue'
import { getEgsGameById, getEgsGameByUrl, getVpnConfig, startEgsGame } from '@/api/operations/casino/game'
import { getLobbyPhone } from '@/api/operations/casino/lobby'
import { removeAllRecentGames } from '@/api/operations/casino/myGames'
import type {
  EgsCategoriesInput,
  EgsCategory,
  EgsGame,
  EgsGameUrlInput,
  EgsGroupsInput,
  EgsTopWinnersInput,
  EgsTopWinnersResult,
  LobbyTypeOrAll,
  SearchGroupsResult,
} from '@/api/types/casino/games'
import type { LobbyInput } from '@/api/types/casino/lobby'
import type { EgsStartGameData, StartEgsGameInput, VpnConfig } from '@/api/types/casino/start'
import { isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readList, readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type ParseLobbyOptions, parseLobbyItems, toFullLobbyResponse } from './parseLobbyItems'
import { isSoundCategory, isSoundGame, isSoundGroup, isSoundWinner } from './recordChecks'
import { readNext, useEgsGetGamesApi } from './useEgsGetGamesApi'
import { useVpnAvailableAlert } from './useVpnAvailableAlert'

/**
 * These two apply to games behind the VPN when the site's settings give no value of their own.
 */
const VPN_START_TIMEOUT_MS = 30_000
const VPN_START_RETRIES = 5

/** The server keeps no groups and categories for "ALL". */
function withKnownType<Input extends { type?: LobbyTypeOrAll }>(options: Input): Input {
  // "ALL" is replaced in a copy, so the caller's options stay unchanged; other types, and a
  // missing one, pass through as they are.
  return options.type === 'ALL' ? { ...options, type: LobbyType.SLOTS } : options
}

/**
 * Throws for a missing game as well as an unsound one, so a caller for whom absence is normal must
 * test for it first, as `getGameById` does.
 */
function readGame(game?: EgsGame | null): EgsGame {
  if (!game || !isSoundGame(game)) throw new UnreadableAnswerError(game)
  return { ...game, categories: keepReadable(game.categories, { name: isString }) }
}

/** The casino's one door to the server. It keeps nothing and catches nothing; a list loses its broken records. */
export function useEgsApi() {
  const siteConfig = useSiteConfigStore()
  const { isShowAvailableViaVpnAlert } = useVpnAvailableAlert()

  async function getGroups(options: EgsGroupsInput, silent = false) {
    // Read once, before the request: the query that was sent and the flag that is returned then
    // agree, even if the setting changes while the answer is on its way.
    const hasAlert = isShowAvailableViaVpnAlert.value
    const ask = hasAlert ? getSearchGroups : getEgsGroups
    const answer: SearchGroupsResult = await ask(useGraphqlClient(), { options: withKnownType(options) }, { silent })
    return {
      groups: readList(readRecord(answer).groups ?? [], isSoundGroup),
      availableViaVpn: hasAlert && !!answer.availableViaVpn,
    }
  }

  async function getCategories(options: EgsCategoriesInput, silent = false): Promise<EgsCategory[]> {
    const answer = await getEgsCategories(useGraphqlClient(), { options: withKnownType(options) }, { silent })
    return readList(readRecord(answer).categories ?? [], isSoundCategory)
  }

  async function getGameById(gameId: string): Promise<EgsGame | null> {
    const answer = await getEgsGameById(useGraphqlClient(), { options: { gameId } })
    // An absent game gives null, but one that is present and unsound still throws. `getGameByUrl`
    // throws in both cases.
    return answer?.game ? readGame(answer.game) : null
  }

  async function getGameByUrl(options: EgsGameUrlInput): Promise<EgsGame> {
    return readGame(readRecord(await getEgsGameByUrl(useGraphqlClient(), { options })).game)
  }

  async function getLobby(options: LobbyInput, parseOptions?: ParseLobbyOptions, silent = false) {
    const answer = await getLobbyPhone(useGraphqlClient(), { options }, { silent })
    return parseLobbyItems(toFullLobbyResponse(answer), parseOptions)
  }

  async function getTopWinners(options: EgsTopWinnersInput, silent = false): Promise<EgsTopWinnersResult> {
    const { winners, next } = readRecord(await getEgsTopWinners(useGraphqlClient(), { options }, { silent }))
    // `{ limit: 20, offset: 0 }` is kept as the next page; with both at 0 the cursor becomes null,
    // which ends the paging.
    return { winners: readList(winners ?? [], isSoundWinner), next: readNext(next) }
  }

  async function startGame(options: StartEgsGameInput, isVpnGame = false): Promise<EgsStartGameData> {
    const settings = siteConfig.externalGames
    // `??` replaces only null and undefined, so a configured 0 retries stays 0. For an ordinary
    // game without settings the timeout is left undefined and the retry count is 0.
    const patience = isVpnGame
      ? {
          timeout: settings?.vpnEgsStartGameRetryTimeout ?? VPN_START_TIMEOUT_MS,
          retry: settings?.vpnEgsStartGameRetryCounter ?? VPN_START_RETRIES,
        }
      : { timeout: settings?.egsStartGameRetryTimeout, retry: settings?.egsStartGameRetryCounter ?? 0 }
    // The address may be absent, so callers must be ready for a start without `gameUrl`.
    return readRecord(await startEgsGame(useGraphqlClient(), { options }, patience), { gameUrl: optional(isString) })
  }

  return {
    getGroups,
    getCategories,
    getGames: useEgsGetGamesApi().getGames,
    getGameById,
    getGameByUrl,
    getLobby,
    getTopWinners,
    startGame,
    removeRecentGames: (category: string) => removeAllRecentGames(useGraphqlClient(), { options: { category } }),
  }
}

/** They hold passwords: never log them. */
export async function getVpnConfigs(gameId: string): Promise<VpnConfig[]> {
  const answer = await getVpnConfig(useGraphqlClient(), { options: { gameId } })
  // Both texts are required; a configuration without one of them is dropped and the others remain.
  return readList(readRecord(answer).vpnConfigs ?? [], { provider: isString, configuration: isString })
}
