/*
 * Selects the customer's account in one large piece: profile, balance, betting preferences,
 * verification state and the flags of hints already shown. The phone number is a fragment of its
 * own on the same type, so it can be asked for without the rest.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { avatarFields } from './common'

/**
 * CustomerDataFields spreads this at its top level, so `phone` and `phoneCountryIsoCode` lie
 * directly on the customer there, not in a nested object.
 */
export const customerDataPhoneFields: Fragment = {
  name: 'CustomerDataPhoneFields',
  on: 'CustomerData',
  select: 'phone phoneCountryIsoCode',
}

/**
 * Some names occur both on the customer and within `customerConfig`: `isHiddenBalance`,
 * `createPinCodeModalCounter`, `isPinCodeRequestedOnLogin` and
 * `isVideoVerificationOnboardingShown`. The outer one is a plain value, while the inner one is an
 * object with `value` and `key`. Testing the inner object itself for truth would succeed even when
 * its `value` is false, so code has to read `customerConfig.isHiddenBalance.value`. A new entry in
 * `customerConfig` needs the `{ value key }` selection too, since GraphQL rejects an object field
 * without one. `customSettings` differs again: its pairs are called `settingName` and
 * `settingValue`.
 */
export const customerDataFields: Fragment = {
  name: 'CustomerDataFields',
  on: 'CustomerData',
  select: `
    ...CustomerDataPhoneFields publicId lastDepositedSystemId customerLogin language country countryName
    exAllowedCountry forbiddenCountry city address isCCUseAllowed registrationType isRegistrationFinish
    unreadMessagesCount balance currency
    avatar { ...AvatarFields }
    currencyFormatted { key value }
    priceChangePolicy totalHandicapPriceChangePolicy hasFavGames email emailSubscription verificationNeeded
    verificationActive isSimpleRegistrant isSelfExcluded selfExclusionUntil selfExclusionMessage fullName firstName
    isVip vipStatus useStandardBet standardBetAmount sameStakeForSingleByDefault showSlipOnFirstAdded
    fastBets { enabled values maxValue minValue showMax }
    historyFilterOptions { order dateType dateRange vizTitle isDefault title }
    customSettings { settingName settingValue }
    ident { canGamble }
    g2svFeatureStatus g2svCustomerStatus affiliatePartnerStatus isCountryConfirmed additionalRegistrationNeeded
    personalAppDomain
    personalDomainData { name type priority isShowPopup }
    showVerification fastTrackToken verificationType verificationStatus verificationLevel additionalVerificationNeeded
    isEkycRequestable isEmailConfirmed isPhoneConfirmed isAppsFlyerEnabled isAppsFlyerDepositQualified isHiddenBalance
    nickname userLanguageTag createPinCodeModalCounter isPinCodeRequestedOnLogin videoVerificationStatus
    videoVerificationStatusExpiration isVideoVerificationOnboardingShown latestRequestedVerificationType
    newlyRegistered
    dataLayer { pS tPMT rN pA }
    customerConfig {
      hideCommissionHint { value key }
      isHideOnBoardingPage { value key }
      isHideEgsLoyaltyOnboardingPage { value key }
      isHiddenBalance { value key }
      isNicknamePromptHidden { value key }
      isHideOnBoardingOnZeraDuroPage { value key }
      isBonusChooserShownBeforeDeposits { value key }
      hideNoSelectedBonusModal { value key }
      isHideLimitModalOnGamePage { value key }
      createPinCodeModalCounter { value key }
      isPinCodeRequestedOnLogin { value key }
      isVideoVerificationOnboardingShown { value key }
      isAchievementsMainOnboardingShown { value key }
      isReferralProgramOnboardingShown { value key }
      isFortuneWheelWindowShown { value key }
      isReferralProgramNotificationClicked { value key }
      isResponsibleGamblingOnboardingShown { value key }
      isOddsTypeAmerican { value key }
      isOddsTypeClassic { value key }
      isEkycPopupOnFirstLoginShown { value key }
      isPrivateProfile { value key }
      isHiddenNickname { value key }
      isLoyaltyProgramShown { value key }
      isVaultShown { value key }
      isPathToVipOnboardingShown { value key }
      isBetBuilderOnboardingShown { value key }
      isReferralToBonusesClicked { value key }
      isPostRegistrationPromoModalShown { value key }
      isStartGameModalShown { value key }
      isPrevipParticipated { value key }
      isSingleBetSlipTutorialViewed { value key }
      isJubileeOnboardingShown { value key }
    }
    isAsoTermsConfirmationNeeded passwordNotSet customerBetType customerOddsType shortComments
    isCustomerVerificationAsDefaultAvailable isWithdrawalBlockedByVerif
    responsibleGamingLimits { type isSet }
    analyticsTag postponeActionType postponeActionTimeMs isEarlyPayoutAvailable isPrevip
  `,
  fragments: [customerDataPhoneFields, avatarFields],
}
