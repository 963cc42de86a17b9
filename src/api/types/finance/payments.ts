import type { OpenIn, PaymentType, WithdrawalCancelSource } from '@/api/enums/payments'
import type { DepositBonusOffer } from '@/api/types/bonuses/bonuses'
import type { EgsGame } from '@/api/types/casino/games'
import type { Sparse, TovuImageFields } from '@/api/types/common'
import type { FormParam, UiFormField, UiFormListOption, UiFormSchema } from '@/api/types/forms'

export interface PaymentAmount {
  amount: number
  currency: string
}

export interface PaymentProperty {
  key: string
  value?: string | null
}

/** What the lists and the details both say of a payment system. */
interface PaymentSystemFace {
  name: string
  logoName: string
  logoSrc: string
  /** May hold the placeholder "{theme}". */
  logoSrcThemed: string
  minAmount: PaymentAmount
  maxAmount: PaymentAmount
  /** How long the money takes, in words. */
  enrollmentTime: string
}

export interface ListedPaymentSystem
  extends
    Sparse<PaymentSystemFace>,
    Sparse<{
      paymentSystemBadge: { isActiveAndValid: boolean }
      depositCur: string
      disabled: boolean
      commission: string
      isDelaysPossible: boolean
      methodDisabledMessage: string
      slipEnabled: boolean
      slipFilters: Sparse<{ type: string; betMode: string }>[]
    }> {
  id: string
}

export interface DepositSystem extends ListedPaymentSystem, Sparse<{ shortName: string; badgeType: string }> {}

interface CompanyFeeTerms {
  companyFeePercent: number
  /** The fee applies to money that was paid in less than this many hours ago. */
  companyFeeHoursLimit: number
}

export interface WithdrawalSystem extends ListedPaymentSystem, Sparse<CompanyFeeTerms> {}

export type PaymentCategoryRecord<System> = Sparse<{
  name: string
  /** Its systems stand in the list as one entry. */
  isFolded: boolean
  title: string
  description: string
  image: TovuImageFields
  paymentSystems: System[]
}>

/** A refusal of the whole list comes as a code with a message, and may come together with the systems. */
export type PaymentSystemsList<System> = Sparse<{
  paymentCategories: PaymentCategoryRecord<System>[]
  errorCode: string
  message: string
  availableForWithdraw: number
}>

export interface DepositSystemsInput {
  /** The bonus campaign that the systems must take part in. */
  actionId?: string
}

export type DepositSystemsResult = PaymentSystemsList<DepositSystem> &
  Sparse<{ isDepositRequiredEmailVerification: boolean; isFirstDeposit: boolean }>

export type WithdrawalSystemsResult = PaymentSystemsList<WithdrawalSystem> &
  Sparse<CompanyFeeTerms & { hideCommissionHint: boolean }>

export interface PaymentSystemInput {
  paymentSystemId: string
}

/** `pan` is masked with "*". */
export type SavedCard = Sparse<{ pan: string; type: string; token: string; phone: string }>

export type CashierVideo = Sparse<{ url: string; title: string }>

export type CryptoRateEstimate = Sparse<{ fromCurrency: string; toCrypto: string; rate: number; displayUnit: number }>

/** The complaints about a payment come as one error, and not with the fields. */
export type PaymentForm<Field extends UiFormField = UiFormField> = UiFormSchema<Omit<Field, 'error'>>

export interface PaymentSystemData
  extends
    Sparse<PaymentSystemFace>,
    Sparse<{
      paymentSystemId: string
      paymentType: PaymentType
      pmtmethod: string
      /** HTML, like `instructions`. */
      description: string
      instructions: string
      alert: Sparse<{ title: string; description: string }>
      showAdditionalInfo: boolean
      cashierVideos: CashierVideo[]
      defaultInputValue: number
      allowedIncrements: PaymentAmount[]
      allowInputSuggestedAmountsOnly: boolean
      suggestedAmounts: { currency: string; amounts?: number[] | null }[]
      suggestedAmountsCommission: {
        currency: string
        commissions?: { amount: number; amountCommission: number }[] | null
      }[]
      formStep: string
      schemaId: string
      uiFormSchema: PaymentForm
      /** A JSON Schema, as text. */
      formValidationSchema: string
      bankcards: SavedCard[]
      isTerminal: boolean
      isMobileCommerce: boolean
      isCrypto: boolean
      cryptoRateEstimate: CryptoRateEstimate
      isDeepLinkAllowed: boolean
    }> {
  id: string
}

export interface DepositBonus extends DepositBonusOffer {
  /** The key of the article with the terms. */
  campaignTerms?: string | null
  maxBonusAmount?: number | null
}

export interface DepositSystemData
  extends
    PaymentSystemData,
    Sparse<{
      buttonName: string
      depositCur: string
      isDepositReadOnly: boolean
      openIn: OpenIn
      allowNewCard: boolean
      bonuses: DepositBonus[]
      forcedCustomerVerificationRequired: boolean
      isP2p: boolean
    }> {}

export interface WithdrawalSystemData extends PaymentSystemData, Sparse<CompanyFeeTerms> {
  minAmountCommission?: Sparse<PaymentAmount & { commission: number; amountWithoutCommission: number }> | null
}

export type PaymentSystemInfo<Data = PaymentSystemData> = Sparse<{
  paymentSystemData: Data
  additionalRegistrationNeeded: boolean
  taxType: string
  taxPercent: number
}>

export type DepositSystemInfo = PaymentSystemInfo<DepositSystemData> &
  Sparse<{ hideNoSelectedBonusModal: boolean; isDepositRequiredEmailVerification: boolean; isFirstDeposit: boolean }>

export type WithdrawalSystemInfo = PaymentSystemInfo<WithdrawalSystemData> &
  Sparse<{
    isWithdrawalApplicationRequired: boolean
    isWithdrawalRequiredEmailVerification: boolean
    availableForWithdraw: number
    hideCommissionHint: boolean
    errorCode: string
    message: string
  }>

export interface CryptoNetworkInput extends PaymentSystemInput {
  network: string | null
  bonusCode?: string
}

export type CryptoAddress = Sparse<{
  id: string
  /** The address of a picture, or the picture itself as a "data:" address. */
  qrCodeImgSrc: string
  address: string
  currency: string
  /** In words, ready to be shown. */
  currencyRate: string
  cryptoName: string
  network: string
  cryptoMinAmount: number
  cryptoMaxAmount: number
}>

export type CryptoNetworkInfo = Sparse<{ networks: { key: string; value: string }[]; current: CryptoAddress }>

export interface SubmitPaymentInput extends PaymentSystemInput {
  /** When the request was built, by the device's clock. Withdrawals only. */
  ts?: number
  schemaId: string
  formParams: FormParam[]
}

/** What comes next: another step of the form, a way to the provider, a page to show, or the end. */
export type SubmitPaymentResult<Form = PaymentForm> = Sparse<{
  /** "OK" or "SUCCESS" when the payment went through, "ERROR" when it was refused. */
  result: string
  msg: string
  confirmationForm: string
  formStep: string
  schemaId: string
  uiFormSchema: Form
  formValidationSchema: string
  redirectUrl: string
  redirectMethod: string
  redirectCharset: string
  /** With these, the provider's address is the target of a form. */
  redirectFormParams: Record<string, unknown>
  /** "same_window", "new_window" or "iframe". */
  tovuOpenIn: string
  htmlContent: string
  htmlContentProperties: PaymentProperty[]
  cancel: Sparse<{ formParams: FormParam[]; schemaId: string }>
  nettoAmount: number
  bruttoAmount: number
  taxAmount: number
}>

/** A further step of a deposit may list the account to pay to. */
export type DepositStepForm = PaymentForm<UiFormField<UiFormListOption>>

export type SubmitDepositResult = SubmitPaymentResult<DepositStepForm> & Sparse<{ cardOrderId: string }>

/** Casino games that are offered until `expiresAt`, a date and time as text. */
export type HitRateOffer = Sparse<{ expiresAt: string; games: EgsGame[] }>

export type SubmitWithdrawalResult = SubmitPaymentResult &
  Sparse<{ balance: number; balanceTimestamp: number; paymentId: number; limitedTopHitRateEgsGames: HitRateOffer }>

export interface CardDeleteInput {
  pan: string
  token: string
}

export interface CompanyFeeInput extends PaymentSystemInput {
  amount: number
}

export type CompanyFeeResult = Sparse<{
  result: string
  companyFee: number
  /** What reaches the customer. */
  payableAmount: number
  companyFeeHoursLimit: number
  anchorIgnore: boolean
}>

export type WithdrawalStats = Sparse<{
  requestedAmount: number
  requestedCount: number
  singlePaymentId: number
  /** When the oldest waiting withdrawal was requested. */
  minPaymentCreatedAt: number
}>

export interface CancelWithdrawalsInput {
  cancelSource: WithdrawalCancelSource
  routeName?: string
}

export interface CancelWithdrawalsResult {
  totalCount: number
  totalAmount: number
}
