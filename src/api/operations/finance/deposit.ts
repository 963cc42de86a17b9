import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { Acknowledgement } from '@/api/types/common'
import type {
  CardDeleteInput,
  CryptoNetworkInfo,
  CryptoNetworkInput,
  DepositSystemInfo,
  DepositSystemsInput,
  DepositSystemsResult,
  PaymentSystemInput,
  SubmitDepositResult,
  SubmitPaymentInput,
} from '@/api/types/finance/payments'

/** The deposit methods, by category. */
export const getDepositSystemsList = defineQuery<DepositSystemsInput | undefined, DepositSystemsResult>({
  name: 'getDepositSystemsList',
  path: 'finance.deposit.getDepositSystemsList',
  input: 'GetDepositSystemsRequest',
  select: `
    isDepositRequiredEmailVerification isFirstDeposit
    paymentCategories {
      name isFolded
      paymentSystems {
        id name shortName logoName logoSrc logoSrcThemed
        paymentSystemBadge { isActiveAndValid }
        minAmount { amount currency }
        maxAmount { amount currency }
        depositCur disabled commission isDelaysPossible enrollmentTime badgeType methodDisabledMessage slipEnabled
        slipFilters { type betMode }
      }
      title description
      image { src x1 x2 x3 x1webp x2webp x3webp }
    }
    errorCode message availableForWithdraw
  `,
})

/** The limits, form and bonuses of one deposit method. */
export const getDepositsSystemInfo = defineQuery<PaymentSystemInput, DepositSystemInfo>({
  name: 'getDepositsSystemInfo',
  path: 'finance.deposit.getDepositSystemInfo',
  input: 'GetDepositSystemInfoRequest!',
  select: `
    hideNoSelectedBonusModal additionalRegistrationNeeded isDepositRequiredEmailVerification isFirstDeposit taxType
    taxPercent
    paymentSystemData {
      buttonName defaultInputValue showAdditionalInfo
      cashierVideos { url title }
      allowedIncrements { currency amount }
      allowInputSuggestedAmountsOnly
      suggestedAmounts { currency amounts }
      suggestedAmountsCommission { currency commissions { amount amountCommission } }
      formStep paymentType id logoName logoSrc logoSrcThemed pmtmethod
      minAmount { amount currency }
      maxAmount { amount currency }
      instructions enrollmentTime paymentSystemId name description isTerminal depositCur isDepositReadOnly
      formValidationSchema schemaId openIn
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
      isMobileCommerce allowNewCard
      bonuses {
        bonusCode campaignId campaignName campaignType depositAmountPercent description imgUrl actionUrl categoryId
        campaignTerms
        maxDepositAmount { amount currency }
        minDepositAmount { amount currency }
        maxBonusAmount terms
        image { ...TovuImageFields }
        topPriority
      }
      forcedCustomerVerificationRequired isCrypto
      cryptoRateEstimate { fromCurrency toCrypto rate displayUnit }
      isDeepLinkAllowed isP2p
      alert { title description }
    }
  `,
  fragments: [tovuImageFields],
})

/** The networks of a crypto deposit, and the address to pay to. */
export const getCryptoNetworkInfo = defineQuery<CryptoNetworkInput, CryptoNetworkInfo>({
  name: 'getCryptoNetworkInfo',
  path: 'finance.deposit.getCryptoNetworkInfo',
  input: 'CryptoNetworkInfoRequest!',
  select: `
    networks { key value }
    current { id qrCodeImgSrc address currency currencyRate cryptoName network cryptoMinAmount cryptoMaxAmount }
  `,
})

/** Submits one step of a deposit form. */
export const doSubmitDeposit = defineMutation<SubmitPaymentInput, SubmitDepositResult>({
  name: 'doSubmitDeposit',
  path: 'finance.deposit.submit',
  input: 'SubmitPaymentRequest!',
  select: `
    formStep result msg confirmationForm schemaId redirectUrl
    uiFormSchema {
      order
      fields {
        isFrontOnly id widget hidden title defaultValue disabled hintMessage encrypted
        options { key value valueList { ... on PaymentSystemOptions { label name value isCopyEnabled } } }
        type
        labels { key value }
      }
    }
    tovuOpenIn formValidationSchema
    cancel { formParams { key value } schemaId }
    redirectCharset redirectMethod redirectFormParams nettoAmount bruttoAmount taxAmount htmlContent cardOrderId
    htmlContentProperties { value key }
  `,
  sendOnce: true,
})

/** Deletes a saved bank card. */
export const doTsupisCardDelete = defineMutation<CardDeleteInput, Acknowledgement>({
  name: 'doTsupisCardDelete',
  path: 'finance.tsupisCardDelete',
  input: 'TsupisCardDeleteRequest!',
  select: 'result',
  sendOnce: false,
})
