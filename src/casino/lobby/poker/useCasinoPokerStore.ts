/*
 * Looks up the site's poker game, keeps it, and starts it as a demo for guests or for money after
 * login. Expected outcomes, including a failure tied to the game, come back as a state for the
 * page to show, while general API failures are thrown on to the caller.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { EgsGame } from '@/api/types/casino/games'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { isGeneralApiError } from '@/casino/lobby/data/isGeneralApiError'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCasinoPokerSettings } from './useCasinoPokerSettings'

/**
 * "no-game" covers a missing id, a game the API does not return, and a start answer without a game
 * URL.
 */
export type PokerStartResult =
  | { state: 'no-game' | 'no-demo' }
  | { state: 'success'; startGameData: EgsStartGameData }
  | { state: 'error'; error: Error }

/** The one poker game that the site names. */
export const useCasinoPokerStore = defineStore('casino-poker', () => {
  const api = useEgsApi()
  const { isLoggedIn } = useIsLoggedIn()
  const { defaultPokerGameId } = useCasinoPokerSettings()
  const pokerGame = shallowRef<EgsGame>()

  async function loadGame(): Promise<EgsGame | undefined> {
    const id = defaultPokerGameId.value
    if (id && id !== pokerGame.value?.id) {
      // Clearing first means that a failed request leaves no game of another id behind, and the
      // next call asks again.
      pokerGame.value = undefined
      pokerGame.value = (await api.getGameById(id)) ?? undefined
    }
    return pokerGame.value
  }

  /** Rejects only with a failure that says nothing about the game. */
  async function startGame(): Promise<PokerStartResult> {
    try {
      const game = await loadGame()
      if (!game) return { state: 'no-game' }
      // Login is checked after the game has loaded, and no await separates this check from the
      // isDemo flag, so the two agree.
      if (!game.hasDemo && !isLoggedIn.value) return { state: 'no-demo' }
      const startGameData = await api.startGame({ id: game.id, isDemo: !isLoggedIn.value })
      return startGameData.gameUrl ? { state: 'success', startGameData } : { state: 'no-game' }
    } catch (error) {
      if (isGeneralApiError(error)) throw error
      return { state: 'error', error: normalizeError(error) }
    }
  }

  return { pokerGame, startGame }
})
