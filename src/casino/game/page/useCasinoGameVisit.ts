/*
 * Decides what becomes of the game when the route or the login changes. A route entry resets the
 * launch, uses up the wishes left by the lobby or a guest, and starts the game if one of them asks
 * for it. A login reloads the game and starts it unless it is a demo, while a logout takes a real
 * game back to its preview and then closes it. The login and logout paths share one guard, which
 * they ask after waiting, so a newer change or a route entry ends the older path.
 */
import type { CasinoGameActions } from './useCasinoGameActions'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { useWaitForPageHref } from '@/routing/useWaitForPageHref'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { isCasinoGameRouteName, isTransientAuthRoute } from '@/routing/routePredicates'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { getEgsGameRouteLocation } from '@/casino/lobby/navigation/lobbyLocations'
import { onBeforeUnmount, watch } from 'vue'

/** Follows the visit of the page: its entry, a login or logout during it, and its end. */
export function useCasinoGameVisit({
  refreshCount,
  resetLaunch,
  returnToPreview,
  launchGame,
  onClose,
}: CasinoGameActions) {
  const route = useAppRoute()
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const store = useCasinoGameStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { stopAllVPNs } = useCustomVpnStore()
  const { waitForPageHref } = useWaitForPageHref()
  /** What follows a login or logout counts only until the next one, and while the same game is shown. */
  const loginChange = createLatestGuard()

  function captureOrigin(): void {
    const { previousRouteName: name, previousRouteUrl: url } = routerStore
    // A detour through the login keeps the first origin.
    if (isTransientAuthRoute(router, name)) return
    store.captureActiveGameLaunchOrigin(name, window.history.length, url ? router.resolve(url).params : undefined)
  }

  async function onRouteEntry(): Promise<void> {
    if (!isCasinoGameRouteName(route.name)) return
    captureOrigin()
    if (!isLoggedIn.value) store.setStartGameAfterLogin(false)
    loginChange.cancel()
    refreshCount.value = 0
    const isUndisturbed = resetLaunch()
    store.setIsGamePreview(!EgsRouterParametersHandler.getForceStartGame())
    EgsRouterParametersHandler.setForceStartGame(false)
    // Has to be read before the next line clears the flag. Either wish is enough, and both are
    // spent by this entry, so a later one does not start by itself.
    const startsAtOnce = store.startGameAfterLogin || !store.isGamePreviewMode
    store.setStartGameAfterLogin(false)

    await stopAllVPNs()
    if (startsAtOnce && isUndisturbed()) await launchGame(store.isDemo)
  }

  async function onLoggedIn(isCurrent: () => boolean): Promise<void> {
    await store.reloadActiveGame()
    if (!isCurrent()) return
    // The guest asked for the real game, so demo mode must go before isDemo is read below.
    if (store.startGameAfterLogin) store.setDemoStartMode(false)
    store.setStartGameAfterLogin(false)
    if (!store.isDemo) await launchGame()
  }

  async function onLoggedOut(isCurrent: () => boolean): Promise<void> {
    const game = store.activeGame
    if (!game || (store.isDemo && store.startGameData)) return
    void stopAllVPNs()
    returnToPreview()
    if (store.isDemo) return
    await waitForPageHref(getEgsGameRouteLocation(game))
    if (isCurrent()) await onClose()
  }

  watch(() => route.fullPath, onRouteEntry, { immediate: true })
  watch(isLoggedIn, (isIn) => (isIn ? onLoggedIn : onLoggedOut)(loginChange.start()))

  onBeforeUnmount(() => {
    loginChange.cancel()
    returnToPreview()
    // If the next route shows a game, too, the prefetch has already made that game active, and a
    // reset would wipe it out.
    if (!isCasinoGameRouteName(route.name)) store.resetActiveGame()
  })
}
