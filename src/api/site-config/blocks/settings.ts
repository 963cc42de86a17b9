import type { ApiTheme, HomePageType, TovuFontFamily } from '@/api/enums/settings'
import { flag, number, text, typed } from '@/api/site-config/shape'

/** General settings, the periods of the sync timers among them. */
export const settingsShape = {
  /** Milliseconds. */
  modulesDefaultUpdateInterval: number,
  /** Periods of named sync timers, in milliseconds. */
  modulesCustomUpdateInterval: [{ name: text, interval: number }],
  jsBundlesCDNUrl: text,
  isOfflineTimeoutEnabled: flag,
  offlineTimeout: number,
  /** Milliseconds before a delayed loader shows. */
  appVloaderDelayMs: number,
  debugData: text,
  homePageType: typed<HomePageType>(),
  themes: [{ id: typed<ApiTheme>(), isDefault: flag }],
  isThemeSwitcherEnabled: flag,
  themeFooterSwitcherEnabled: flag,
  fontFamily: typed<TovuFontFamily>(),
  isLanguageSelectorFlagsEnabled: flag,
  isFormatMoneyShortNumbersEnabled: flag,
  /** Quick deposit amounts, for a payment method that brings none. */
  suggestedAmounts: [{ currency: text, depositAmounts: [number] }],
  sharingConfigs: [{ id: text }],
  termsPdfDownloadUrl: text,
  isRulesMobileTabsEnabled: flag,
  isSeoBetCmsSpintaxEnabled: flag,
  isMetaBetCmsSpintaxEnabled: flag,
}

/** `isEnabled` is the socket as a whole; the others are its subscriptions. */
export const webSocketsShape = {
  isEnabled: flag,
  isBalanceEnabled: flag,
  isCashbackEnabled: flag,
  isLoyaltyUpdateEnabled: flag,
  isCbcBonusWithdrawalAmountEnabled: flag,
  isOnDepositEnabled: flag,
  isSocketStickyBonusStatus: flag,
  isLoyaltyProgramEnabled: flag,
  isWheelNotificationEnabled: flag,
  isFlexibleFreeSpinBetLimitNotificationEnabled: flag,
  isFastTrackEnabled: flag,
}
