/*
 * Translates between the sparse settings stored for a customer and the full, named list that goes
 * out in the customer record. `describeConfig` walks `ENTRIES` and fills each gap with its
 * default, while `saveConfigValue` writes a single setting back into the same store. The
 * `satisfies` clause makes the compiler reject the table if an entry of `CustomerConfigEntries` is
 * missing from it.
 */
import { mapValues } from 'lodash-es'
import { CustomerConfig } from '@/api/enums/customer'
import type { CustomerConfigEntries, CustomerConfigValue as ConfigValue } from '@/api/types/customer/customerData'

/**
 * Stored under the enum's keys, not under the entry names of the record. A missing key means that
 * the customer never set it.
 */
export type CustomerConfigValues = Partial<Record<CustomerConfig, ConfigValue>>

/** Each entry of the customer record's `customerConfig`: its key, and a default that puts no onboarding in the way. */
const ENTRIES: Record<string, [CustomerConfig, ConfigValue]> = {
  hideCommissionHint: [CustomerConfig.HIDE_COMMISSION_HINT, false],
  isHideOnBoardingPage: [CustomerConfig.HIDE_ON_BOARDING_PAGE, true],
  isHideEgsLoyaltyOnboardingPage: [CustomerConfig.HIDE_EGS_LOYALTY_ON_BOARDING_PAGE, true],
  isHiddenBalance: [CustomerConfig.HIDE_BALANCE, false],
  isNicknamePromptHidden: [CustomerConfig.HIDE_NICKNAME_PROMPT, true],
  isHideOnBoardingOnZeraDuroPage: [CustomerConfig.HIDE_ON_BOARDING_ON_ORVO_SHOP_PAGE, true],
  isBonusChooserShownBeforeDeposits: [CustomerConfig.BONUS_CHOOSER_SHOWN_BEFORE_DEPOSITS, true],
  hideNoSelectedBonusModal: [CustomerConfig.HIDE_NO_SELECTED_BONUS_MODAL, false],
  isHideLimitModalOnGamePage: [CustomerConfig.HIDE_LIMIT_MODAL_ON_GAME_PAGE, false],
  createPinCodeModalCounter: [CustomerConfig.CREATE_PIN_CODE_MODAL_COUNTER, 0],
  isPinCodeRequestedOnLogin: [CustomerConfig.IS_PIN_CODE_REQUESTED_ON_LOGIN, false],
  isVideoVerificationOnboardingShown: [CustomerConfig.IS_VIDEO_VERIFICATION_ONBOARDING_SHOWN, true],
  isAchievementsMainOnboardingShown: [CustomerConfig.IS_ACHIEVEMENTS_MAIN_ONBOARDING_SHOWN, true],
  isReferralProgramOnboardingShown: [CustomerConfig.IS_REFERRAL_PROGRAM_ONBOARDING_SHOWN, true],
  isFortuneWheelWindowShown: [CustomerConfig.IS_FORTUNE_WHEEL_WINDOW_SHOWN, true],
  isReferralProgramNotificationClicked: [CustomerConfig.IS_REFERRAL_PROGRAM_NOTIFICATION_CLICKED, true],
  isResponsibleGamblingOnboardingShown: [CustomerConfig.IS_RESPONSIBLE_GAMBLING_ONBOARDING_SHOWN, true],
  isOddsTypeAmerican: [CustomerConfig.IS_ODDS_TYPE_AMERICAN, false],
  isOddsTypeClassic: [CustomerConfig.IS_ODDS_TYPE_CLASSIC, true],
  isEkycPopupOnFirstLoginShown: [CustomerConfig.IS_EKYC_POPUP_ON_FIRST_LOGIN_SHOWN, true],
  isPrivateProfile: [CustomerConfig.IS_PRIVATE_PROFILE, false],
  isHiddenNickname: [CustomerConfig.IS_HIDDEN_NICKNAME, false],
  isLoyaltyProgramShown: [CustomerConfig.IS_LOYALTY_PROGRAM_SHOWN, true],
  isVaultShown: [CustomerConfig.IS_VAULT_SHOWN, true],
  isPathToVipOnboardingShown: [CustomerConfig.IS_PATH_TO_VIP_ONBOARDING_SHOWN, true],
  isBetBuilderOnboardingShown: [CustomerConfig.IS_BETBUILDER_ONBOARDING_SHOWN, true],
  isReferralToBonusesClicked: [CustomerConfig.IS_REFERRAL_TO_BONUSES_CLICKED, true],
  isPostRegistrationPromoModalShown: [CustomerConfig.IS_POST_REGISTRATION_PROMO_MODAL_SHOWN, true],
  isStartGameModalShown: [CustomerConfig.IS_START_GAME_MODAL_SHOWN, true],
  isPrevipParticipated: [CustomerConfig.IS_PREVIP_PARTICIPATED, false],
  isSingleBetSlipTutorialViewed: [CustomerConfig.IS_SINGLE_BET_SLIP_TUTORIAL_VIEWED, true],
  isJubileeOnboardingShown: [CustomerConfig.IS_JUBILEE_ONBOARDING_SHOWN, true],
} satisfies Record<keyof CustomerConfigEntries, [CustomerConfig, ConfigValue]>

export function describeConfig(values: CustomerConfigValues) {
  // `??` falls back only when nothing is stored, so a saved `false` or `0` survives. With `{}`,
  // `isVaultShown` gives `true` from the table; once `false` is saved for it, `false` comes out.
  return mapValues(ENTRIES, ([key, fallback]) => ({ key, value: values[key] ?? fallback }))
}

/**
 * Changes `values` in place, so it must be given the customer's own config and not a copy.
 */
export function saveConfigValue(values: CustomerConfigValues, key: CustomerConfig, value: ConfigValue): void {
  // An odds type is chosen by its name ("AMERICA"), and read back as a switch.
  values[key] = typeof value === 'string' ? true : value
  // The two odds types exclude each other.
  if (key === CustomerConfig.IS_ODDS_TYPE_AMERICAN) values[CustomerConfig.IS_ODDS_TYPE_CLASSIC] = !value
  // The negation works on the value as it was passed in. Saving `true` for the classic type sets
  // the American one to `false`, and saving `false` sets it to `true`, so one of the two stays on.
  // Choosing by name works alike: "AMERICA" stores `true` for the American type and `false` for
  // the classic one.
  if (key === CustomerConfig.IS_ODDS_TYPE_CLASSIC) values[CustomerConfig.IS_ODDS_TYPE_AMERICAN] = !value
}
