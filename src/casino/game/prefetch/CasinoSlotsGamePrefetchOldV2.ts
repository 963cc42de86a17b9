/*
 * Looks a game up by the group and game parts of an old address, and lets redirectToGame turn the
 * result into its present location or the 404 page.
 */
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { redirectToGame } from './redirectToGame'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'

export default class CasinoSlotsGamePrefetchOldV2 extends AbstractPrefetch {
  prefetch(router: AppRouter, { params }: RouteLocationNormalized) {
    return redirectToGame(router, useCasinoGameStore().findGameByUrl(String(params.groupUrl), String(params.gameUrl)))
  }
}
