/*
 * Joins the way back to the lobby with the exit URLs built from it, so both rest on one location.
 */
import { useCasinoGameBackToLobbyLocation } from '@/casino/game/state/useCasinoGameBackToLobbyLocation'
import { useEgsGameExitUrls } from '@/casino/lobby/frames/useEgsGameExitUrls'

export function useCasinoGameExitUrls() {
  const { backToLobbyLocation } = useCasinoGameBackToLobbyLocation()
  return { backToLobbyLocation, ...useEgsGameExitUrls({ backToLobbyLocation }) }
}
