import { defineStore } from 'pinia'
import { computed, watch } from 'vue'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useVerification } from '@/profile/verification/useVerification'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { NavigationGroup } from '@/stores/navigation/NavigationGroup'
import type { NavigationItem, NavigationItemFlag } from '@/stores/navigation/navigationItem'
import { useFilterNavigationItems } from '@/stores/navigation/useFilterNavigationItems'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const PASSWORD_ROW_ID = 'profile-settings-password-change'
/** The rows with these flags do their work on the settings page, whatever route the server gives them. */
const IN_PLACE_FLAGS: readonly NavigationItemFlag[] = [
  'isThemeSelector',
  'isHiddenBalance',
  'isPinCode',
  'isCacheCleaner',
]

/** The server's profile and settings menus, less the rows that the site, the customer or this application rules out. */
export const useUserNavigationStore = defineStore('user-navigation', () => {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const achievements = useAchievementsStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { getNavigationItems } = useFilterNavigationItems()
  const { isVerificationNavigationItemEnabled } = useVerification()

  function isAllowed({ props, routeName }: NavigationItem): boolean | undefined {
    // The row has its place before the answer comes, or those below it would move. Its page asks by itself.
    const mayHaveAchievements = achievements.isAvailable || achievements.isAvailabilityAwaited
    if (props?.checkAchievementsAvailability && !mayHaveAchievements) return false
    if (props?.isZeraDuro && !user.isBonusTermsAccepted) return false
    const worksInPlace = IN_PLACE_FLAGS.some((flag) => props?.[flag])
    if (routeName && !worksInPlace && !isRouteRegistered(routeName)) return false

    switch (routeName) {
      case RouteName.CUSTOMER_VERIFICATION:
        return isVerificationNavigationItemEnabled.value
      case RouteName.TWO_FACTOR_AUTHENTICATION:
        return customer.g2svFeatureStatus
      case RouteName.CUSTOMER_SUBSCRIPTIONS:
        return siteConfig.isSubscriptionBlockEnabled
      case RouteName.PRIVACY:
        return siteConfig.isProfilePrivacySettingsPageEnabled
      default:
        return true
    }
  }

  function toShownItem(item: NavigationItem): NavigationItem {
    const isPasswordMissing = item.id === PASSWORD_ROW_ID && customer.passwordNotSet
    return {
      ...item,
      caption: isPasswordMissing ? $t('TOVU_CREATE_PASSWORD') : item.caption,
      children: item.children?.filter(isAllowed).map(toShownItem),
    }
  }

  /** A group stays even when all its rows are ruled out. */
  const getGroups = (menu: NavigationGroup) =>
    getNavigationItems(menu)
      .filter(({ children }) => children?.length)
      .map(toShownItem)

  watch(
    () => siteConfig.isAchievementEnabled && isLoggedIn.value,
    (isWanted) => isWanted && achievements.fetchAvailability(),
    { immediate: true },
  )

  return {
    userProfileNavigation: computed(() => getGroups(NavigationGroup.PROFILE_NAVIGATION)),
    userProfileSettingsNavigation: computed(() => getGroups(NavigationGroup.PROFILE_SETTINGS_NAVIGATION)),
  }
})
