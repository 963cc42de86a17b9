import { EgsGameType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { type GameStartMethod, isDemoMethod } from '@/casino/lobby/data/GameStartMethod'
import { resolveRoute } from '@/routing/resolveRoute'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { EgsRouterParametersHandler } from './EgsRouterParametersHandler'
import { getEgsGameRouteLocation } from './lobbyLocations'

export function useEgsNavigation() {
  const router = useAppRouter()
  const gamesStore = useEgsGamesStore()
  const { isLoggedIn } = useIsLoggedIn()

  /** Nothing for a game that has no page. */
  function getEgsGameHref(game: EgsGame): string | undefined {
    const location = getEgsGameRouteLocation(game)
    return isRouteRegistered(location.name) ? resolveRoute(router, location)?.href : undefined
  }

  async function navigateToGamePage(game: EgsGame, method?: GameStartMethod, replace = false, forceStart = false) {
    if (!getEgsGameHref(game)) return
    // A quick game's page reads neither value, so they would wait for the next casino game.
    if (game.typeId !== EgsGameType.FASTGAMES) {
      EgsRouterParametersHandler.setSelectedGameMethod(method)
      if (forceStart) EgsRouterParametersHandler.setForceStartGame(true)
    }
    const location = getEgsGameRouteLocation(game)
    // A replaced entry would hand on how far its page was scrolled, and hide the game's picture and buttons.
    await (replace ? router.replace(location, { resetScrollPosition: true }) : router.push(location))
  }

  /** Gives nothing, and no failure either, once the visitor has gone elsewhere. */
  async function loadUnlessLeft(id: string): Promise<EgsGame | null | undefined> {
    const { path } = router.currentRoute.value
    const isHere = () => router.currentRoute.value.path === path
    try {
      const game = await gamesStore.loadGameById(id).finally(waitForPageChange)
      return isHere() ? game : undefined
    } catch (error) {
      if (isHere()) throw error
      return undefined
    }
  }

  async function navigateToGamePageById(id: string, method?: GameStartMethod, replace = false, forceStart = false) {
    const game = gamesStore.getGameById(id) ?? (await loadUnlessLeft(id))
    if (game) await navigateToGamePage(game, method, replace, forceStart)
  }

  return {
    getEgsGameHref,
    navigateToGamePage,
    navigateToGamePageById,
    isDemo: (game: EgsGame, method?: GameStartMethod) => isDemoMethod(game, isLoggedIn.value, method),
  }
}
