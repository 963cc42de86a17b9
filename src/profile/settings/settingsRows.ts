import type { NavigationItem } from '@/stores/navigation/navigationItem'

/** The whole row is a button. The page draws each other kind in its own way, and does not compile without. */
export type ButtonRowKind = 'link' | 'cache-clearing'

export type SettingsRowKind =
  | 'language'
  | 'theme'
  | 'hidden-balance'
  | 'odds'
  | 'pin-code'
  | 'biometrics'
  | 'submenu'
  | ButtonRowKind

export interface AvailableSettings {
  language: boolean
  odds: boolean
  pinCode: boolean
  biometrics: boolean
}

/** The control that the item's first flag asks for; nothing for a row that is left out. */
export function getSettingsRowKind(item: NavigationItem, available: AvailableSettings): SettingsRowKind | undefined {
  const { props = {}, children, routeName } = item
  // A row that leads nowhere is not shown.
  const link = routeName ? 'link' : undefined
  const button = props.isCacheCleaner ? 'cache-clearing' : link

  if (props.isLanguageSelector) return available.language ? 'language' : undefined
  if (props.isThemeSelector) return 'theme'
  if (props.isHiddenBalance) return 'hidden-balance'
  if (props.isNewsSubscriptionSwitcher) return button
  if (props.isOddsAvailable && available.odds) return 'odds'
  if (props.isLiveChatSwitcher) return undefined
  if (props.isPinCode) return available.pinCode ? 'pin-code' : undefined
  if (props.isFingerprintAuthSwitcher) return available.biometrics ? 'biometrics' : undefined
  return children?.length ? 'submenu' : button
}
