/*
 * Starts the poker game when the page mounts and again whenever the login state changes, and turns
 * the outcome into either start data or an error view. The store's result is the single source:
 * the view, its button labels and the action behind the button are all derived from its state and
 * from whether the retry has been used.
 */
import { computed, onBeforeMount, ref, watch } from 'vue'
import { useDefaultLobbyLocation } from '@/casino/lobby/navigation/useDefaultLobbyLocation'
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCasinoPokerStore } from './useCasinoPokerStore'

interface PokerErrorView {
  title: string
  /** HTML. */
  errorMessage: string
  errorButtonText: string
  errorIcon?: IconName
  loginButton?: string
}

export function useCasinoPokerRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { location: lobbyLocation } = useDefaultLobbyLocation()
  const start = useLoad(useCasinoPokerStore().startGame, { rejects: true })
  const result = start.data
  // Never reset, so a mounted page offers one reload in total.
  const isRetried = ref(false)
  const canRetry = () => result.value?.state === 'error' && !isRetried.value

  const errorView = computed((): PokerErrorView | undefined => {
    if (!result.value || result.value.state === 'success') return undefined
    if (result.value.state === 'no-demo') {
      return {
        title: $t('TOVU_POKER_DEMO_UNAVAILABLE_TITLE'),
        errorMessage: $t('TOVU_POKER_DEMO_UNAVAILABLE_TEXT'),
        errorButtonText: $t('TOVU_POKER_REGISTER'),
        loginButton: $t('TOVU_POKER_LOGIN_BTN'),
      }
    }
    // Reached by "error" and "no-game"; only the first carries a message. It is escaped because
    // the view renders HTML: "<b>" becomes "&lt;b&gt;". The translated texts go in as they are.
    return {
      title: $t('TOVU_POKER_ERROR_TITLE'),
      errorMessage:
        result.value.state === 'error' ? escapeHtml(result.value.error.message) : $t('TOVU_POKER_ERROR_TEXT'),
      errorButtonText: canRetry() ? $t('TOVU_POKER_BTN_RELOAD') : $t('TOVU_POKER_BTN_CLOSE'),
      errorIcon: CommonIconName.GAME_ERROR,
    }
  })

  // The wrapper keeps the new and old values that watch passes to its callback away from the
  // loader.
  const load = () => start.load()

  // The branches match the button's label: register, close, or reload. The retry is marked as used
  // before the load, so a second error turns the button into "close". Leaving replaces the history
  // entry, so that going back does not return to the failed page.
  function onErrorClick(): Promise<unknown> {
    if (result.value?.state === 'no-demo') return router.push({ name: RouteName.REGISTRATION })
    if (!canRetry()) return router.replace(lobbyLocation.value)
    isRetried.value = true
    return load()
  }

  onBeforeMount(load)
  watch(useIsLoggedIn().isLoggedIn, load)

  return {
    status: start.status,
    errorView,
    startGameData: computed(() => (result.value?.state === 'success' ? result.value.startGameData : undefined)),
    load,
    onErrorClick,
    onLoginClick: () => router.push({ name: RouteName.LOGIN }),
    onBackClick: () => router.back(lobbyLocation.value),
  }
}
