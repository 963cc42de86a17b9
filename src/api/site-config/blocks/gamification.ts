import type { AchievementsPrivateSettingsItemType } from '@/api/enums/achievements'
import type { RewardCenterId } from '@/api/enums/loyalty'
import { flag, number, text, typed } from '@/api/site-config/shape'

export const achievementsShape = {
  isAchievementEnabled: flag,
  isAvatarsEnabled: flag,
  achievementsPrivateSettings: [{ type: typed<AchievementsPrivateSettingsItemType>(), order: number }],
}

/** The referral programme and the partner account. */
export const referralShape = {
  isProfileReferralProgramEnabled: flag,
  referralProgramPageEnabled: flag,
  /** An invited friend's progress at the top of the main pages. */
  isReferralProgramMainBlockEnabled: flag,
  profileReferralNotAvailableModalEnabled: flag,
  referralProgramSocialItems: [
    {
      name: text,
      url: text,
      iconName: text,
      backgroundColor: text,
      status: flag,
      title: text,
      description: text,
      quote: text,
      hashtags: text,
      media: text,
    },
  ],
  isPartnersEnabled: flag,
  /** Base address of partner links. */
  linkCdnUrl: text,
  affiliateMigrationLink: text,
}

/** The path to VIP and the reward centre. */
export const vipShape = {
  pathToVipClubIsEnabled: flag,
  pathToVipFaqItems: [{ title: text, description: text, descriptionVIZPage: text }],
  pathToVipTelegramChannel: text,
  vipClubTransitionPeriodEnabled: flag,
  isVipFastTrackEnabled: flag,
  isVipFastTrackSmallBannerEnabled: flag,
  isOnboardingV2Enabled: flag,
  rewardCenter: {
    enabled: flag,
    items: [
      {
        rewardId: typed<RewardCenterId>(),
        isActive: flag,
        isComingSoon: flag,
        badgeTitle: text,
        showInfo: flag,
        infoTitle: text,
        infoDescription: text,
        infoBackground: text,
      },
    ],
  },
}

/** The fortune wheel, the advent calendar and lootboxes. */
export const bonusGamesShape = {
  isFortuneWheelEnabled: flag,
  isAdventCalendarEnabled: flag,
  isAdventGameEnabled: flag,
  isAdventSeasonsSkinEnabled: flag,
  festivalCampaignId: number,
  festivalActionUrl: text,
  lootboxesEnabled: flag,
  lootboxesOpeningAnimationDurationMs: number,
  openingAnimationSkipThresholdMs: number,
  /** Milliseconds before a lootbox order is asked for again; 0 means never. */
  retryDelay: number,
}
