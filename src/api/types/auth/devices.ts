export interface AddLoginDeviceInput {
  /** The phone's unique id. */
  fingerprint: string
  fpjsVisitorId?: string
  helmetDeviceId?: string
  helmetId?: string
}
