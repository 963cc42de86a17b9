/** State of an achievement's reward. The server may know more values. */
export enum AchievementRewardStatus {
  EXPIRED = 'EXPIRED',
  NOT_AVAILABLE = 'NOT_AVAILABLE',
  RECEIVED = 'RECEIVED',
  REQUESTED = 'REQUESTED',
}

/** Kind of an achievement's reward. The server may know more values. */
export enum AchievementRewardType {
  BONUS = 'BONUS',
  FREEBET = 'FREEBET',
}

/** Privacy settings of the achievements profile. The server may know more values. */
export enum AchievementsPrivateSettingsItemType {
  IS_HIDDEN_NICKNAME = 'IS_HIDDEN_NICKNAME',
  IS_PRIVATE_PROFILE = 'IS_PRIVATE_PROFILE',
}

/** State of an avatar of the achievements profile. The server may know more values. */
export enum AvatarStatus {
  ACTIVE = 'ACTIVE',
  LOCKED = 'LOCKED',
}

/** Unit in which an achievement counts progress. The server may know more values. */
export enum ProgressUnit {
  ACHIEVEMENT = 'ACHIEVEMENT',
  APPLICATION_TYPE = 'APPLICATION_TYPE',
  COUPON = 'COUPON',
  CURRENCY = 'CURRENCY',
  DEPOSIT = 'DEPOSIT',
  GAME = 'GAME',
  MONTH = 'MONTH',
  PROVIDER = 'PROVIDER',
  REFERRAL = 'REFERRAL',
  TOURNAMENT = 'TOURNAMENT',
}

/** Where an achievement leads when tapped. The server may know more values. */
export enum TransitionRoute {
  ALL_SLOTS = 'ALL_SLOTS',
  COUPONS = 'COUPONS',
  DEPOSIT = 'DEPOSIT',
  LIVE_CASINO = 'LIVE_CASINO',
  LOYALTY_PROGRAM = 'LOYALTY_PROGRAM',
  QUICK_BETS = 'QUICK_BETS',
  SETTINGS_2FA = 'SETTINGS_2FA',
  SETTINGS_ACCOUNT_VERIFICATION = 'SETTINGS_ACCOUNT_VERIFICATION',
  SETTINGS_MY_SUBSCRIPTIONS = 'SETTINGS_MY_SUBSCRIPTIONS',
  SETTINGS_PERSONAL_INFO = 'SETTINGS_PERSONAL_INFO',
  SETTINGS_PIN = 'SETTINGS_PIN',
  SPECIFIC_GAME = 'SPECIFIC_GAME',
  SPORTLINE_EVENT = 'SPORTLINE_EVENT',
  SPORTLINE_LEAGUE = 'SPORTLINE_LEAGUE',
  SPORTLINE_LIVE_SPORT = 'SPORTLINE_LIVE_SPORT',
  SPORTLINE_REGION = 'SPORTLINE_REGION',
  SPORTLINE_SPORT = 'SPORTLINE_SPORT',
  TOURNAMENT = 'TOURNAMENT',
}
