import { defineMutation } from '@/api/documents/defineOperation'
import type { AddFavoriteGameV2Result, FavoriteGamesInput, RemoveRecentGamesInput } from '@/api/types/casino/games'
import type { Acknowledgement } from '@/api/types/common'

/** Adds games to the favourites. */
export const addFavoriteGame = defineMutation<FavoriteGamesInput, Acknowledgement>({
  name: 'addFavoriteGame',
  path: 'externalGames.favoriteGames.add',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result',
  sendOnce: false,
})

/** Adds games to the favourites and tells whether to show the app snackbar. */
export const addFavoriteGameV2 = defineMutation<FavoriteGamesInput, AddFavoriteGameV2Result>({
  name: 'addFavoriteGameV2',
  path: 'externalGames.favoriteGames.addV2',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result showToAppSnackbar',
  sendOnce: false,
})

/** Removes games from the favourites. */
export const removeFavoriteGame = defineMutation<FavoriteGamesInput, Acknowledgement>({
  name: 'removeFavoriteGame',
  path: 'externalGames.favoriteGames.remove',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result',
  sendOnce: false,
})

/** Clears the recently played games of a category. */
export const removeAllRecentGames = defineMutation<RemoveRecentGamesInput, Acknowledgement>({
  name: 'removeAllRecentGames',
  path: 'externalGames.removeRecentGames',
  input: 'EgsRemoveRecentGamesRequest!',
  select: 'result',
  sendOnce: false,
})
