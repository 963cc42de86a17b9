import { EgsTopWinnersFilter } from '@/api/enums/casino'
import { customerNamed } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { useCatalogueSettings } from './catalogue/catalogue'
import { GAMES } from './catalogue/fixtures'
import type { GameFields } from './catalogue/game'
import { catalogueOperations } from './catalogue/operations'
import { jackpotOperations } from './jackpots'
import { EGS_SKELETONS, getLobby } from './lobbies/lobbies'
import { casinoMenus } from './menus'
import { myGamesOperations, useMyGames } from './myGames'
import { addPictureRoutes } from './pictures/routes'
import { addGameWidgetPages } from './widgetPages'
import { topWinners } from './winners'

/** The casino's catalogue and lobbies. */
export const casino = defineSubject({
  name: 'casino',

  operations: {
    ...catalogueOperations,
    ...myGamesOperations,
    ...jackpotOperations,
    getLobbyPhone: getLobby,
    getEgsTopWinners: (input, call) => topWinners(call, input),
  },

  routes(app) {
    addPictureRoutes(app)
    addGameWidgetPages(app)
  },

  controls: {
    /** Of all kinds; some 94 % are slots. The named games are always there. */
    setGameCount: (world, count: number) => void (useCatalogueSettings(world).gameCount = count),
    /** Of the grids that page to their end. */
    setGamesPageSize: (world, size: number) => void (useCatalogueSettings(world).pageSize = size),
    /** Lays fields over a game's record. The lists that it is in stay the same. */
    patchGame(world, id: string, fields: GameFields) {
      const { patches } = useCatalogueSettings(world)
      patches.set(id, { ...patches.get(id), ...fields })
    },
    myGames: (world, username?: string) => ({ ...useMyGames(customerNamed(world, username)) }),
    /** Game ids, newest first. */
    setMyGames(world, lists: { favorites?: string[]; recent?: string[] }, username?: string) {
      Object.assign(useMyGames(customerNamed(world, username)), lists)
    },
  },

  navigation: casinoMenus,

  siteConfig: {
    casino: {
      externalGames: {
        pokerStatus: true,
        pokerDefaultGameId: GAMES.poker.id,
        topWinnersFilter: EgsTopWinnersFilter.MONTH,
      },
      egsSkeletons: EGS_SKELETONS,
    },
    fastGames: { isEnabled: true, isLobbyHintEnabled: true },
    search: { searchEgsEnabled: true },
    sportLine: { topEventsJackpotsSectionEnabled: true },
  },
})
