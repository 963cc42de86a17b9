// Values of the `event` field of a data-layer entry. Reports are built on these exact texts.

export enum CommonEvent {
  /**
   * This text, actionButton, systemPopup, systemEvent and onboarding recur in AppOnboardingEvent,
   * so a report that filters by the event text alone counts both enums together.
   */
  CTA_BUTTON = 'ctaButton',
  ACTION_BUTTON = 'actionButton',
  SYSTEM_POPUP = 'systemPopup',
  LINKED_ACCOUNT = 'linkedAccount',
  /**
   * Most texts here are in camel case, but this one and onboarding_completed use underscores. Take
   * the text from the member rather than deriving it from a habit of spelling.
   */
  NEW_HOMEPAGE_VIEW = 'new_homepage_view',
  GAME = 'game',
  SHARE = 'share',
  PAGE_VISIT = 'pageVisit',
  SYSTEM_EVENT = 'systemEvent',
  SPORT_EVENT = 'sportEvent',
  ONBOARDING = 'onboarding',
  /**
   * AppOnboardingEvent spells its counterpart onboardingCompleted. To a report these are two
   * different events, so neither member can stand in for the other.
   */
  ONBOARDING_COMPLETED = 'onboarding_completed',
  NAVIGATION_HEADER = 'navigationHeader',
  PROFILE_NAVIGATION = 'profileNavigation',
  BOTTOM_NAVIGATION = 'bottomNavigation',
  SIDE_NAVIGATION = 'sideNavigation',
  FOOTER_NAVIGATION = 'footerNavigation',
  SWIPER_TABS_NAVIGATION = 'swiperTabsNavigation',
  SUPPORT_INTERACTION = 'supportInteraction',
  SUPPORT_FEEDBACK_SUCCESS = 'supportSentFeedbackSuccess',
  DOWNLOAD = 'download',
  ERROR_MESSAGE = 'errorMessage',
  STORIES_VIEW = 'storiesView',
  STORIES_STEP = 'storiesStep',
  CUSTOMER_REGISTRATION_NOTE = 'customerRegistrationNote',
  HISTORY_ITEM_CLICK = 'historyItemClick',
  /**
   * The text speaks of the filter where the name speaks of the item: look for
   * historyFilterNoMatches in the reports.
   */
  HISTORY_ITEM_NO_MATCHES = 'historyFilterNoMatches',
  PARENT_DOMAIN = 'parentDomain',
  PROFILE_CLICK = 'profileClick',
  SEARCH_CLICK = 'searchClick',
}

/**
 * Login and registration. The prefix customerRegistration does not catch all of the latter:
 * customerRegistered and registrationMissingDetailsError fall outside it.
 */
export enum AuthEvent {
  LOGIN_START = 'loginStart',
  LOGIN_ERROR = 'loginError',
  /**
   * The bare word, without a suffix. It needs an exact match, since a prefix match on login also
   * takes loginStart, loginError and the texts of PassRecoveryEvent.
   */
  LOGIN_EVENT = 'login',
  CUSTOMER_REGISTRATION_START = 'customerRegistrationStart',
  CUSTOMER_REGISTERED = 'customerRegistered',
  CUSTOMER_REGISTRATION_PROCESS = 'customerRegistrationProcess',
  CUSTOMER_REGISTRATION_ERROR = 'customerRegistrationError',
  REGISTRATION_MISSING_DETAILS_ERROR = 'registrationMissingDetailsError',
}

/**
 * Two spellings live side by side: the texts about sharing use underscores, except betShareClick,
 * and the rest are in camel case.
 */
export enum BetEvent {
  BET_SHARE_BUTTON_CLICK = 'betShareClick',
  BET_SHARE = 'bet_share',
  BET_SHARE_COPY_LINK = 'bet_copy',
  BET_SHARE_ERROR = 'bet_share_error',
  /**
   * This text does not contain the word share, and neither do bet_load_error, bet_copy and
   * bet_download, so a search for that word misses these four.
   */
  SHARED_BET_LOAD = 'bet_load',
  SHARED_BET_ERROR = 'bet_load_error',
  SHADED_BET_IMAGE_DOWNLOAD = 'bet_download',
  BET_SUBMIT = 'betSubmit',
  BET_SUBMIT_ERROR = 'betSubmitError',
  BET_ADD = 'betAdd',
  BET_DELETE = 'betDelete',
  BET_DELETE_ALL = 'betDeleteAll',
  /**
   * The reports know this event as betAutostake, not by the words of its name.
   */
  BET_FAST_BET_SELECTED = 'betAutostake',
  BET_NOTE = 'betNote',
  BET_BUILDER_FORMED = 'bbBetFormed',
  BET_BUILDER_DESTROYED = 'bbBetDestroyed',
}

/**
 * The texts start with bet like many in BetEvent, so match on betCashout to single them out.
 */
export enum CashoutEvent {
  CASHOUT_PRICE = 'betCashoutPrice',
  CASHOUT_SUCCESS = 'betCashoutSuccess',
  CASHOUT_ERROR = 'betCashoutError',
}

/** Casino lobby and games. */
export enum EgsEvent {
  EGS_GAME_CLICK = 'egsGameClick',
  /**
   * The text puts the verb first, as egsCloseGame does, so it cannot be worked out from the
   * member's name.
   */
  EGS_GAME_TO_FAVOURITE = 'egsAddToFavorite',
  EGS_GAME_CLOSE = 'egsCloseGame',
  EGS_GAME_ON_RESIZE = 'egsGameWindowResize',
  /**
   * The place comes before the criterion in these texts. A category filter therefore has one event
   * for the left side and another for the lobby: egsLeftSideCategoryFilterApplied and
   * egsLobbyCategoryFilterApplied.
   */
  EGS_LEFT_SIDE_CATEGORY_FILTER_APPLIED = 'egsLeftSideCategoryFilterApplied',
  EGS_LEFT_SIDE_BLOCK_FILTER_APPLIED = 'egsLeftSideBlockFilterApplied',
  EGS_LEFT_SIDE_PROVIDERS_FILTER_APPLIED = 'egsLeftSideProvidersFilterApplied',
  EGS_LOBBY_PROVIDER_FILTER_APPLIED = 'egsLobbyProviderFilterApplied',
  EGS_LOBBY_CATEGORY_FILTER_APPLIED = 'egsLobbyCategoryFilterApplied',
  EGS_CATEGORY_LIST_FILTER_APPLIED = 'egsCategoryListFilterApplied',
  EGS_SORTING_APPLIED = 'egsSortingApplied',
  EGS_FILTER_NO_RESULTS_VIEW = 'egsFilterNoResultsView',
  EGS_FILTER_NO_RESULTS_CLICK = 'egsFilterNoResultsClick',
}

/** Promotions, loyalty points and bonuses. */
export enum MarketingEvent {
  /**
   * The text has the plural rewards and the spelling Centre, unlike the name.
   */
  REWARD_CENTER_CLICK = 'rewardsCentreCardClick',
  EGS_LOYALTY_PROGRAM_LEVEL_UPDATE = 'egsLoyaltyProgramLevelUpdate',
  EGS_LOYALTY_PROGRAM_DETAILS = 'egsLoyaltyProgramDetails',
  EGS_LOYALTY_PROGRAM_MODAL = 'egsLoyaltyProgramModal',
  EGS_LOYALTY_PROGRAM_LEVEL_CARD = 'egsLoyaltyProgramLevelCard',
  LOYALTY_POINTS_BONUS_ACCEPT = 'loyaltyPointsBonusAccept',
  LOYALTY_POINTS_BONUS_CASH_CLICK = 'loyaltyPointsBonusCashClick',
  LOYALTY_POINTS_BONUS_CARD_CLICK = 'loyaltyPointsBonusCardClick',
  LOYALTY_POINTS_REDEEM_BONUS = 'loyaltyPointsRedeemBonus',
  LOYALTY_POINTS_REDEEM_CASH = 'loyaltyPointsRedeemCash',
  LOYALTY_POINTS_EXCHANGE_COMPLETED = 'loyaltyPointsExchangeCompleted',
  LOYALTY_POINTS_EXCHANGE_ERROR = 'loyaltyPointsExchangeError',
  LOYALTY_POINTS_SHOP_ITEM_ERROR = 'loyaltyPointsShopItemError',
  VIP_VERIF_UPDATE = 'vipVerificationUpdate',
  /**
   * PaymentEvent has a member with this same name and text. Change both together, or one action
   * splits into two events.
   */
  BONUS_TOGGLE_DEPOSIT = 'bonusToggleDeposit',
  /**
   * The text does not mention success; that is told by the name alone.
   */
  BONUS_CODE_ACTIVATE_SUCCESS = 'promoBonusCodeActivation',
  PROMO_REACTION = 'promoReaction',
  PROMO_BONUS_DECLINE = 'promoBonusDecline',
  PROMO_CARD_CLICK = 'promoCardClick',
  PROMO_BANNER_CLICK = 'promoBannerClick',
  PROMO_ERROR = 'promoError',
  PROMO_BONUS_SOLD = 'promoBonusSold',
  PROMO_FORTUNE_WHEEL_WIN = 'promoFortuneWheelWin',
  PROMO_FORTUNE_WHEEL_ERROR = 'promoFortuneWheelError',
  PROMO_LEFT_SIDE_FILTER_APPLIED = 'promoLeftSideFilterApplied',
  PROMO_FILTER_NO_RESULTS_VIEW = 'promoFilterNoResultsView',
  PROMO_FILTER_NO_RESULTS_CLICK = 'promoFilterNoResultsClick',
  PROMO_SWIPER_TABS_FILTER_APPLIED = 'promoSwiperTabsFilterApplied',
}

export enum PaymentEvent {
  FIRST_DEPOSIT = 'firstDeposit',
  MAKE_DEPOSIT = 'makeDeposit',
  DEPOSIT_ERROR = 'depositError',
  OPEN_WITHDRAWAL_METHOD = 'openWithdrawalMethod',
  WITHDRAWAL_VERIFICATION_START = 'withdrawalVerificationStart',
  WITHDRAWAL_VERIFICATION_COMPLETE = 'withdrawalVerificationComplete',
  WITHDRAWAL_VERIFICATION_CANCEL = 'withdrawalVerificationCancel',
  WITHDRAWAL_REQUEST = 'withdrawalRequest',
  WITHDRAWAL_REQUEST_ERROR = 'withdrawalRequestError',
  /**
   * PopUp has a capital U here, while systemPopup and snackbarPopup do not, and a comparison of
   * texts heeds case.
   */
  WITHDRAWAL_CANCELLATION_POPUP = 'withdrawalCancellationPopUp',
  WITHDRAWAL_CANCELLATION = 'withdrawalCancellation',
  OPEN_DEPOSIT_METHOD = 'openDepositMethod',
  /**
   * Equal in text to the member of MarketingEvent, yet a separate type: TypeScript does not let a
   * value of one enum pass for the other.
   */
  BONUS_TOGGLE_DEPOSIT = 'bonusToggleDeposit',
}

/**
 * The snackbar prefix keeps the two button texts apart from the plain ctaButton and actionButton
 * of CommonEvent.
 */
export enum NotificationsEvent {
  SNACKBAR_POPUP = 'snackbarPopup',
  SNACKBAR_CTA_BUTTON = 'snackbarCtaButton',
  SNACKBAR_ACTION_BUTTON = 'snackbarActionButton',
  NOTIFICATION_HEADER_CLICK = 'notificationHeaderClick',
  NOTIFICATION_ITEM_CLICK = 'notificationItemClick',
}

export enum PassRecoveryEvent {
  LOGIN_PASS_RECOVERY_VERIFICATION_ERROR = 'loginPassRecoveryVerificationError',
  LOGIN_PASS_RECOVERY_SUCCESS = 'loginPassRecoverySuccess',
}

export enum SearchEvent {
  SEARCH_RESULTS_PROVIDERS = 'searchResultsProviders',
  SEARCH_RESULTS_EGS = 'searchResultsEgs',
  SEARCH_RESULTS_SPORT = 'searchResultsSport',
}

export enum TournamentEvent {
  /**
   * Spelt with a single l in both name and text; the other common spelling would match nothing.
   */
  TOURNAMENT_ENROLMENT = 'tournamentEnrolment',
}

export enum VideoEvent {
  VIDEO_START = 'videoStart',
  VIDEO_COMPLETE = 'videoComplete',
}

/** The app's welcome onboarding. */
export enum AppOnboardingEvent {
  ONBOARDING = 'onboarding',
  ONBOARDING_COMPLETED = 'onboardingCompleted',
  NOTIFICATIONS_TOGGLE = 'notificationsToggle',
  SYSTEM_EVENT = 'systemEvent',
  PUSH_NOTIFICATIONS = 'pushNotifications',
  CTA_BUTTON = 'ctaButton',
  ACTION_BUTTON = 'actionButton',
  SYSTEM_POPUP = 'systemPopup',
}

/** The advent calendar. The two members that read as sentences are `event_action` texts. */
export enum AdventEvent {
  ADVENT_ENTER_POINT_CLICK = 'Advent calendar enter point click',
  /**
   * ACTION in the name does not make this an event_action text: this member and the next two are
   * written like the event values above.
   */
  ADVENT_OBTAIN_REWARD_ACTION = 'adventObtainReward',
  ADVENT_APPLIED_REWARD_ACTION = 'adventAppliedReward',
  ADVENT_RECEIVE_ACTION = 'adventReceive',
  ADVENT_RECEIVE_LABEL = 'Advent calendar receive gift',
}

/**
 * A plain string constant, so it is assignable to none of the enum types above.
 */
export const identificationErrorMetricEvent = 'identificationError'
