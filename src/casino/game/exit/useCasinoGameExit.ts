/*
 * Leaves a game for the place it was opened from. `exitActiveGame` lets one exit run at a time and
 * hands over to `leave`, which picks the search page or a target location. `returnToSearch` and
 * `returnTo` then choose how to move through the history, relying on the launch data in the game
 * store.
 */
import type { RouteLocationRaw } from 'vue-router'
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { setterOf } from '@/kernel/values/setterOf'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { goAsync } from '@/routing/history/goAsync'
import { ForceBackResult } from '@/routing/history/ForceBackResult'
import { getHistoryPosition, getHistoryState } from '@/routing/history/historyState'
import { isCasinoLobbyRouteName, isSearchRouteName } from '@/routing/routePredicates'

export enum CasinoGameCloseMethod {
  SWIPE = 'swipe',
  ICON = 'icon',
}

export interface ExitOptions {
  location?: RouteLocationRaw
  /** Also a game that was found by a search leaves for the lobby. */
  forceToLobby?: boolean
}

/**
 * A store and not a local ref, so that separate users of `useCasinoGameExit` share one flag.
 */
export const useCasinoGameExitStore = defineStore('casino-game-exit', () => {
  const isExiting = ref(false)
  return { isExiting, setIsExiting: setterOf(isExiting) }
})

export function reportPreviewClose(method: CasinoGameCloseMethod): void {
  useAnalyticsService().push(YandexEvent.Z_CLOSE_PREVIEW_GAME, { closePreviewGame: method })
}

/** The way from a game back to where it was opened from. */
export function useCasinoGameExit() {
  const router = useAppRouter()
  const store = useCasinoGameStore()
  const exit = useCasinoGameExitStore()
  const siteConfig = useSiteConfigStore()

  async function returnToSearch(): Promise<void> {
    const launchLength = store.activeGameLaunchHistoryLength ?? 0
    // With a length of 5 at launch and 8 now, this is 5 - 1 - 8 = -4, which leads from the eighth
    // entry to the fourth.
    const steps = launchLength - 1 - window.history.length
    // A launch length below 2 leaves no earlier entry to aim at. The router's own way back is
    // tried then, and the lobby location after it.
    if (launchLength >= 2 && steps < 0) await goAsync(router, steps)
    else if ((await router.forceBackAsync()) === ForceBackResult.NONE)
      await router.backAsync(store.activeGameBackToLobbyLocation)
  }

  function isOneStepBack(target: RouteLocationRaw): boolean {
    const back = getHistoryState()?.back
    // A frame's entries go uncounted when they take the place of forward ones, and a step would only move the frame.
    const mayHideFrameEntries = !store.isGamePreviewMode && getHistoryPosition() + 1 !== window.history.length
    // Positions count from 0: position 3 in a history of 4 is the last entry, while in a history
    // of 6 it rules the step out. Just the paths are compared, so a different query still counts
    // as the same place.
    return !!back && !mayHideFrameEntries && router.resolve(back).path === router.resolve(target).path
  }

  async function returnTo(target: RouteLocationRaw): Promise<void> {
    // After a jump the target gets a new entry. Without one, the game's entry is stepped back from
    // or replaced, so Back does not return to it.
    const hasJumped = (await router.forceBackAsync()) !== ForceBackResult.NONE
    if (hasJumped) await router.push(target, { resetScrollPosition: true })
    else if (isOneStepBack(target)) await router.backAsync()
    else await router.replace(target, { resetScrollPosition: true })
  }

  function leave({ location, forceToLobby }: ExitOptions): Promise<void> {
    const isLobby = !location || isCasinoLobbyRouteName(router.resolve(location).name, siteConfig.homePageType)
    if (isLobby && !forceToLobby && isSearchRouteName(store.activeGameLaunchRouteName)) return returnToSearch()
    // For a game launched from the lobby, the stored location wins over a given lobby location.
    // Otherwise a given one is used as it stands.
    const isOwnLobby = isLobby && store.isActiveGameLaunchedFromLobbyPage
    return returnTo(location && !isOwnLobby ? location : store.activeGameBackToLobbyLocation)
  }

  async function exitActiveGame(options: ExitOptions = {}): Promise<void> {
    // A second call during an exit would move through the history once more.
    if (exit.isExiting) return
    exit.setIsExiting(true)
    try {
      await leave(options)
    } finally {
      // Runs after a failed navigation too, or no later exit could begin.
      exit.setIsExiting(false)
    }
  }

  return { exitActiveGame }
}
