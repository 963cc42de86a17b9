/*
 * Gathers what the settings page shows and does. The navigation store gives groups of items; each
 * item is matched with a control by its flags and by what is available, and items without a
 * control fall out. Rows, switches and the language button then call the handlers returned here,
 * which change stores or navigate and report to analytics. The PIN and biometric parts come from
 * their own composables and are passed through.
 */
import { computed } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { useUserNavigationStore } from '@/profile/navigation/useUserNavigationStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useOddsSettings } from '@/sportline/data/settings/useOddsSettings'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { LanguageSelectorPlace } from '@/stores/i18n/LanguageSelectorPlace'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { confirmCacheClearing } from './confirmCacheClearing'
import { reportRowClick, reportSettingChange } from './settingsAnalytics'
import { type ButtonRowKind, getSettingsRowKind } from './settingsRows'
import { useBiometricAuthSettings } from './useBiometricAuthSettings'
import { usePinCodeSettings } from './usePinCodeSettings'

export function useUserSettingsPage() {
  const router = useAppRouter()
  const root = useRootStore()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const navigation = useUserNavigationStore()
  const { setLanguageSelectorPlace } = useI18nLanguage()
  const { isOddsFormatSwitcherEnabled } = useOddsSettings()
  // The availability flag is held back, here and for biometrics below, because it only decides
  // about rows; the rest is spread into the result for the page.
  const { isShowPinCode, ...pinCode } = usePinCodeSettings()
  const { isFingerprintSupported, ...biometrics } = useBiometricAuthSettings()

  // Answers with a list of one row or none, so that flatMap can drop an item without a second
  // filter. It reads the availability flags on each call, which makes groups depend on them: when
  // biometrics become supported, the rows are built again.
  function toRows(item: NavigationItem) {
    const kind = getSettingsRowKind(item, {
      language: root.isLanguageSwitcherAvailable,
      odds: isOddsFormatSwitcherEnabled.value,
      pinCode: isShowPinCode.value,
      biometrics: isFingerprintSupported.value,
    })
    return kind ? [{ item, kind, locator: { el: 'user-settings-navigation-item', navigationId: item.id } }] : []
  }

  // A group is judged after its items are: one with two children that both yield no row
  // disappears, so no empty group is drawn. A group without children goes the same way.
  const groups = computed(() =>
    navigation.userProfileSettingsNavigation
      .map(({ id, children = [] }) => ({ id, rows: children.flatMap(toRows) }))
      .filter(({ rows }) => rows.length > 0),
  )

  function openLanguage() {
    // The place is set before the navigation, so the language page opens with it already known.
    setLanguageSelectorPlace(LanguageSelectorPlace.SETTINGS)
    reportRowClick('Language')
    void router.push({ name: RouteName.LANGUAGE })
  }

  // Both kinds of button are reported, and the report does not wait for the navigation or for the
  // answer to the confirmation. A missing caption is sent as an empty text.
  function onButtonRowClick(kind: ButtonRowKind, { routeName, caption }: NavigationItem) {
    if (kind === 'cache-clearing') confirmCacheClearing()
    else void router.push({ name: routeName })
    reportRowClick(caption)
  }

  async function onClickChangeHiddenBalance(text = '') {
    // Taken before the first await, because loading the user data can change isHiddenBalance, and
    // the report below needs the value that was asked for.
    const value = !customer.isHiddenBalance
    await user.setAdditionalPropsUser({ config: CustomerConfig.HIDE_BALANCE, value: { value } })
    // A failed save is only logged, so the switch shows what the server really holds.
    await user.loadUserData(true)
    reportRowClick(text)
    reportSettingChange('Profile settings hide balance click', text, value ? 'On' : 'Off')
  }

  return {
    ...pinCode,
    ...biometrics,
    groups,
    currentLanguageName: computed(() => root.currentLanguageName),
    currentLanguageFlag: computed(() => root.currentLanguageFlag),
    isHiddenBalance: computed(() => customer.isHiddenBalance),
    isLogoutEnabled: computed(() => siteConfig.isLogoutEnabled),
    openLanguage,
    onButtonRowClick,
    onAccordionItemClick: reportRowClick,
    onClickChangeHiddenBalance,
  }
}
