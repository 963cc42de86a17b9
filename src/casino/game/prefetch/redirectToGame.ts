/*
 * Turns a pending lookup into a redirect: to the live or the ordinary game route by the type of
 * the game, with the address built from the loaded game itself, or to the 404 page if there is
 * none.
 */
import type { AppRouter } from '@/routing/AppRouter'
import type { EgsGame } from '@/api/types/casino/games'
import type { RouteLocationRaw } from 'vue-router'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { isLiveGameType } from '@/casino/lobby/data/games'

/** Where an old address leads. A load that fails counts as no game. */
export async function redirectToGame(router: AppRouter, load: Promise<EgsGame | null>): Promise<RouteLocationRaw> {
  const game = await load.catch(() => null)
  if (!game) return { name: RouteName.ERROR_NOT_FOUND_404 }
  const name = isLiveGameType(game.typeId) ? CasinoRouteName.CASINO_LIVE_GAME : CasinoRouteName.CASINO_GAME
  return router.resolve301location({ name, params: { groupUrl: game.group.url, gameUrl: game.url } })
}
