/*
 * Stops the VPNs and returns to the preview when the window stays hidden too long, and stops them
 * when the page unmounts. Both hooks share one timer.
 */
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { useWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { Timer } from '@/kernel/time/Timer'
import { onBeforeUnmount } from 'vue'

const VPN_INACTIVE_STOP_MS = 10_000

/** A game's VPN outlasts neither the page nor a long stay in the background. */
export function useCasinoGameRoutePageNative(returnToPreview: () => void): void {
  const store = useCasinoGameStore()
  const siteConfig = useSiteConfigStore()
  const { stopAllVPNs } = useCustomVpnStore()
  let timer: number | undefined

  function stopGame(): void {
    void stopAllVPNs()
    returnToPreview()
  }

  useWindowVisibilityChanged((isVisible) => {
    // Every change of visibility ends the earlier wait, so a customer who returns in time keeps
    // the game.
    Timer.clearTimeout(timer)
    if (isVisible || !store.activeGame?.isVpnAllowed) return
    // A configured timeout of 0 counts as unset and gives 10 seconds.
    timer = Timer.setTimeout(stopGame, siteConfig.externalGames?.vpnInactiveStopTimeout || VPN_INACTIVE_STOP_MS)
  })

  onBeforeUnmount(() => {
    Timer.clearTimeout(timer)
    void stopAllVPNs()
  })
}
