/** What the web counter is told under `supportDetails.callSupport`. */
export enum YMCallSupportActions {
  OPEN_CALL_SUPPORT = 'openCallSupportPage',
  ORDER_CALL = 'clickOrderCall',
}
