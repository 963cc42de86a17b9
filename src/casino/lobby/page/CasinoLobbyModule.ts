/*
 * Registers the addresses of the slots and live lobbies, and keeps `/slots` alive as an address
 * that just redirects.
 */
import { AppModule } from '@/routing/AppModule'
import type { AppRouter } from '@/routing/AppRouter'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { getCasinoLobbyRoutePage } from './getCasinoLobbyRoutePage'

/**
 * The dynamic import loads the SEO controller when it is first asked for, not together with the
 * routes.
 */
const getLobbyRoute = (name: string, path: string) =>
  getCasinoLobbyRoutePage({ name, path, seoController: () => import('./EgsPageSeoController') })

export class CasinoLobbyModule extends AppModule {
  addRoutes(router: AppRouter): void {
    router
      .addDefaultRoute(getLobbyRoute(CasinoRouteName.CASINO_LOBBY, '/casino/:groupUrl?/:categoryUrl?'))
      .addDefaultRoute(getLobbyRoute(CasinoRouteName.CASINO_LIVE_LOBBY, '/live-casino/:groupUrl?/:categoryUrl?'))
      .addPrefetchRoute({
        name: 'old lobby',
        path: '/slots/:groupUrl?/:categoryUrl?',
        // The old path has the same two parameter names as the new one, so the redirect can pass
        // them on unchanged.
        prefetch: () => import('./CasinoSlotsPrefetchOld'),
      })
  }
}
