/*
 * Chooses one picture source by the site's switches and hands it out as a computed value, so it
 * follows both the switches and the stores behind them. A programme that is on ends the search
 * even if it has no picture yet.
 */
import { computed } from 'vue'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The picture that stands for the customer, and the colour behind it; empty texts when there is none. */
export function useProfileData() {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const vip = usePathToVipStore()
  const casino = useCasinoLoyaltyStore()
  const benefits = useBenefitProgramStore()

  /** The first programme that is on decides. */
  function findPicture(): { src?: string | null; bgc?: string | null } {
    if (siteConfig.isAvatarsEnabled) {
      // Without an avatar both values are undefined, which profileData turns into empty texts; the
      // loyalty pictures are not tried instead.
      const avatar = customer.customerData?.avatar
      return { src: avatar?.image?.src, bgc: avatar?.background }
    }
    if (vip.isPathToVipEnabled) {
      return { src: vip.levelSettingsCurrentItemImage?.src, bgc: vip.levelGroupsCurrentItem?.viewSettings.background }
    }
    if (siteConfig.isEgsLoyaltyEnabled)
      return { src: casino.currentLevelData?.imageUrl, bgc: casino.currentLevelData?.background }
    // This programme gives no background, so bgc ends up empty.
    return siteConfig.isLoyaltyEnabled ? { src: benefits.currentLevelData?.viewSettings?.image?.src } : {}
  }

  const profileData = computed(() => {
    const { src, bgc } = findPicture()
    return { src: src ?? '', bgc: bgc ?? '' }
  })

  // Checked once, at set-up. With avatars on, findPicture returns before it reads any level, so
  // none is fetched.
  if (!siteConfig.isAvatarsEnabled) void vip.fetchLevelIfMissing()

  return { profileData }
}
