type OnError = (error: unknown) => void

export interface AppsFlyerOptions {
  devKey: string
  isDebug: boolean
  onInstallConversionDataListener: boolean
}

/** The install-attribution SDK. */
export interface AppsFlyerPlugin {
  /** Answers with a JSON text whose `data` holds the conversion fields. */
  initSdk(options: AppsFlyerOptions, onSuccess: (answer: string) => void, onError: OnError): void
  logEvent(name: string, values: object, onSuccess: (result: unknown) => void, onError: OnError): void
  getAppsFlyerUID(onSuccess: (id: string) => void, onError?: OnError): void
  updateServerUninstallToken(pushToken: string): void
}

export interface AdvertisingIdPlugin {
  get(): Promise<Record<string, unknown>>
}

export interface CrashReportingPlugin {
  /** Crashes the shell on purpose. */
  nativeCrash(): void
}
