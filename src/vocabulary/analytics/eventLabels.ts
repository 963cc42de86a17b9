// Texts of the `event_action` and `event_label` fields that belong to one screen.

export const SEARCH_CLICK_EVENT_ACTION = 'Search click'

export enum SearchClickLabel {
  HEADER = 'Header',
  BURGER = 'Burger',
}

export const eventActionProfilePartnerAccountButtonClick = 'Profile partner account button click'
export const eventActionProfilePartnerAccountBonusCodeButtonClick = 'Profile partner account bonus code button click'
export const eventActionProfilePartnerAccountDetailsClick = 'Profile partner account details click'
export const eventActionProfilePartnerAccountBonusCodeCreationButtonClick =
  'Profile partner account bonus code creation button click'

/** The kinds of free-spin notices in a casino game. */
export enum FreespinNotificationType {
  FREESPINS_ADDED = 'Freespins added',
  FREESPINS_INTERRUPTED = 'Freespins game interrupted',
  FREESPINS_FINISHED = 'Freespins game finished',
  CONTINUE_BONUS_GAME = 'Continue bonus game',
  RAKE_ON_WINNINGS = 'Rake on winnings',
}
