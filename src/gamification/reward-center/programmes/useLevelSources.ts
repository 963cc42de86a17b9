/*
 * Describes the casino level, the path to VIP and the pre-VIP programme for the reward centre.
 * Only the path to VIP is loaded on opening; the others show what their stores hold when they are
 * read.
 */
import { RewardCenterId } from '@/api/enums/loyalty'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import type { RewardSource, RewardSources } from './rewardProgramme'

/** The casino's level, which goes by two names, and the ways to VIP. */
export function useLevelSources(): RewardSources {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const casinoLevel = useCasinoLoyaltyStore()
  const vip = usePathToVipStore()

  // One object serves two ids, so both cards are offered together with the same figures, and a
  // change here reaches both.
  const casinoLevelSource: RewardSource = {
    describe: () => ({
      isOffered: !!siteConfig.isEgsLoyaltyEnabled,
      value: casinoLevel.name,
      progressValue: casinoLevel.progressProperties.progress,
      levelImageSrc: casinoLevel.progressProperties.imageSrc,
      navigationRouteName: CasinoRouteName.CASINO_LOYALTY_PROGRAM,
    }),
  }

  return {
    [RewardCenterId.EGS_LEVEL]: casinoLevelSource,
    [RewardCenterId.LOYALTY_PROGRAM_V2]: casinoLevelSource,

    [RewardCenterId.PATH_TO_VIP]: {
      load: vip.fetchCustomerLevelV2,
      describe() {
        // During the transition period the card is offered even without the path itself, leads to
        // the reward centre's own VIP page, and stays tappable although it may be marked as coming
        // soon. The about page does not follow this and looks at `isPathToVipEnabled` alone.
        const isPending = !!siteConfig.vipClubTransitionPeriodEnabled
        return {
          isOffered: isPending || vip.isPathToVipEnabled,
          isExplained: vip.isPathToVipEnabled,
          value: vip.levelSettingsCurrentItemName,
          navigationRouteName: isPending ? RouteName.REWARD_CENTER_VIP : RouteName.PATH_TO_VIP,
          isPending,
        }
      },
    },

    [RewardCenterId.PRE_VIP]: {
      // The `value` is a fixed text and not a figure, so it needs no load and takes the place of a
      // label.
      describe: () => ({
        isOffered: !!siteConfig.isLandingPrevipEnabled && customer.isPreVip,
        value: $t('RC_PRE_VIP_STATUS'),
        navigationRouteName: RouteName.PRE_VIP,
      }),
    },
  }
}
