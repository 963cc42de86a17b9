/*
 * Runs a quick game in a frame from its start until it is left. A new address or a changed login
 * starts the store's active game, and the result in running gives the frame its address. Messages
 * from the frame go either to the scrolling helper or to the navigation handler, which leads to
 * the lobby or follows the frame to another game. For such a move followedPath tells the address
 * watcher that the game already runs, so it is not started twice.
 */
import { computed, onBeforeUnmount, ref, shallowRef, useTemplateRef, watch } from 'vue'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { isGeneralApiError } from '@/casino/lobby/data/isGeneralApiError'
import type { GameFrameOperations } from '@/casino/lobby/frames/gameFrameProps'
import { isMessageFromGame } from '@/casino/lobby/frames/gameFrames'
import { useEgsGameExitUrls } from '@/casino/lobby/frames/useEgsGameExitUrls'
import { useEgsGameStartPostMessage } from '@/casino/lobby/frames/useEgsGameStartPostMessage'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isObject } from '@/kernel/guards/guards'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { useCustomMessageListener } from '@/kernel/lifecycle/useCustomMessageListener'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { ForceBackResult } from '@/routing/history/ForceBackResult'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction, DialogPriority, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { messageEventGameLocation, messageEventGameNavigate, SCROLLING_GAMES_GROUP_ID } from './quickGameMessages'
import { useQuickBetsStore } from './useQuickBetsStore'
import { useScrollingGame } from './useScrollingGame'

const LOBBY = { name: RouteName.QUICK_BETS }

function showRefusal(error: unknown, onClose: () => void): void {
  useDialogs()
    .showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: {
        title: '',
        confirmMessage: escapeHtml(normalizeError(error).message),
        analyticsModalType: AnalyticsModalType.WARNING_EGS,
        dataTestId: 'quick-bets-details-error',
        priority: DialogPriority.error,
      },
    })
    .subscribe({ [DialogAction.MODAL_CLOSE]: onClose })
}

/** The page marks its scroll container `ref="mainContent"` and the game's frame `ref="frame"`. */
export function useQuickBetsDetailsPage() {
  const router = useAppRouter()
  const store = useQuickBetsStore()
  const customer = useCustomerDataStore()
  const { getExitUrl, getBankingUrl } = useEgsGameExitUrls({ backToLobbyLocation: LOBBY })
  const scrolling = useScrollingGame(
    useTemplateRef<HTMLElement>('mainContent'),
    useTemplateRef<GameFrameOperations>('frame'),
  )

  // The store forgets a start when the address names another game, which the frame may have opened by itself.
  const running = shallowRef<EgsStartGameData>()
  const isFailed = ref(false)
  /** The address of a game that already runs in the frame. */
  let followedPath: string | undefined
  /** Only the frame's latest game is followed, and none once the frame has gone. */
  const following = createLatestGuard()

  const isOnPage = () => router.currentRoute.value.name === RouteName.QUICK_BETS_DETAILS
  let leaving: Promise<void> | undefined

  async function leave(): Promise<void> {
    // Going back through the history comes first. Only when that reports NONE is the lobby given
    // as the place to go.
    if ((await router.forceBackAsync()) === ForceBackResult.NONE) await router.backAsync(LOBBY)
  }

  /** A game asks again until its page is gone, and a second way back would lead past the lobby. */
  function close(): Promise<void> {
    // While a way back is pending, each further call gets the same promise. It is forgotten once
    // settled, also after a failure, so the page can be left by a later call.
    leaving ??= leave().finally(() => (leaving = undefined))
    return leaving
  }

  async function start(): Promise<void> {
    // A start makes an unfinished lookup pointless: its answer would take the customer away from
    // the game that starts now. The state of the earlier run is cleared before the request, so
    // neither its frame address nor its failure or height carries over.
    following.cancel()
    running.value = undefined
    isFailed.value = false
    scrolling.reset()
    try {
      const data = await store.startGame({ exitUrl: getExitUrl(), bankingUrl: getBankingUrl() })
      // Without an active game the store starts nothing. The page then stays without a game, but
      // does not count as failed.
      if (!data) return
      running.value = data
      // An answer without a game address counts as a failure although the request succeeded.
      isFailed.value = !data.gameUrl
    } catch (error) {
      isFailed.value = true
      // General API errors go on to the caller. Others end here with a dialog that leads to the
      // lobby when it closes, unless the customer has a postponed action; isFailed is set in each
      // case.
      if (isGeneralApiError(error)) throw error
      if (!customer.postponeActionType) showRefusal(error, () => void router.replace(LOBBY))
    }
  }

  async function followGame(id: string): Promise<unknown> {
    const game = await following.wait(store.getGameById(id))
    // Checked after the wait, because the page may have been left or the game may have become the
    // active one in the meantime.
    if (!game || game.id === store.activeGame?.id || !isOnPage()) return undefined
    const location = { name: RouteName.QUICK_BETS_DETAILS, params: { gameUrl: game.url, groupUrl: game.group.url } }
    // Must be set before the replace, since the address watcher compares the new path with it.
    // Resolving the location first gives the same full path that the router will then show.
    followedPath = router.resolve(location).fullPath
    return router.replace(location)
  }

  function onNavigationMessage(data: unknown): unknown {
    if (!isObject(data)) return undefined
    // The value wins, and the payload serves only where the value is missing or empty.
    const target = data.value || data.payload
    const isNavigation = data.action === messageEventGameNavigate
    // A location message leads to the lobby whatever it carries, a navigation message only with
    // the target "lobby". Any other target is taken as the id of a game.
    if (data.action === messageEventGameLocation || (isNavigation && target === 'lobby')) return router.push(LOBBY)
    if (!isNavigation || !target) return undefined
    return followGame(String(target)).catch((error: unknown) => {
      reportQuietly(error)
      // A game that cannot be loaded leads to the lobby, but only while this page still shows; a
      // late failure must not pull the customer off another page.
      return isOnPage() ? router.push(LOBBY) : undefined
    })
  }

  useCustomMessageListener((event) => {
    if (!isMessageFromGame(event)) return
    if (store.activeGame?.group.id === SCROLLING_GAMES_GROUP_ID) scrolling.onMessage(event.data)
    else onNavigationMessage(event.data)
  })
  useEgsGameStartPostMessage({ backToLobbyLocation: LOBBY, onClose: close, restartGame: start })
  useSeoMetaParameters(computed(() => ({ gameName: store.activeGame?.name ?? '', gameId: store.activeGame?.id ?? '' })))

  watch(
    () => router.currentRoute.value.fullPath,
    (path) => {
      const isRunning = path === followedPath
      // The mark holds for one change of address. If it stayed, coming back to the same game later
      // would not start it.
      followedPath = undefined
      return isOnPage() && !isRunning ? start() : undefined
    },
    { immediate: true },
  )
  watch(useIsLoggedIn().isLoggedIn, () => {
    // The reload is not awaited and its failure is only reported, so the new start goes ahead
    // either way. That start reads the login state anew and so changes between demo and money.
    store.reloadActiveGame().catch(reportQuietly)
    return start()
  })
  onBeforeUnmount(() => {
    // A lookup that ends after the unmount would otherwise replace the route of whichever game's
    // page is open by then.
    following.cancel()
    store.clearStartGameData()
  })

  return {
    gameUrl: computed(() => running.value?.gameUrl || undefined),
    startCodeType: computed(() => running.value?.startCode ?? undefined),
    styles: computed(() => (scrolling.minHeight.value > 0 ? { minHeight: `${scrolling.minHeight.value}px` } : {})),
    isFailed,
    start,
    close,
  }
}
