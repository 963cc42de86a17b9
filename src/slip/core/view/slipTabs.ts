/**
 * Fixed values that tell the slip's tabs and settings tabs apart.
 */
export enum TopLevelTabs {
  SLIP = 'slip',
  MY_BETS = 'my-bets',
}

export enum SettingsTabs {
  COMMON_SETTINGS = 'common_settings',
  FAST_BETS = 'fast_bets',
}
