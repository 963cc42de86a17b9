import type { EgsGame } from '@/api/types/casino/games'
import { withFavorite } from '@/casino/lobby/data/games'
import { isLobbyGamesItem, isLobbyTopWinnersItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'

/** Sets the flag on the games that `isWanted` picks. A list without a change is left alone, and so are its tiles. */
export function markFavorites(item: LobbyItem, isWanted: (game: EgsGame) => boolean, isFavorite: boolean): void {
  const mustChange = (game: EgsGame) => !!game.isFavorite !== isFavorite && isWanted(game)

  if (isLobbyGamesItem(item) && item.games.some(mustChange)) {
    item.games = item.games.map((game) => (mustChange(game) ? withFavorite(game, isFavorite) : game))
  }
  if (isLobbyTopWinnersItem(item) && item.winners.some(({ egsGame }) => mustChange(egsGame))) {
    item.winners = item.winners.map((winner) =>
      mustChange(winner.egsGame) ? { ...winner, egsGame: withFavorite(winner.egsGame, isFavorite) } : winner,
    )
  }
}
