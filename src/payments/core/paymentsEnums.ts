import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'

/** Why the server refuses all withdrawals. */
export enum ErrorCodeWithdrawal {
  VERIFICATION_NEEDED = 'VERIFICATION_NEEDED',
  PAYOUT_BLOCKED = 'PAYOUT_BLOCKED',
  IDENT_NEEDED = 'IDENT_NEEDED',
}

/** Why the server refuses all deposits. */
export enum ErrorCodeDeposit {
  EKYC_NEEDED = 'EKYC_NEEDED',
}

/** `INITIAL` is a payment system's own form; an answer to it may bring any of the others. */
export enum PaymentsFormStep {
  SMS_CODE = 'SMS_CODE',
  INITIAL = 'INITIAL',
  NEW_CARD = 'NEW_CARD',
  CVC = 'CVC',
  SECOND = 'SECOND',
}

export enum PaymentsCardField {
  CARD_NUMBER = 'cardnumber',
  CARD_HOLDER = 'cardholder',
  CARD_EXPIRATION = 'expiration',
  CARD_CVC = 'cvc',
  CARD_CVV = 'cvv',
  CARD = 'card',
}

export enum PaymentsStatus {
  OK = 'OK',
  LOADING = 'LOADING',
  ERROR = 'ERROR',
  SUCCESS = 'SUCCESS',
}

export enum PaymentsDepositStatus {
  SUCCESS = 'success',
  PROCESS = 'process',
  FAIL = 'fail',
}

/** What the page of a failed deposit asks its opener to show. */
export enum PaymentsDepositFailAction {
  DEPOSITS = 'deposits',
  SUPPORT = 'support',
}

export enum InvalidPaymentsExceptionCode {
  PAYMENT_ERROR = 'PAYMENT_ERROR',
  PAYMENT_ERROR_WRONG_PAN = 'PAYMENT_ERROR_WRONG_PAN',
  PAYMENT_ERROR_DATE_EXPIRED = 'PAYMENT_ERROR_DATE_EXPIRED',
  PAYMENT_ERROR_WRONG_EXP_DATE = 'PAYMENT_ERROR_WRONG_EXP_DATE',
  PAYMENT_ERROR_WRONG_NAME = 'PAYMENT_ERROR_WRONG_NAME',
}

export enum InvalidCreditCardTokenizeCode {
  TOKENIZE_ERROR_INVALID_PAN = 'INVALID_PAN',
}

/** The other codes that the payment flows act on. */
export enum PaymentErrorCode {
  DISABLED_ERROR = 'DISABLED_ERROR',
  PAYMENT_METHOD_BONUS_UNAVAILABLE = 'PAYMENT_METHOD_BONUS_UNAVAILABLE',
  DEPOSIT_LIMIT_REACHED = 'DEPOSIT_LIMIT_REACHED',
  DEPOSIT_PROCESSING_ERROR = 'DEPOSIT_PROCESSING_ERROR',
}

export enum PaymentsModalType {
  DEPOSITS_OTHER_SUCCESS_MODAL = 'DEPOSITS_OTHER_SUCCESS_MODAL',
  WITHDRAWAL_CANCEL_SUCCESS_MODAL = 'WITHDRAWAL_CANCEL_SUCCESS_MODAL',
  WITHDRAWAL_CANCEL_MODAL = 'WITHDRAWAL_CANCEL_MODAL',
}

export enum PaymentFormFieldName {
  AMOUNT = 'amount',
  CURRENCY = 'currency',
  CUST_BCODES = 'cust_bcodes',
  DOACTION = 'doaction',
  PAYMENT_SYSTEM_ID = 'paymentSystemId',
  PMTMETHOD = 'pmtmethod',
  CARDHOLDER = PaymentsCardField.CARD_HOLDER,
  CARDNUMBER = PaymentsCardField.CARD_NUMBER,
  CARDNUMBER_WITHDRAWAL = PaymentsCardField.CARD,
  CARDNUMBER_SHOW = 'cardnumber_show',
  CVC = PaymentsCardField.CARD_CVC,
  EXPIRATION = PaymentsCardField.CARD_EXPIRATION,
  SAVE_CARD = 'saveCard',
  STEP = 'step',
  PHONE = 'phone',
}

/** Payment systems that have a page of their own kind. */
export enum PaymentSystemName {
  DEPTSUPISSTEREETTERMINAL = 'deptsupisstreetterminal',
}

/** Why a form is sent. The server is not told. */
export enum PaymentsSubmitAction {
  SUBMIT = 'SUBMIT',
  NEXT_STEP_SUBMIT = 'NEXT_STEP_SUBMIT',
  CANCEL = 'CANCEL',
}

/** Where a payment was started. The server is not told. */
export enum PaymentRequestSource {
  DIRECT_URL = 'DIRECT_URL',
  LAST_DEPOSITED_SYSTEM_ID = 'LAST_DEPOSITED_SYSTEM_ID',
  BET_SLIP = 'BET_SLIP',
}

/** The figures of the income tax. Each value names a field of the answer and its key in local storage. */
export enum PaymentsNDFLType {
  NETTO_AMOUNT = 'nettoAmount',
  BRUTTO_AMOUNT = 'bruttoAmount',
  TAX_AMOUNT = 'taxAmount',
}

export const isErrorWithdrawalCode = bindIsEnumValueType(ErrorCodeWithdrawal)
export const isErrorDepositCode = bindIsEnumValueType(ErrorCodeDeposit)
export const isPaymentsFormStep = bindIsEnumValueType(PaymentsFormStep)
