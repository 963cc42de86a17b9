/*
 * Looks a game up by the id in an old address through the catalogue store, and leaves the choice
 * between redirect and 404 to redirectToGame.
 */
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { redirectToGame } from './redirectToGame'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'

export default class CasinoSlotsGamesPrefetchOld extends AbstractPrefetch {
  prefetch(router: AppRouter, { params }: RouteLocationNormalized) {
    return redirectToGame(router, useEgsGamesStore().loadGameById(String(params.id)))
  }
}
