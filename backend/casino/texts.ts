/**
 * Wording for the casino's recent games and loyalty levels, by key; a name in braces, such as
 * {currentCompletedLevel}, marks a slot and must survive any rewording.
 */
export default {
  TOVU_MY_GAMES: 'My games',
  TOVU_SIDEBAR_EGS_HISTORY_GAMES: 'Recent games',
  TOVU_REMOVE_RECENT_GAMES_MODAL_TITLE: 'Clear your recent games?',
  TOVU_REMOVE_RECENT_GAMES_MODAL_DESCRIPTION:
    'The list will be emptied. Your favourites and your history stay as they are.',
  TOVU_REMOVE_RECENT_GAMES_MODAL_CONFIRM_BTN: 'Clear the list',
  TOVU_LOYALTY_PROGRAM_LEVEL_DONE_TITLE: 'You have reached {currentCompletedLevel}!',
  TOVU_LOYALTY_PROGRAM_LEVELS_UNLOCKED: 'levels unlocked',
}
