/** The shell has one window: a provider's page opens in the in-app browser, or in a frame. */
export function canOpenPaymentInNewWindow(): boolean {
  return false
}
