/**
 * String ids for the tabs of two coupon views.
 */
export enum CouponsTabId {
  ALL = 'all',
  ACTIVE = 'active',
  EXPIRED = 'expired',
}

export enum CouponsVaultTabId {
  REGULAR = 'regular',
  SUPER = 'super',
  HISTORY = 'history',
}
