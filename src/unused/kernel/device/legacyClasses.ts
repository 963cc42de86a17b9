/**
 * Two CSS class names, kept as constants, for fixed elements.
 */
export const IOS_LEGACY_CLASS_PROFILE_BONUSES_TOP_BAR_TITLE = 'profile-bonuses-top-bar__title_fixed'

export const IOS_LEGACY_CLASS_PAYMENTS_WITHDRAWAL_DEPOSITS_BUTTON = 'payments-withdrawal__deposits-button_fixed'
