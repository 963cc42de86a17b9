import { defineMutation } from '@/api/documents/defineOperation'

/** Adds games to the favourites. */
export const addFavoriteGame = defineMutation<unknown, unknown>({
  name: 'addFavoriteGame',
  path: 'externalGames.favoriteGames.add',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result',
})

/** Adds games to the favourites and tells whether to show the app snackbar. */
export const addFavoriteGameV2 = defineMutation<unknown, unknown>({
  name: 'addFavoriteGameV2',
  path: 'externalGames.favoriteGames.addV2',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result showToAppSnackbar',
})

/** Removes games from the favourites. */
export const removeFavoriteGame = defineMutation<unknown, unknown>({
  name: 'removeFavoriteGame',
  path: 'externalGames.favoriteGames.remove',
  input: 'ChangeFavoriteGamesRequest!',
  select: 'result',
})

/** Clears the recently played games of a category. */
export const removeAllRecentGames = defineMutation<unknown, unknown>({
  name: 'removeAllRecentGames',
  path: 'externalGames.removeRecentGames',
  input: 'EgsRemoveRecentGamesRequest!',
  select: 'result',
})
