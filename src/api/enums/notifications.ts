/** Kind of a front notification. */
export enum FrontNotificationType {
  ALCR_NOTIFICATION = 'ALCR_NOTIFICATION',
  APP_BONUS_CREATED = 'APP_BONUS_CREATED',
  BONUS_CASHBACK = 'BONUS_CASHBACK',
  BONUS_EXPIRED_CASHBACK = 'BONUS_EXPIRED_CASHBACK',
  BONUS_GAME_LAST_ROUND_FEEDBACK = 'BONUS_GAME_LAST_ROUND_FEEDBACK',
  BONUS_GAME_REWARD = 'BONUS_GAME_REWARD',
  BS_DEPOSIT = 'BS_DEPOSIT',
  CBC_BONUS_ACTIVATED = 'CBC_BONUS_ACTIVATED',
  CRYPTO_DEPOSIT_STATUS = 'CRYPTO_DEPOSIT_STATUS',
  FOMO_BONUS_CREATED = 'FOMO_BONUS_CREATED',
  FORTUNE_WHEEL_ATTRACT = 'FORTUNE_WHEEL_ATTRACT',
  HYBRID_WAGER_AVAILABLE = 'HYBRID_WAGER_AVAILABLE',
  LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION = 'LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION',
  ON_SITE = 'ON_SITE',
  PLAY_TIME_ENDED = 'PLAY_TIME_ENDED',
  REFPRG = 'REFPRG',
  RESUMED_CASHBACK = 'RESUMED_CASHBACK',
  SUSPENDED_CASHBACK = 'SUSPENDED_CASHBACK',
  UNKNOWN = 'UNKNOWN',
  VIDEO_VERIFICATION = 'VIDEO_VERIFICATION',
}

/** Kind of a notification of the referral programme. */
export enum RefProgramNotificationType {
  BONUS_ELIGIBILITY_RULES = 'BONUS_ELIGIBILITY_RULES',
  PROGRAM_AVAILABLE = 'PROGRAM_AVAILABLE',
  PROGRAM_UNAVAILABLE = 'PROGRAM_UNAVAILABLE',
  REFERRAL_REQUIREMENT_SATISFIED = 'REFERRAL_REQUIREMENT_SATISFIED',
  REFERRAL_REWARD_ASSIGNED = 'REFERRAL_REWARD_ASSIGNED',
  REFERRAL_REWARD_ASSIGNED_REFERRER_NOTIFICATION = 'REFERRAL_REWARD_ASSIGNED_REFERRER_NOTIFICATION',
  REFERRER_REQUIREMENT_SATISFIED = 'REFERRER_REQUIREMENT_SATISFIED',
  REFERRER_REWARD_ASSIGNED = 'REFERRER_REWARD_ASSIGNED',
}

/** How a notification is shown: as a push, silently, or as a snackbar. The server may know more values. */
export enum DisplayType {
  PUSH = 'PUSH',
  SILENT = 'SILENT',
  SNACKBAR = 'SNACKBAR',
}

/** Look of a snackbar. The server may know more values. */
export enum SnackbarType {
  DEFAULT = 'DEFAULT',
  ERROR = 'ERROR',
  SUCCESS = 'SUCCESS',
  WARNING = 'WARNING',
}

/** Action of a notification button. The server may know more values. */
export enum ButtonAction {
  CLAIM_CASHBACK = 'CLAIM_CASHBACK',
}

/** What the customer did with a push message of the CRM. The server may know more values. */
export enum PushNotificationAction {
  CLICKED = 'CLICKED',
  READ = 'READ',
}

/** What triggered a bonus created for the app. The server may know more values. */
export enum AppBonusTriggerSource {
  DEPOSIT = 'DEPOSIT',
}

/** Whether the customer has opened an operator's message. The server may know more values. */
export enum OperatorMessageStatus {
  READ = 'READ',
  UNREAD = 'UNREAD',
}
