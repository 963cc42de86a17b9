/**
 * Bars guests or logged-in customers from a subscription; without an access, both may subscribe.
 */
export enum SubscriptionAccess {
  ALL = 0,
  ANONYMOUS = 1,
  AUTHORIZED = 2,
}

export function isSubscriptionAllowed(isLoggedIn: boolean, access = SubscriptionAccess.ALL): boolean {
  return access !== (isLoggedIn ? SubscriptionAccess.ANONYMOUS : SubscriptionAccess.AUTHORIZED)
}
