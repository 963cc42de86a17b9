/** The categories that the client knows by their id. */
export enum EgsGamesCategoryId {
  /**
   * isFavoriteLobbyItem compares the category id of a section with this value.
   */
  FAVOURITE_GAMES = 'FAVOURITE_GAMES',
  TOP_WINNERS_SLOTS = 'TOP_WINNERS_SLOTS',
  TOP_WINNERS_LIVE = 'TOP_WINNERS_LIVE',
  ALL_GAMES_SLOTS = 'ALL_GAMES_SLOTS',
  ALL_GAMES_LIVE = 'ALL_GAMES_LIVE',
  /**
   * The history store sends this as the category of its request, so changing the value changes
   * what is asked for.
   */
  HISTORY_GAMES = 'HISTORY_GAMES',
  HISTORY_LOBBY = 'HISTORY_LOBBY',
  HISTORY_LIVE_GAMES = 'HISTORY_LIVE_GAMES',
  HISTORY_GAMES_SLOTS = 'HISTORY_GAMES_SLOTS',
  HISTORY_GAMES_ALL = 'HISTORY_GAMES_ALL',
  MY_GAMES = 'MY_GAMES',
  SLOTS_HISTORY_LOBBY = 'SLOTS_HISTORY_LOBBY',
  LIVE_HISTORY_LOBBY = 'LIVE_HISTORY_LOBBY',
}

/**
 * True for lists of played games. The ids that end in HISTORY_LOBBY are not among them, though
 * isPersonalEgsCategory counts them as personal. A missing id gives false.
 */
export function isEgsHistoryCategory(id?: string | null): boolean {
  return (
    id === EgsGamesCategoryId.HISTORY_LIVE_GAMES ||
    id === EgsGamesCategoryId.HISTORY_GAMES ||
    id === EgsGamesCategoryId.HISTORY_GAMES_SLOTS ||
    id === EgsGamesCategoryId.HISTORY_GAMES_ALL
  )
}

/** Its games are the customer's own: those they like, or have played. */
export function isPersonalEgsCategory(id: string): boolean {
  return (
    isEgsHistoryCategory(id) ||
    id === EgsGamesCategoryId.FAVOURITE_GAMES ||
    id === EgsGamesCategoryId.MY_GAMES ||
    id === EgsGamesCategoryId.HISTORY_LOBBY ||
    id === EgsGamesCategoryId.SLOTS_HISTORY_LOBBY ||
    id === EgsGamesCategoryId.LIVE_HISTORY_LOBBY
  )
}

/**
 * Covers the live and the slots list alike; neither counts as personal. A missing id gives false.
 */
export function isEgsTopWinnersCategory(id?: string | null): boolean {
  return id === EgsGamesCategoryId.TOP_WINNERS_LIVE || id === EgsGamesCategoryId.TOP_WINNERS_SLOTS
}
