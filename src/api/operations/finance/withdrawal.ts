import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { egsGameFields } from '@/api/fragments/games'
import type {
  CompanyFeeInput,
  CompanyFeeResult,
  PaymentSystemInput,
  SubmitPaymentInput,
  SubmitWithdrawalResult,
  WithdrawalSystemInfo,
  WithdrawalSystemsResult,
} from '@/api/types/finance/payments'

/** The withdrawal methods, by category. */
export const getWithdrawalSystemsList = defineQuery<NoInput, WithdrawalSystemsResult>({
  name: 'getWithdrawalSystemsList',
  path: 'finance.withdrawal.getWithdrawalSystemsList',
  input: 'GetWithdrawalSystemsRequest',
  select: `
    paymentCategories {
      name isFolded
      paymentSystems {
        id name logoName logoSrc logoSrcThemed
        paymentSystemBadge { isActiveAndValid }
        minAmount { amount currency }
        maxAmount { amount currency }
        depositCur disabled commission isDelaysPossible companyFeePercent companyFeeHoursLimit enrollmentTime
        methodDisabledMessage slipEnabled
        slipFilters { type betMode }
      }
      title description
      image { src x1 x2 x3 x1webp x2webp x3webp }
    }
    hideCommissionHint errorCode message companyFeePercent companyFeeHoursLimit availableForWithdraw
  `,
})

/** The limits, fees and form of one withdrawal method. */
export const getWithdrawalsSystemInfo = defineQuery<PaymentSystemInput, WithdrawalSystemInfo>({
  name: 'getWithdrawalsSystemInfo',
  path: 'finance.withdrawal.getWithdrawalSystemInfo',
  input: 'GetWithdrawalSystemInfoRequest!',
  select: `
    additionalRegistrationNeeded isWithdrawalApplicationRequired isWithdrawalRequiredEmailVerification
    availableForWithdraw taxType taxPercent
    paymentSystemData {
      companyFeePercent
      minAmountCommission { currency amount commission amountWithoutCommission }
      companyFeeHoursLimit defaultInputValue showAdditionalInfo
      cashierVideos { url title }
      allowedIncrements { currency amount }
      allowInputSuggestedAmountsOnly
      suggestedAmounts { currency amounts }
      suggestedAmountsCommission { currency commissions { amount amountCommission } }
      formStep paymentType id logoName logoSrc logoSrcThemed pmtmethod
      minAmount { amount currency }
      maxAmount { amount currency }
      instructions enrollmentTime paymentSystemId name description isTerminal formValidationSchema schemaId
      bankcards { pan type token phone }
      uiFormSchema {
        order
        fields {
          isFrontOnly id widget hidden title defaultValue disabled hintMessage encrypted
          options { key value }
          type
          labels { key value }
        }
      }
      isMobileCommerce isCrypto
      cryptoRateEstimate { fromCurrency toCrypto rate displayUnit }
      isDeepLinkAllowed
      alert { title description }
    }
    hideCommissionHint errorCode message
  `,
})

/** The company's fee on a withdrawal, and what is left to pay out. */
export const getCompanyFee = defineQuery<CompanyFeeInput, CompanyFeeResult>({
  name: 'getCompanyFee',
  path: 'finance.getCompanyFee',
  input: 'CompanyFeeRequest!',
  select: 'companyFee anchorIgnore payableAmount companyFeeHoursLimit result',
})

/** Submits one step of a withdrawal form. */
export const doSubmitWithdrawal = defineMutation<SubmitPaymentInput, SubmitWithdrawalResult>({
  name: 'doSubmitWithdrawal',
  path: 'finance.withdrawal.submit',
  input: 'SubmitPaymentRequest!',
  select: `
    formStep result msg confirmationForm schemaId redirectUrl
    uiFormSchema {
      order
      fields {
        isFrontOnly id widget hidden title defaultValue disabled hintMessage encrypted
        options { key value }
        type
        labels { key value }
      }
    }
    tovuOpenIn formValidationSchema balance balanceTimestamp
    cancel { formParams { key value } schemaId }
    limitedTopHitRateEgsGames { expiresAt games { ...EgsGameFields } }
    redirectCharset redirectFormParams redirectMethod nettoAmount bruttoAmount taxAmount htmlContent paymentId
    htmlContentProperties { value key }
  `,
  fragments: [egsGameFields],
  sendOnce: true,
})
