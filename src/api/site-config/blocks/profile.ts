/*
 * Describes three blocks of settings: the profile, the access options and responsible gambling.
 * All three are listed in `settingBlocks`, so their fields share one set of names with the other
 * blocks there.
 */
import type { ProfileVerificationPlace } from '@/api/enums/verification'
import { flag, number, text, typed } from '@/api/site-config/shape'

/** The profile, its verification and the history. */
export const profileShape = {
  profileV2Enabled: flag,
  profilePanelV2Enabled: flag,
  isProfileBetsCounterEnabled: flag,
  isProfilePrivacySettingsPageEnabled: flag,
  isLinkedAccountsPageEnabled: flag,
  isSubscriptionBlockEnabled: flag,
  isSubscriptionsInvertedEnabled: flag,
  profileVerificationPlaces: [typed<ProfileVerificationPlace>()],
  isVideoVerificationFeatureEnabled: flag,
  sumSubUrl: text,
  isSumSubWebSdkInProdMode: flag,
  isAccHistoryTransactionStatusTranslateV2Enabled: flag,
  isAccHistoryV2PlusSignEnabled: flag,
}

/**
 * Both versions are separate flags, so a reader must settle what happens when both are on or both
 * absent.
 */
export const accessOptionsShape = {
  isAccessOptionsV1Enabled: flag,
  isAccessOptionsV2Enabled: flag,
}

/**
 * `selfExclusionOptions` is a list of bare numbers, so the query selects it by name, without
 * braces.
 */
export const responsibleGamblingShape = {
  responsibleGamblingV2Enabled: flag,
  responsibleGamblingRedirectEnabled: flag,
  isResponsibleGamblingFeedbackEnabled: flag,
  selfExclusionOptions: [number],
  selfRestrictionBannerUrl: text,
}
