/** The screen that follows the app's first-start onboarding. */
export enum StartupOnboardingPostScreen {
  LOGIN = 'LOGIN',
  REGISTRATION = 'REGISTRATION',
}

/** Steps of the app's first-start onboarding. The server may know more values. */
export enum StartupOnboardingStepId {
  APP_FEATURES = 'APP_FEATURES',
  BONUS_DETAILS = 'BONUS_DETAILS',
  PUSH_NOTIFICATIONS = 'PUSH_NOTIFICATIONS',
  TOUCH_ID = 'TOUCH_ID',
  WELCOME_BONUS_INTRO = 'WELCOME_BONUS_INTRO',
}

/** How an onboarding is shown. */
export enum OnboardingUiView {
  MODAL = 'MODAL',
}

export enum OnboardingIdsEnum {
  BONUSES = 'bonuses',
  EGS_LOYALTY_PROGRAM = 'egs-loyalty-program',
  ZERADURO = 'zeraduro',
  REFERRAL_PROGRAM = 'referral-program',
  RESPONSIBLE_GAMBLING = 'responsible-gambling',
  ACHIEVEMENTS_MAIN = 'achievements-main',
  PATH_TO_VIP = 'path-to-vip',
  BETBUILDER = 'betbuilder',
}
