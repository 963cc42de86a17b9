/*
 * Holds the state that the parts of the game page share. It creates one active-game holder and
 * spreads it into its own result, so loading and starting a game go through this store as well.
 * Around that it keeps the play mode, the view flags and the route from which the game was
 * launched, and derives the way back to the lobby from that route.
 */
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { defineStore } from 'pinia'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useActiveGameData } from './useActiveGameData'
import { computed, ref, shallowRef } from 'vue'
import type { RouteLocationRaw, RouteParamsGeneric } from 'vue-router'
import { isCasinoHomePageType } from '@/routing/routePredicates'
import { isLiveGameType } from '@/casino/lobby/data/games'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { setterOf } from '@/kernel/values/setterOf'

const LOBBY_PAGE_ROUTES: readonly (string | undefined)[] = [
  CasinoRouteName.CASINO_LOBBY,
  CasinoRouteName.CASINO_LIVE_LOBBY,
  CasinoRouteName.CASINO_MY_GAMES,
  CasinoRouteName.CASINO_HISTORY_GAMES,
  CasinoRouteName.GAMES,
]

/**
 * A missing name is not in the list and gives false.
 */
export const isCasinoLobbyPageRouteName = (name?: string) => LOBBY_PAGE_ROUTES.includes(name)

/** The game that the game page shows, how it is played, and where the customer came from. */
export const useCasinoGameStore = defineStore('casino-game', () => {
  const siteConfig = useSiteConfigStore()
  const game = useActiveGameData()

  /** Of the running start, or else of the next. */
  const isDemo = ref(false)
  const isGamePreviewMode = ref(true)
  /** The error view brings a header of its own. */
  const isErrorViewShown = ref(false)
  /** The game that a guest has asked to play for real. */
  const gameIdAfterLogin = ref<string>()
  const isLoyaltySidebarOpened = ref(true)
  const activeGameLaunchRouteName = ref<string>()
  const activeGameLaunchHistoryLength = ref<number>()
  const activeGameLaunchRouteParams = shallowRef<RouteParamsGeneric>()

  // Undefined means that the launch did not come from a lobby. The home page counts as one only if
  // the site's home page is of a casino type. Lobby pages get their route params back, so the
  // customer returns to the same place.
  const launchLobbyLocation = computed((): RouteLocationRaw | undefined => {
    const name = activeGameLaunchRouteName.value
    if (name === RouteName.HOME) return isCasinoHomePageType(siteConfig.homePageType) ? { name } : undefined
    return isCasinoLobbyPageRouteName(name) ? { name, params: activeGameLaunchRouteParams.value ?? {} } : undefined
  })

  // The launch page wins. Otherwise the type of the active game decides between the live lobby and
  // the ordinary one.
  const activeGameBackToLobbyLocation = computed((): RouteLocationRaw => {
    const isLive = isLiveGameType(game.activeGame.value?.typeId)
    const name = isLive ? CasinoRouteName.CASINO_LIVE_LOBBY : CasinoRouteName.CASINO_LOBBY
    return launchLobbyLocation.value ?? { name, params: {} }
  })

  // The three values describe one launch and are replaced together; a call without arguments
  // clears them.
  function captureActiveGameLaunchOrigin(routeName?: string, historyLength?: number, params?: RouteParamsGeneric) {
    activeGameLaunchRouteName.value = routeName
    activeGameLaunchHistoryLength.value = historyLength
    activeGameLaunchRouteParams.value = params
  }

  function toggleSidebarOpened() {
    isLoyaltySidebarOpened.value = !isLoyaltySidebarOpened.value
    useCasinoLoyaltyStore().sendAnalyticsLoyaltyProgramOpenModal('Game modal')
  }

  return {
    ...game,
    isDemo,
    isGamePreviewMode,
    isErrorViewShown,
    /** Of the active game only: a login on the way to another one starts nothing. */
    startGameAfterLogin: computed(
      () => !!gameIdAfterLogin.value && gameIdAfterLogin.value === game.activeGame.value?.id,
    ),
    isLoyaltySidebarOpened,
    activeGameLaunchRouteName,
    activeGameLaunchHistoryLength,
    activeGameLaunchRouteParams,
    isActiveGameLaunchedFromLobbyPage: computed(() => !!launchLobbyLocation.value),
    activeGameBackToLobbyLocation,
    captureActiveGameLaunchOrigin,
    // Keeps the game's id, not a flag: if game 5 is wanted and the customer logs in at game 6,
    // `startGameAfterLogin` is false there. With no active game there is no id to keep, and the
    // wish is not recorded.
    setStartGameAfterLogin: (isWanted: boolean) =>
      void (gameIdAfterLogin.value = isWanted ? game.activeGame.value?.id : undefined),
    setDemoStartMode: setterOf(isDemo),
    setIsGamePreview: setterOf(isGamePreviewMode),
    setErrorViewShown: setterOf(isErrorViewShown),
    setLoyaltySidebarOpened: setterOf(isLoyaltySidebarOpened),
    toggleSidebarOpened,
  }
})
