/**
 * Fixed texts that the sportline records use for their action, label and status fields.
 */
export const moreRunnersActionButtonGTMEventAction = 'Sport event more click'
export const marketColumnSwipeActionButtonGTMEventAction = 'Swipe event card'
export const selectHandicapValueActionButtonGTMEventAction = 'Choose result'
export const addToFavoriteEventGTMEventAction = 'Sport event add to favorite click'
export const addToFavoriteLeagueGTMEventAction = 'Sport league add to favorite click'
export const clickEventDetailsLinkGTMEventAction = 'Sport event details click'
export const clickLeagueDetailsLinkGTMEventAction = 'Sport league details click'

export const sportlineEventCardV1ActionButtonLabel = 'Mini event card'
export const listClickEventDetailsLinkGTMEventLabel = 'List'

/**
 * The list labels hold equal texts under separate names, so changing one leaves the reports of the
 * other actions as they are.
 */
export const listAddToFavoriteEventGTMEventLabel = 'List'
export const listAddToFavoriteLeagueGTMEventLabel = 'List'
export const listClickLeagueDetailsLinkGTMEventLabel = 'List'

/**
 * Picked by getFavoriteStatus: true gives 'Checked', false gives 'Unchecked'.
 */
export const checkedGTMEventFavoriteStatus = 'Checked'
export const uncheckedGTMEventFavoriteStatus = 'Unchecked'
