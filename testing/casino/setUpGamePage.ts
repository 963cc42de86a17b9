/*
 * Builds on the casino set-up to open a game's route the way a navigation does, prefetch first and
 * then the push, and returns the game store beside the casino's own handles.
 */
import type { Game } from '@backend/casino/catalogue/game'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import type { AppSetUp } from '@testing/setUpApp'
import { setUpCasino } from './setUpCasino'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import type { RouteLocationNormalized, RouteLocationResolved } from 'vue-router'
import CasinoGamePagePrefetch from '@/casino/game/prefetch/CasinoGamePagePrefetch'

/** A customer on a game's route. `visit` goes to another through the real prefetcher. */
export async function setUpGamePage(game: Game = GAMES.slot, options: AppSetUp = {}) {
  const casino = await setUpCasino({ isLoggedIn: true, ...options })
  const { router } = casino

  async function visit(next: Game): Promise<void> {
    const path = gamePathOf(next)
    // Runs before the push, while `currentRoute` is still the page being left.
    await new CasinoGamePagePrefetch().prefetch(router, loaded(router.resolve(path)), router.currentRoute.value)
    await router.push(path)
  }

  await visit(game)
  return { ...casino, visit, store: useCasinoGameStore() }
}

/**
 * A resolved route may have a null name where the prefetcher's type wants `undefined`; the rest is
 * copied as it is.
 */
const loaded = (route: RouteLocationResolved): RouteLocationNormalized => ({ ...route, name: route.name ?? undefined })
