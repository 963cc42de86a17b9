/**
 * Supplies English wording, by text key, for the casino levels page and its dialogs. The names in
 * braces, such as {pointsValue} or {levelEGS}, are placeholders to be filled with a level's
 * figures, so they must keep their exact spelling when a sentence is reworded. A completed level,
 * the final one, the one under way and a locked one each have their own description; the final one
 * mentions the multiplier alone, without the free spins.
 */
export default {
  TOVU_LOYALTY_PROGRAM_CASINO_LEVEL: 'Casino level',
  TOVU_LOYALTY_PROGRAM_CASINO_INFO: 'About casino levels',
  TOVU_LOYALTY_PROGRAM_MY_LEVEL: 'My level',
  TOVU_LOYALTY_PROGRAM_NEXT_LEVEL: 'Next level',
  TOVU_LOYALTY_PROGRAM_LEVELS_TITLE: 'All levels',
  TOVU_LOYALTY_PROGRAM_LEVEL_REWARDS: 'Rewards of this level',
  TOVU_LOYALTY_PROGRAM_UNTIL_NEXT_LEVEL_TITLE: 'to reach {nextLevelTitle}',
  TOVU_LOYALTY_PROGRAM_LEVEL_STATUS_SUCCESS: 'Reached',
  TOVU_LOYALTY_PROGRAM_LEVEL_STATUS_PROCESS: 'Under way',
  TOVU_LOYALTY_PROGRAM_LEVEL_STATUS_LOCK: 'Locked',
  TOVU_LOYALTY_PROGRAM_LEVEL_FINISHED: 'Level reached',
  TOVU_LOYALTY_PROGRAM_BONUS_FOR_ACCOUNT_TEXT: 'Bonus',
  TOVU_LOYALTY_PROGRAM_BONUS_POINTS_TEXT: 'Loyalty points',
  TOVU_LOYALTY_PROGRAM_BONUS_OPEN_BTN: 'Open',
  TOVU_LOYALTY_PROGRAM_BONUS_RECEIVED: 'Received',
  TOVU_LOYALTY_PROGRAM_MULTIPLIER_ABOUT_TEXT:
    'The points that your stakes earn are multiplied by this number. It grows with every level.',
  TOVU_LOYALTY_PROGRAM_MODAL_REMAINING_BUTTON_TEXT: 'Got it',
  TOVU_LOYALTY_PROGRAM_COMPLETED_LEVEL_DESCR_V2:
    'You have reached this level. It comes with a {multiplier} multiplier and {freespinValue} free spins.',
  TOVU_LOYALTY_PROGRAM_COMPLETED_FINAL_LEVEL_DESCR_V2:
    'This is the highest level. Your points now come {multiplier} as fast.',
  TOVU_LOYALTY_PROGRAM_NOT_COMPLETED_LEVEL_DESCR_V2:
    'You are on your way. At {pointsValue} points you reach {levelEGS}, with a {multiplier} multiplier and {freespinValue} free spins.',
  TOVU_LOYALTY_PROGRAM_LOCKED_LEVEL_DESCR_V2:
    '{levelEGS} opens at {pointsValue} points, with a {multiplier} multiplier and {freespinValue} free spins.',
}
