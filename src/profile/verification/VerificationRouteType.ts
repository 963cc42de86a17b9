/** The parameter `type` of the verification page. */
export enum VerificationRouteType {
  VIP = 'vip',
}
