/*
 * Gathers the actions of the casino game page and the state that its frame is drawn from. Playing,
 * switching to real money and restarting all end in launch.launchGame, whose outcome is read back
 * from the game store as the URL, the start code and the loading state. On a prerendered page the
 * widget's URL takes the place of a started game. Most actions also send analytics, which depend
 * on the store's state at that moment.
 */
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import {
  type GameEventOptions,
  useCasinoGameGoogleAnalytics,
} from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { getGameFields, useCasinoGameAnalytics } from '@/casino/game/state/gameAnalytics'
import { CasinoGameCloseMethod, reportPreviewClose, useCasinoGameExit } from '@/casino/game/exit/useCasinoGameExit'
import { useGameLaunch } from '@/casino/game/launch/useGameLaunch'
import { usePrerenderWidgetUrl } from '@/casino/game/launch/usePrerenderWidgetUrl'
import { computed, ref } from 'vue'
import { type GameErrorAction, useCasinoGameError } from '@/casino/game/error/useCasinoGameError'
import { StartCodeType } from '@/api/enums/casino'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { isMainCasinoLobbyRouteName } from '@/routing/routePredicates'
import { useCasinoAnalyticsStore } from '@/casino/lobby/analytics/useCasinoAnalyticsStore'
import { useEgsFavoriteGamesStore } from '@/casino/lobby/catalog/useEgsFavoriteGamesStore'
import { isLiveEgsRoute } from '@/casino/lobby/navigation/lobbyRoutes'

export const GAME_RESTART_DEDUP_WINDOW_MS = 3000

/** What the customer and the game can ask of the page. */
export function useCasinoGameActions() {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const store = useCasinoGameStore()
  const siteConfig = useSiteConfigStore()
  const fullscreen = useAppFullscreenStore()
  const analytics = useAnalyticsService()
  const gameEvents = useCasinoGameGoogleAnalytics()
  const { isLoggedIn } = useIsLoggedIn()
  const { sendOpenGameMetrika } = useCasinoGameAnalytics()
  const { exitActiveGame } = useCasinoGameExit()
  // onGoToLogin is a function declaration and therefore hoisted, so it can be passed before the
  // line that defines it.
  const launch = useGameLaunch(onGoToLogin)
  const prerenderUrl = usePrerenderWidgetUrl(() => store.activeGame)

  const refreshCount = ref(0)
  const { errorData } = useCasinoGameError(() => store.activeGame, launch.startError, refreshCount)
  const gameUrl = computed(() => prerenderUrl?.value ?? store.startGameData?.gameUrl ?? '')
  // Tests the ref and not its value: on a prerendered page the code is REDIRECT even before there
  // is a URL.
  const gameStartCode = computed(() =>
    prerenderUrl ? StartCodeType.REDIRECT : (store.startGameData?.startCode ?? undefined),
  )
  const isLoading = computed(() => !store.activeGame || !gameUrl.value || store.isStartGameLoading)
  // Zero lies far outside the window, so the first restart is not held back.
  let lastRestartAt = 0

  function report(send: (options: GameEventOptions) => void): void {
    // Without an active game there is nothing to describe, and the event is left out.
    if (store.activeGame) send({ game: store.activeGame, isDemo: store.isDemo })
  }

  function goToLogin() {
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      click_text: 'LOGIN',
      event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
      event_label: 'Egs game',
    })
    return router.push({ name: RouteName.LOGIN })
  }

  function onToggleFullscreen(): void {
    void (fullscreen.isAppInFullscreenMode ? fullscreen.exitFromFullscreen() : fullscreen.enterFullscreen())
    report((options) => gameEvents.onResizeAnalytics(options, fullscreen.isAppInFullscreenMode))
  }

  function onGoToLogin() {
    if (fullscreen.isAppInFullscreenMode) onToggleFullscreen()
    // Set before the navigation, so that the wish to play is already stored when the login page
    // opens.
    store.setStartGameAfterLogin(true)
    return goToLogin()
  }

  function onPlay(isDemo = false) {
    if (!isDemo && isMainCasinoLobbyRouteName(routerStore.previousRouteName, siteConfig.homePageType)) {
      useCasinoAnalyticsStore().sendOpenGameLobbyMetrika()
    }
    sendOpenGameMetrika(isDemo)
    // Must come before report, which reads isDemo from the store.
    store.setDemoStartMode(isDemo)
    // Sent before the launch, so isPreviewMode is read before launchGame can change it.
    report((options) => gameEvents.sendGameGoogleAnalytics({ ...options, isPreviewMode: store.isGamePreviewMode }))
    return launch.launchGame(isDemo)
  }

  function onClickSwitch(toReal = false) {
    // Comes before the loading check, so a customer who is not logged in reaches the login even
    // while the game loads.
    if (toReal && !isLoggedIn.value) return onGoToLogin()
    if (isLoading.value) return undefined
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      event_action: 'Egs real money switch',
      event_label: `Real money mode ${toReal ? 'on' : 'off'}`,
      ...getGameFields(store.activeGame, store.isDemo),
    })
    // The launch takes the demo flag, the opposite of toReal: a switch to real money passes false.
    return launch.launchGame(!toReal)
  }

  function restartGame(): void {
    // The device's clock may have been set back.
    const age = Math.abs(Date.now() - lastRestartAt)
    // After a restart at 10000 ms, a call at 12000 is dropped and one at 13000 passes. A dropped
    // call does not move lastRestartAt, so repeated calls cannot stretch the window.
    if (store.isGamePreviewMode || age < GAME_RESTART_DEDUP_WINDOW_MS) return
    lastRestartAt = Date.now()
    void launch.launchGame(store.isDemo)
  }

  /** For a game that is known to be out of date, however lately it was started. */
  function restartAnyway(): void {
    // Only the time window is lifted; a previewed game is still not restarted. restartGame then
    // stores the new time, so an ordinary restart right after this one is dropped.
    lastRestartAt = 0
    restartGame()
  }

  async function onToggleFavorite(): Promise<void> {
    const toggling = store.activeGame && useEgsFavoriteGamesStore().toggleFavoriteGame(store.activeGame)
    report(gameEvents.addGameToFavouriteAnalytics)
    // The favourite is toggled and the login opened side by side; for a logged-in customer only
    // the toggle is awaited.
    await Promise.all([toggling, isLoggedIn.value || goToLogin()])
  }

  /** Settles when the way back has ended. */
  function onClose(method?: CasinoGameCloseMethod, forceToLobby = false): Promise<void> {
    void fullscreen.exitFromFullscreen()
    // Leaving starts first and is not awaited, so the analytics below do not wait for the
    // navigation.
    const leaving = exitActiveGame({ forceToLobby })
    if (method === CasinoGameCloseMethod.SWIPE) reportPreviewClose(method)
    report(gameEvents.gameCloseAnalytics)
    return leaving
  }

  function refresh(): void {
    refreshCount.value += 1
    // Must precede the restart, as restartGame does nothing in preview mode.
    store.setIsGamePreview(false)
    restartAnyway()
  }

  function showProviders() {
    const isLive = isLiveEgsRoute(router.currentRoute.value)
    return router.push({ name: isLive ? CasinoRouteName.CASINO_LIVE_GROUPS : CasinoRouteName.CASINO_GROUPS })
  }

  function onErrorClick(action: GameErrorAction) {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.ERROR_MESSAGE_BUTTON_CLICK,
      click_text: errorData.value?.button?.text,
    })
    // Only the entry named by the action is called. Closing from an error passes no method and
    // forces the way to the lobby.
    return { login: goToLogin, refresh, providers: showProviders, close: () => onClose(undefined, true) }[action]()
  }

  return {
    ...launch,
    refreshCount,
    errorData,
    gameUrl,
    gameStartCode,
    isLoading,
    onPlay,
    // Goes through onClickSwitch and not onPlay, so it is ignored while loading and leads to the
    // login when needed.
    onRealPlay: () => onClickSwitch(true),
    restartGame,
    restartAnyway,
    onToggleFavorite,
    onToggleFullscreen,
    onClose,
    onGoToLogin,
    onErrorClick,
  }
}

export type CasinoGameActions = ReturnType<typeof useCasinoGameActions>
