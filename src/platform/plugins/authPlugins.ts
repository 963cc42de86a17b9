export interface BiometricPromptTexts {
  title: string
  subtitle: string
  cancelButtonTitle: string
}

export interface BiometricsPlugin {
  /** Whether the phone has strong biometrics, with a finger or a face enrolled. */
  isAvailable(): Promise<boolean>
  /** Shows the system's prompt. Rejects when the check fails or is cancelled. */
  prompt(texts: BiometricPromptTexts): Promise<void>
}

export interface SmsRetrieverResult {
  /** "SMS_RETRIEVER_DONE" when a message has arrived. */
  code: string
  sms?: string
}

export interface SmsRetrieverPlugin {
  isSupported(): boolean | Promise<boolean>
  startWatch(onResult: (result: SmsRetrieverResult) => void, onError: (error: unknown) => void): void
  /** The hash that a message must end with to reach the app. */
  getHashString(onHash: (hash: string) => void, onError: (error: unknown) => void): void
}

export interface ShieldSession {
  session_id: string
  helmetId: string
}

/** The device-intelligence service of fraud prevention. */
export interface DeviceShieldPlugin {
  getSession(settings: { apiUrl?: string; siteId?: string }): Promise<ShieldSession>
}
