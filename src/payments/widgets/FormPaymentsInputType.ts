/** What a read-only field of a payment form shows. */
export enum FormPaymentsInputType {
  WALLET = 'wallet',
  PHONE = 'phone',
  WEBMONEY = 'webmoney',
}
