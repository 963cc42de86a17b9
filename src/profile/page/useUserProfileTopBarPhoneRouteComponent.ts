/*
 * Decides where a tap on the picture in the profile's top bar leads. The label, isAvatarsEnabled
 * and handleClick all derive from target, so they cannot disagree about the page.
 */
import { computed } from 'vue'
import { refreshAvatar } from '@/gamification/achievements/store/refreshAvatar'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export function useUserProfileTopBarPhoneRouteComponent() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const vip = usePathToVipStore()

  /** The page of the programme that the picture comes from. */
  const target = computed(() => {
    // A programme that is off leaves false in the list, and find skips it.
    const pages = [
      siteConfig.isAvatarsEnabled && RouteName.AVATAR,
      vip.isPathToVipEnabled && RouteName.PATH_TO_VIP,
      siteConfig.isEgsLoyaltyEnabled && CasinoRouteName.CASINO_LOYALTY_PROGRAM,
      siteConfig.isLoyaltyEnabled && RouteName.BENEFITS_PROGRAM,
    ]
    // A page must be registered too. With avatars on but their route missing, and only loyalty on
    // besides, the target is BENEFITS_PROGRAM; with nothing left it is the personal data.
    return pages.find((name) => name && isRouteRegistered(name)) || RouteName.CUSTOMER_PERSONAL_DATA
  })

  refreshAvatar()

  return {
    isAvatarsEnabled: computed(() => target.value === RouteName.AVATAR),
    avatarLabel: computed(() => {
      if (target.value === RouteName.AVATAR) return $t('TOVU_PROFILE_YOUR_AVATAR')
      return target.value === RouteName.CUSTOMER_PERSONAL_DATA
        ? $t('TOVU_PERSONAL_DATA')
        : $t('TOVU_PROFILE_YOUR_LEVEL')
    }),
    handleClick: () => router.push({ name: target.value }),
    // Goes to the avatar page whatever the target is.
    handleEdit: () => router.push({ name: RouteName.AVATAR }),
  }
}
