/*
 * Describes the payments block of the site configuration with markers instead of values.
 * `siteConfigShape` takes it in under `payments`; `selectShape` turns the member names into the
 * query selection, and `Shaped` turns the markers into an optional, read-only type. The block
 * stays out of `settingBlocks`, so its fields are reached through `payments` and not under their
 * own names.
 */
import { flag, number, text } from '@/api/site-config/shape'

/**
 * Units differ between members: a popup delay of 30 is half a minute and needs multiplying by 1000
 * for `setTimeout`, while a reload timeout of 30000 is passed as it is.
 */
export const paymentsShape = {
  /** Milliseconds. */
  paymentsListsReloadTimeout: number,
  lowBalanceAmounts: [{ currency: text, value: number }],
  balanceButtonCurrencies: [text],
  /** Milliseconds. */
  depositMetricsRequestDelay: number,
  paymentsWithdrawalCancelPopupRoutes: [
    {
      routeName: text,
      vizSubject: text,
      vizMessage: text,
      vizButton: text,
      bonusFlow: flag,
      onlyZeroBalanceShow: flag,
      showAreYouSureModal: flag,
    },
  ],
  /** Seconds. */
  paymentsWithdrawalCancelPopupDelay: number,
  /** Seconds. */
  paymentsWithdrawalCancelPopupInterval: number,
  zeroBalanceLimit: number,
  cryptoBonusSelectionTtl: number,
  paymentsCompanyFeeMoreLink: text,
  isInteracEnabled: flag,
  isNoMethodMessageEnabled: flag,
  isExpirationValidationDisabled: flag,
  isCcTokensEnabled: flag,
  isPaymentsMinAmountSuggestionEnabled: flag,
  isPaymentsFastSumEnabled: flag,
  isPaymentsFastSumMaxEnabled: flag,
  isPaymentsWithdrawalCancelButtonInSuccessModalEnabled: flag,
  isPaymentsBonusSelectorV2Enabled: flag,
  isPaymentsBonusSelectorOnListEnabled: flag,
  isPaymentsBonusSelectorV2AlternativeLEnabled: flag,
  isPaymentsBonusSelectorV2WelcomeUnselected: flag,
  isRequireCityBeforePaymentEnabled: flag,
  isPaymentsCompanyFeeEnabled: flag,
  isDepositMethodsSliderEnabled: flag,
  isWithdrawalBalanceWidgetEnabled: flag,
  isCancelWithdrawalSnackbarEnabled: flag,
  isHistoryProcessingEnabled: flag,
  isPaymentsDepositsDetailsBonusSelectorEnabled: flag,
  isPaymentsDepositsPreBonusSelectionEnabled: flag,
  isPaymentsLastSuccessfulDepositSystemEnabled: flag,
  isPaymentsDepositFailsV2Enabled: flag,
}
