// Values of the `event` field for what happens in the sports line.

export const actionButtonSportlineMetricEvent = 'actionButton'
export const addToFavoriteEventSportlineMetricEvent = 'sportEventAddToFavorite'
export const addToFavoriteLeagueSportlineMetricEvent = 'sportLeagueAddToFavorite'
export const clickEventDetailsLinkSportlineMetricEvent = 'sportEventDetailsClick'
export const clickLeagueDetailsLinkSportlineMetricEvent = 'sportLeagueDetailsClick'

export const shortcutsFilterAppliedMetricEvent = 'sportShortcutsFilterApplied'
