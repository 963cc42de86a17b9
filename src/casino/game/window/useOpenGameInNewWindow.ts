/*
 * Gathers the address, exit page, theme and provider of a game from the app's stores and config,
 * and hands them to openGame without waiting for the window. The callbacks passed along record the
 * visit, stop the VPNs and report game errors.
 */
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useCasinoGameExitUrls } from '@/casino/game/exit/useCasinoGameExitUrls'
import { openGame } from './openGame'
import { resolveOrigin, trimTrailingSlashes } from '@/api/http/apiUrls'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { useTheme } from '@/stores/theme/useTheme'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useCustomVpnStore } from '@/casino/game/launch/useCustomVpnStore'
import { reportGameError, reportRealGame } from '@/casino/game/state/gameAnalytics'
import { useCustomerLogin } from '@/stores/customer/useCustomerLogin'

export function useOpenGameInNewWindow() {
  const store = useCasinoGameStore()
  const { getNewWindowUrl } = useCasinoGameExitUrls()

  function openGameInNewWindow(gameId: string, isDemo = false): void {
    // Held from the start, so the visit is credited to the game that was opened, even if the
    // active game changes before the window closes.
    const game = store.activeGame
    void openGame({
      url: trimTrailingSlashes(resolveOrigin() || window.location.origin) + getNewWindowUrl(gameId, isDemo),
      redirectUrl: getNativeAppConfig().newWindowExitUrl,
      providerName: game?.group.id,
      theme: useTheme().theme.value.toLowerCase(),
      isDemo,
      onSuccess: () => useLobbyStore().setVisitedGame(game),
      onEnd: () => void useCustomVpnStore().stopAllVPNs(),
      onGameError: reportGameError,
    })
    // Reported as soon as the opening is requested, not when the window appears; demos are left
    // out.
    if (!isDemo) reportRealGame(game, useCustomerLogin().login.value)
  }

  return { openGameInNewWindow }
}
