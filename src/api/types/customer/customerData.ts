/*
 * Types the customer's record as the server answers it, the bonus profile beside it, and the
 * inputs that change settings, consents and the password. CustomerData merges five topic
 * interfaces and passes them through Sparse, so a reader must expect undefined or null for each
 * field. Sparse works one level deep: what lies inside a nested object keeps its own declared
 * strictness. The result types then wrap these records, and there the record itself may be null,
 * which has to be checked first.
 */
import type { CustomerRegistrationType } from '@/api/enums/auth'
import type { PriceChangePolicy } from '@/api/enums/bets'
import type { CustomerConfig, PostponeActionType, ResponsibleGamingLimitType } from '@/api/enums/customer'
import type { CustomerHistoryFilterType } from '@/api/enums/history'
import type { AffiliatePartnerStatus } from '@/api/enums/referral'
import type {
  CustomerVerificationStatus,
  CustomerVerificationType,
  ProfileVerificationStrategy,
  VideoVerificationStatus,
} from '@/api/enums/verification'
import type { CustomerBetType } from '@/vocabulary/customerBetType'
import type { Acknowledgement, AvatarFields, Sparse } from '@/api/types/common'

/**
 * Covers what CustomerConfigInput may send. Entries that are read back use the narrower type
 * parameter of CustomerConfigEntry instead.
 */
export type CustomerConfigValue = boolean | number | string

export interface CustomerConfigEntry<Value = boolean> {
  key: CustomerConfig
  value: Value
}

/**
 * Each name becomes a property of CustomerConfigEntries through Record, so a boolean setting added
 * here needs no other change to be readable there.
 */
export type CustomerConfigFlagName =
  | 'hideCommissionHint'
  | 'isHideOnBoardingPage'
  | 'isHideEgsLoyaltyOnboardingPage'
  | 'isHiddenBalance'
  | 'isNicknamePromptHidden'
  | 'isHideOnBoardingOnZeraDuroPage'
  | 'isBonusChooserShownBeforeDeposits'
  | 'hideNoSelectedBonusModal'
  | 'isHideLimitModalOnGamePage'
  | 'isPinCodeRequestedOnLogin'
  | 'isVideoVerificationOnboardingShown'
  | 'isAchievementsMainOnboardingShown'
  | 'isReferralProgramOnboardingShown'
  | 'isFortuneWheelWindowShown'
  | 'isReferralProgramNotificationClicked'
  | 'isResponsibleGamblingOnboardingShown'
  | 'isOddsTypeAmerican'
  | 'isOddsTypeClassic'
  | 'isEkycPopupOnFirstLoginShown'
  | 'isPrivateProfile'
  | 'isHiddenNickname'
  | 'isLoyaltyProgramShown'
  | 'isVaultShown'
  | 'isPathToVipOnboardingShown'
  | 'isBetBuilderOnboardingShown'
  | 'isReferralToBonusesClicked'
  | 'isPostRegistrationPromoModalShown'
  | 'isStartGameModalShown'
  | 'isPrevipParticipated'
  | 'isSingleBetSlipTutorialViewed'
  | 'isJubileeOnboardingShown'

/**
 * The counter is joined separately because its value is a number, not a boolean. An entry may be
 * absent, which differs from being off: `entries.isHiddenBalance?.value` is undefined without an
 * entry and false for one that holds false.
 */
export type CustomerConfigEntries = Sparse<
  Record<CustomerConfigFlagName, CustomerConfigEntry> & { createPinCodeModalCounter: CustomerConfigEntry<number> }
>

/**
 * Once this object is present, all five fields are too, because the Sparse around CustomerData
 * does not reach inside it.
 */
export interface FastBets {
  enabled: boolean
  values: number[]
  maxValue: number
  minValue: number
  showMax: boolean
}

/** A period that the history can be narrowed to: `dateRange` times `dateType`. */
export interface HistoryFilterOption {
  order: number
  dateType: CustomerHistoryFilterType
  dateRange: number
  /**
   * Can be null or absent, unlike `title`, so code that shows it needs `title` to fall back on.
   */
  vizTitle?: string | null
  isDefault: boolean
  title: string
}

export interface ResponsibleGamingLimit {
  type: ResponsibleGamingLimitType
  isSet: boolean
}

export interface PriceChangePolicies {
  priceChangePolicy: PriceChangePolicy
  totalHandicapPriceChangePolicy: PriceChangePolicy
}

/**
 * The fields look required, but callers meet this interface only through CustomerData, where each
 * becomes optional and nullable. The same holds for the unexported interfaces below.
 */
interface CustomerIdentity {
  /** May be "N/A", and may have digits masked. */
  phone: string
  phoneCountryIsoCode: string
  publicId: string
  /** The account number. */
  customerLogin: string
  language: string
  email: string
  /**
   * A number here, but text in the `subscribe` field of UpdateCustomerDataInput, so 1 has to be
   * sent back as "1".
   */
  emailSubscription: number
  fullName: string
  firstName: string
  nickname: string
  userLanguageTag: string
  country: string
  countryName: string
  exAllowedCountry: boolean
  forbiddenCountry: boolean
  city: string
  address: string
  isCountryConfirmed: boolean
}

interface CustomerAccount {
  lastDepositedSystemId: string
  isCCUseAllowed: boolean
  registrationType: CustomerRegistrationType
  isRegistrationFinish: boolean
  unreadMessagesCount: number
  balance: number
  currency: string
  avatar: AvatarFields
  currencyFormatted: { key: string; value: string }
  hasFavGames: boolean
  isSimpleRegistrant: boolean
  additionalRegistrationNeeded: boolean
  newlyRegistered: boolean
  passwordNotSet: boolean
  isSelfExcluded: boolean
  selfExclusionUntil: number
  selfExclusionMessage: string
  responsibleGamingLimits: ResponsibleGamingLimit[]
  /**
   * `ident?.canGamble` is undefined when the object is missing, so testing it for falsiness treats
   * an unknown answer like a refusal; compare with false to tell them apart.
   */
  ident: { canGamble: boolean }
  postponeActionType: PostponeActionType
  postponeActionTimeMs: number
  isVip: boolean
  vipStatus: number
  isPrevip: boolean
  affiliatePartnerStatus: AffiliatePartnerStatus
  personalAppDomain: string
  /**
   * Has a Sparse of its own, so its fields need null checks even after the object is found.
   */
  personalDomainData: Sparse<{ name: string; type: string; priority: number; isShowPopup: boolean }>
  customerConfig: CustomerConfigEntries
}

interface CustomerBetting extends PriceChangePolicies {
  useStandardBet: boolean
  standardBetAmount: number
  sameStakeForSingleByDefault: boolean
  showSlipOnFirstAdded: boolean
  fastBets: FastBets
  customerBetType: CustomerBetType
  customerOddsType: string
  isEarlyPayoutAvailable: boolean
  historyFilterOptions: HistoryFilterOption[]
  /**
   * A list and not a map: a setting is found by searching for its `settingName`, and may not be
   * there. Values are text, so "false" is truthy until it is parsed.
   */
  customSettings: { settingName: string; settingValue: string }[]
}

interface CustomerSecurity {
  verificationNeeded: boolean
  verificationActive: boolean
  showVerification: boolean
  verificationType: CustomerVerificationType
  verificationStatus: CustomerVerificationStatus
  verificationLevel: string
  additionalVerificationNeeded: boolean
  isEkycRequestable: boolean
  isEmailConfirmed: boolean
  isPhoneConfirmed: boolean
  videoVerificationStatus: VideoVerificationStatus
  videoVerificationStatusExpiration: number
  isVideoVerificationOnboardingShown: boolean
  latestRequestedVerificationType: CustomerVerificationType
  isCustomerVerificationAsDefaultAvailable: boolean
  isWithdrawalBlockedByVerif: boolean
  isAsoTermsConfirmationNeeded: boolean
  g2svFeatureStatus: boolean
  g2svCustomerStatus: boolean
  /**
   * This field, the two after it and `isVideoVerificationOnboardingShown` also exist as entries of
   * `customerConfig`, where the value sits one level deeper, under `value`.
   */
  createPinCodeModalCounter: number
  isPinCodeRequestedOnLogin: boolean
  isHiddenBalance: boolean
}

interface CustomerMarketing {
  fastTrackToken: string
  isAppsFlyerEnabled: boolean
  isAppsFlyerDepositQualified: boolean
  /**
   * `pS` and `tPMT` may arrive as a number or as text, and 5 === "5" is false, so bring them to
   * one type before comparing.
   */
  dataLayer: Sparse<{ pS: number | string; tPMT: number | string; rN: string; pA: string }>
  analyticsTag: string
  shortComments: string[]
}

/**
 * Field names must stay distinct across the five parts. A name declared as string in one and
 * number in another would intersect to never, and no value could fill it.
 */
export type CustomerData = Sparse<
  CustomerIdentity & CustomerAccount & CustomerBetting & CustomerSecurity & CustomerMarketing
>

export interface UserDataResult {
  customerData: CustomerData | null
}

/**
 * Pick keeps the optional and null modifiers of CustomerData, so both fields may still be missing
 * here.
 */
export interface UserDataPhoneResult {
  customerData: Pick<CustomerData, 'phone' | 'phoneCountryIsoCode'> | null
}

export type ProfileData = Sparse<{
  isBonusEnabled: boolean
  isEncashEnabled: boolean
  isBonusAvailable: boolean
  minBonusAmount: number
  bonusAmount: number
  unreadOperatorMessagesCount: number
  /** The sum of the stakes of unsettled bets. */
  waitingBetsAmount: number
  requestedWithdrawal: number
  bonusTermsAccepted: boolean
  bonusProgramStatus: string
  bonusProgramStatusClass: string
  isZeraDuroEnabled: boolean
  isZeraDuroOpen: boolean
  zeraDuroURL: string
  isHideAccNumIfCannotGamble: boolean
  egsWinnings: number
  /**
   * One letter away from `requestedWithdrawal`, which is a plain number; this one is an object
   * whose fields may each be unset.
   */
  requestedWithdrawals: Sparse<{
    requestedAmount: number
    requestedCount: number
    singlePaymentId: number
    firstWithdrawal: boolean
    isAnyWithdrawalExecuted: boolean
  }>
}>

export interface UserProfileBonusResult extends Acknowledgement {
  profileData: ProfileData | null
}

export interface CustomerPhone {
  prefix: string
  suffix: string
}

/**
 * A field that does not change is left out. The named fields do not accept null, so a null read
 * from CustomerData must be dropped before it is passed on.
 */
export interface UpdateCustomerDataInput {
  address?: string
  city?: string
  phone?: CustomerPhone
  /** The e-mail subscription's number, as text. */
  subscribe?: string
  nickname?: string
  isAcceptEmail?: boolean
  /** The fields of a form that the server described. */
  formData?: unknown
}

export interface CustomerConfigInput {
  config: CustomerConfig
  /**
   * The value is wrapped once more, as in `{ config, value: { value: true } }`. Nothing in the
   * type ties the kind of value to the chosen `config`.
   */
  value: { value: CustomerConfigValue }
}

/**
 * An omitted channel is not the same as false: the first says nothing about consent, the second
 * denies it.
 */
export interface NotificationConsents {
  pushNotification?: boolean
  email?: boolean
  sms?: boolean
  telephone?: boolean
  siteNotification?: boolean
}

export interface NotificationConsentsInput extends NotificationConsents {
  ts?: number
}

export interface ChangePasswordInput {
  oldPassword: string
  newPassword: string
}

export interface MarkDeviceUntrustedInput {
  /** From the link in the e-mail about the unknown device. */
  hash: string
  /** Empty to keep the current one. */
  password: string
}

export interface VerifyEmailResult extends Acknowledgement {
  status?: string | null
  strategy?: ProfileVerificationStrategy | null
  sumsubToken?: { token: string; purseMask?: string | null } | null
}
