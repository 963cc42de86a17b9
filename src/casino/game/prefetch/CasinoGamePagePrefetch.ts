/*
 * Finds the game for an address before its page opens and makes it the active one. It takes over
 * the lobby's start method and forced start, stops the VPNs and looks the game up. Then it either
 * leads to the 404 page or leaves the active game, demo mode and forced start in place for the
 * visit to read. Navigations can overlap, so a shared guard lets only the latest one go on to
 * change the store.
 */
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { ignoreUnavailable } from '@/casino/lobby/data/ignoreUnavailable'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { RouteLocationNormalized } from 'vue-router'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isDemoMethod } from '@/casino/lobby/data/GameStartMethod'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'

const latestKey = defineScoped('casino-game/prefetch', createLatestGuard)

export default class CasinoGamePagePrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized, from: RouteLocationNormalized) {
    const store = useCasinoGameStore()
    const isLatest = useScoped(latestKey).start()
    const [groupUrl, gameUrl] = [String(to.params.groupUrl), String(to.params.gameUrl)]

    // What the lobby has handed over serves this one navigation, even if it fails.
    const method = EgsRouterParametersHandler.getSelectedGameMethod()
    const isForcedStart = EgsRouterParametersHandler.getForceStartGame()
    EgsRouterParametersHandler.setSelectedGameMethod()
    EgsRouterParametersHandler.setForceStartGame(false)

    await useCustomVpnStore().stopAllVPNs()
    // The game that is shown stays active until the next one has come.
    const game = await store.findGameByUrl(groupUrl, gameUrl).catch(ignoreUnavailable)
    if (!game) return { name: RouteName.ERROR_NOT_FOUND_404 }
    if (!isLatest()) return undefined

    await store.setActiveUrl(game.group.url, game.url)
    // A navigation to the same address keeps the demo mode as it is and does not pass a forced
    // start on.
    if (from.fullPath === to.fullPath) return undefined
    store.setDemoStartMode(isDemoMethod(game, useIsLoggedIn().isLoggedIn.value, method))
    EgsRouterParametersHandler.setForceStartGame(isForcedStart)
    return undefined
  }
}
