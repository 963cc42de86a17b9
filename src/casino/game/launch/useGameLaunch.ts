/*
 * Starts the active game in a frame or a window, and turns a failure into an error state, the
 * preview or a global message. `launchGame` makes the checks, drops the former launch with
 * `resetLaunch`, connects a VPN when the game allows one and then requests the game. The steps
 * share the game store and three refs, and after a wait they ask `isCurrent` before touching them,
 * so that a late answer to an older launch is dropped.
 */
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { noop } from '@/kernel/values/functions'
import { startEgsGame } from '@/api/operations/casino/game'
import type { EgsGame } from '@/api/types/casino/games'
import { IFrameTimeoutError } from '@/ui-kit/frames/IFrameTimeoutError'
import { useI18n } from '@/stores/i18n/useI18n'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCasinoGameExitUrls } from '@/casino/game/exit/useCasinoGameExitUrls'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { ref, shallowRef } from 'vue'
import { type GameStartError, isGeoBlocked } from '@/casino/game/error/useCasinoGameError'
import { mapActiveGameToAnalytics, reportGameError } from '@/casino/game/state/gameAnalytics'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isGeneralApiError } from '@/casino/lobby/data/isGeneralApiError'
import { sleep } from '@/kernel/async/sleep'
import { importForAction } from '@/stores/snackbars/importForAction'
import { startVpnGame } from './startVpnGame'
import { GameOpenMethod } from '@/api/enums/casino'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { logger } from '@/kernel/logging/logger'

/**
 * The first try counts too: a game that keeps refusing is asked three times, with two pauses of
 * 2000 ms, before it is shown as unavailable.
 */
const VPN_ONLY_ATTEMPTS = 3
const VPN_ONLY_PAUSE_MS = 2000

export interface GameFrameFailure {
  error: unknown
  activeGame: EgsGame
}

interface Launch {
  game: EgsGame
  isDemo: boolean
  /** False once a newer launch has begun, another game is active, or the launch has been ended. */
  isCurrent(): boolean
}

function describeFrameFailure(error: unknown): string {
  if (error instanceof IFrameTimeoutError)
    return 'Timeout while waiting for a response from the EGS game provider resource'
  return `Error in response from EGS game provider resource${error instanceof Error ? ` ${error.message}` : ''}`
}

/** The road from "Play" to a running game. Only the newest launch counts, and none ends on the loader. */
export function useGameLaunch(onGoToLogin: () => unknown) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useCasinoGameStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { getExitUrl, getBankingUrl } = useCasinoGameExitUrls()
  const latest = createLatestGuard()
  const snackbars = useSnackbarsStore()

  const startError = shallowRef<GameStartError>()
  const isIframeLoaded = ref(false)
  /** A VPN is connecting. */
  const isStartGameLoading = ref(false)

  /** Drops the launch that is under way and the game that runs. Gives the check of the turn that follows. */
  function resetLaunch(): () => boolean {
    store.clearStartGameData()
    // Its "Retry" would lie over the next game, and start this one.
    snackbars.dropConnectionError((error) => error?.operationName === startEgsGame.operationName)
    startError.value = undefined
    isIframeLoaded.value = isStartGameLoading.value = false
    // A new turn makes the checks of earlier launches say no, so calling this function is also the
    // way to cancel one.
    return latest.start()
  }

  function returnToPreview(): void {
    resetLaunch()
    store.setIsGamePreview(true)
  }

  function setGameError(error: GameStartError): void {
    // This clears `startError`, so the new error has to be set after it.
    returnToPreview()
    startError.value = error
    reportGameError(error.message)
  }

  const showGameUnavailable = () => setGameError({ code: 'GAME_UNAVAILABLE', message: $t('TOVU_GAME_UNAVAILABLE') })

  function onGeneralError({ isDemo }: Launch, error: unknown): void {
    // This check holds until the next launch or reset, so a late retry cannot disturb another
    // game.
    const isUndisturbed = resetLaunch()
    store.setIsGamePreview(true)
    // The global handler leaves a lost connection unsaid, and so does the client for a request that it may not repeat.
    if (error instanceof ApiConnectionError) {
      snackbars.showConnectionError(error).then(() => (isUndisturbed() ? launchGame(isDemo) : undefined), noop)
    }
    useEventsBus().emit(BusEvent.HANDLE_ERROR, { error: toAbstractError(error) })
  }

  async function onStartGameError(launch: Launch, attempt: number, error: unknown): Promise<void> {
    // Such a failure leaves `startError` empty and goes to the global handler, not to the game's
    // error view.
    if (isGeneralApiError(error)) return onGeneralError(launch, error)
    const { code, message } = toAbstractError(error)
    // Any other code is shown at once, without a second try.
    if (!code.equals('VPN_ALLOWED_ONLY')) return setGameError({ code: String(code), message })
    if (attempt >= VPN_ONLY_ATTEMPTS) return showGameUnavailable()
    await sleep(VPN_ONLY_PAUSE_MS)
    // The customer may have left the game during the pause.
    if (launch.isCurrent()) await startGameInFrame(launch, attempt + 1)
  }

  async function startGameInFrame(launch: Launch, attempt = 1): Promise<void> {
    const { game, isDemo, isCurrent } = launch
    // A repeated query comes as an array, of which the first value counts.
    const promoCode = [router.getQuery('promocode')].flat()[0] ?? undefined
    try {
      const request = { id: game.id, isDemo, bankingUrl: getBankingUrl(), exitUrl: getExitUrl(), promoCode }
      const data = await store.startGame(request, !!game.isVpnAllowed)
      // An answer without an address has nothing to load, so it counts as an error and leads back
      // to the preview.
      if (isCurrent() && !data?.gameUrl)
        setGameError({ code: 'GAME_NOT_FOUND', message: $t('TOVU_CASINO_GAME_NOT_FOUND') })
    } catch (error) {
      if (isCurrent()) await onStartGameError(launch, attempt, error)
    }
  }

  async function startGameInWindow(launch: Launch): Promise<void> {
    const { game, isDemo, isCurrent } = launch
    try {
      const { useOpenGameInNewWindow } = await importForAction(
        () => import('@/casino/game/window/useOpenGameInNewWindow'),
      )
      // The import takes time, in which another game may have become active.
      if (isCurrent()) useOpenGameInNewWindow().openGameInNewWindow(game.id, isDemo)
    } catch (error) {
      if (isCurrent()) onGeneralError(launch, error)
    }
  }

  async function connectVpn({ game, isCurrent }: Launch): Promise<void> {
    isStartGameLoading.value = true
    try {
      await startVpnGame(game.id, isCurrent)
      // In an outdated launch the flag may already belong to a newer connection.
      if (isCurrent()) isStartGameLoading.value = false
    } catch {
      // Showing the error resets the launch, so `launchGame` finds it outdated and requests no
      // game.
      if (isCurrent()) showGameUnavailable()
    }
  }

  async function launchGame(isDemo = false): Promise<void> {
    const game = store.activeGame
    // A blocked or unavailable game needs no start error, since the error view reads both from the
    // game itself.
    if (!game || game.isUnavailable || isGeoBlocked(game)) return returnToPreview()
    if (!isDemo && !isLoggedIn.value) {
      // A running demo goes on until the login page has come.
      if (!store.startGameData) returnToPreview()
      return void onGoToLogin()
    }

    const isInWindow = game.openMethod === GameOpenMethod.WINDOW
    // Other kinds of block stop a game in a frame, while one that opens in a window may go on.
    if (game.blockType && !isInWindow) return showGameUnavailable()

    const isLatest = resetLaunch()
    // Compared by id, so a fresh record of the same game does not end the launch.
    const launch = { game, isDemo, isCurrent: () => isLatest() && store.activeGame?.id === game.id }
    if (!isInWindow) store.setDemoStartMode(isDemo)
    // A game in a window leaves this page on its preview.
    store.setIsGamePreview(isInWindow)

    if (game.isVpnAllowed) await connectVpn(launch)
    // The VPN may have failed or the customer moved on. While prerendering, the state is set but
    // no game is requested.
    if (!launch.isCurrent() || isPrerendering()) return
    // Not awaited, so the launch is reported when the request goes out, even if it is refused
    // later. Both functions handle their own failures.
    void (isInWindow ? startGameInWindow(launch) : startGameInFrame(launch))
    useAnalyticsService().pushDL(CommonEvent.GAME, { options: mapActiveGameToAnalytics(game) })
  }

  function onIframeError({ error, activeGame }: GameFrameFailure): void {
    // Once the frame has loaded, a later failure does not throw the customer out of the game.
    if (isIframeLoaded.value) return
    setGameError({ code: 'GAME_UNAVAILABLE', message: $t('TOVU_GAMES_GENERAL_ERROR_MESSAGE') })
    logger.warn(`[EGS-START-ERROR]: ${describeFrameFailure(error)}`, activeGame)
  }

  return {
    startError,
    isIframeLoaded,
    isStartGameLoading,
    launchGame,
    resetLaunch,
    returnToPreview,
    onIframeLoaded: () => void (isIframeLoaded.value = true),
    onIframeError,
  }
}
