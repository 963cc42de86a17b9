/*
 * Keeps the state and actions of the bar that lies over a running casino game, in three
 * composables: unfolding, search, and the account, favourite and exit buttons. Unfolding hangs on
 * one flag, isOpened: the back button, the focus trap and the move of focus all follow it, so
 * changing the flag is enough to fold or unfold. Search has a flag of its own and is handed a hide
 * function, through which choosing a game folds the bar as well.
 */
import { onBeforeUnmount, onMounted, ref, useTemplateRef, watch } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { Timer } from '@/kernel/time/Timer'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { SEARCH_CLICK_EVENT_ACTION, SearchClickLabel } from '@/vocabulary/analytics/eventLabels'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCasinoActiveGame } from '@/casino/game/state/useCasinoActiveGame'
import { useCasinoGameExit } from '@/casino/game/exit/useCasinoGameExit'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useModalFocus } from '@/ui-kit/modals/window/useModalFocus'
import { useEgsFavoriteGamesStore } from '@/casino/lobby/catalog/useEgsFavoriteGamesStore'
import { useBalanceAnalytics } from '@/analytics/service/useBalanceAnalytics'

const HINT_MS = 3000

/** The bar marks its root `ref="bar"`, and what unfolds over the game `ref="sheet"`. */
export function useCasinoGameTopBarToggle() {
  const bar = useTemplateRef<HTMLElement>('bar')
  const analytics = useAnalyticsService()
  const isOpened = ref(false)
  const hasToggleHint = ref(true)
  let hintTimer: number | undefined

  const hide = () => void (isOpened.value = false)

  function onToggle(): void {
    isOpened.value = !isOpened.value
    // Folding reports nothing; the events below belong to unfolding.
    if (!isOpened.value) return
    analytics.push(YandexEvent.Z_IFRAME_CLICK, { iFrameClick: true })
    // Depends on the hint's timer: a bar unfolded 2 seconds after mounting sends one event, at 4
    // seconds it sends both.
    if (!hasToggleHint.value) analytics.push(YandexEvent.CLICK_MAP, { quickAccessMobileEGS: true })
  }

  onMounted(() => (hintTimer = Timer.setTimeout(() => (hasToggleHint.value = false), HINT_MS)))
  onBeforeUnmount(() => Timer.clearTimeout(hintTimer))
  useCloseOnBack(hide, isOpened)
  // No key may spin the game beneath.
  const { keepFocusInside } = useModalFocus(useTemplateRef('sheet'), () => isOpened.value)

  // The button that was pressed has just been hidden, and a keyboard would lose its place.
  watch(isOpened, async (isOpen) => {
    // A hidden element cannot take focus, so the new state must be rendered before the button is
    // looked up. If the bar is gone by then, the optional chain does nothing.
    await nextAnimationFrame()
    bar.value?.querySelector<HTMLElement>(isOpen ? '.game-bar__close' : '.game-bar__toggle')?.focus()
  })

  return { isOpened, hasToggleHint, onToggle, hide, keepFocusInside }
}

export function useCasinoGameTopBarSearch(hide: () => void) {
  const isSearchOpened = ref(false)
  const onSearchClose = () => void (isSearchOpened.value = false)

  useCloseOnBack(onSearchClose, isSearchOpened)

  return {
    isSearchOpened,
    onSearchClose,
    onSearchOpen() {
      isSearchOpened.value = true
      useAnalyticsService().pushDL(CommonEvent.SEARCH_CLICK, {
        event_action: SEARCH_CLICK_EVENT_ACTION,
        event_label: SearchClickLabel.HEADER,
      })
    },
    onSearchGameSelect() {
      onSearchClose()
      hide()
    },
  }
}

export function useCasinoGameTopBar() {
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const { activeGame } = useCasinoActiveGame()
  const { exitActiveGame } = useCasinoGameExit()

  const onGoToLogin = () => router.push({ name: RouteName.LOGIN })

  async function onToggleFavorite(): Promise<void> {
    // With no active game this is a falsy value instead of a promise, which Promise.all accepts as
    // already done.
    const toggling = activeGame.value && useEgsFavoriteGamesStore().toggleFavoriteGame(activeGame.value)
    // A guest's toggle is started too, and the login page is opened alongside it without waiting
    // for the answer. For a logged-in customer the second entry is simply true.
    await Promise.all([toggling, isLoggedIn.value || onGoToLogin()])
  }

  function onTopUp() {
    useBalanceAnalytics().trackDepositClick()
    return router.push({ name: RouteName.DEPOSITS })
  }

  return { activeGame, isLoggedIn, onGoHome: () => exitActiveGame(), onGoToLogin, onToggleFavorite, onTopUp }
}
