import { defineStore } from 'pinia'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export interface LobbyMetricsData {
  lobbyType: string
  groupFilterName: string
  categoryFilterName: string
  section: string
  vendorName: string
  gameName: string
}

/** Carries the place in the lobby from which a game was opened to the game's page, which reports it once. */
export const useCasinoAnalyticsStore = defineStore('casino-analytics', () => {
  let held: LobbyMetricsData | undefined

  function sendOpenGameLobbyMetrika(): void {
    if (!held) return
    const { lobbyType, groupFilterName, categoryFilterName, section, vendorName, gameName } = held
    held = undefined
    useAnalyticsService().push(YandexEvent.Z_OPEN_GAME_LOBBY, {
      gameVendorLobby: {
        [lobbyType]: { [groupFilterName]: { [categoryFilterName]: { [section]: { [vendorName]: gameName } } } },
      },
    })
  }

  return { setMetricsData: (data: LobbyMetricsData) => void (held = data), sendOpenGameLobbyMetrika }
})
