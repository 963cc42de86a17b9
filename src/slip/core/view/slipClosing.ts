/** How the customer closed the slip, as the click map counts it. */
export enum SlipClosingType {
  SWIPE = 'swipe',
  BACKDROP = 'backdrop',
  HEADER = 'header',
}

/** What the reports quote as the question before the slip is cleared, whatever the customer's language. */
export const CLEAR_BETS_LOG_MESSAGE = 'Remove all selections from the bet slip?'
