export interface AddLoginDeviceInput {
  /** The phone's unique id. */
  fingerprint: string
  fpjsVisitorId?: string
  helmetDeviceId?: string
  helmetId?: string
}

export interface EnableFingerprintLoginInput {
  deviceUUID: string
  /** Drawn by the phone, which brings it to every biometric login. */
  deviceSecret: string
}
