export type AppEnvironmentName = 'prod' | 'rc' | 'dev' | 'local'

export interface DeepLinksConfig {
  /** Paths that never open inside the app; a trailing "*" makes an entry a prefix. */
  exclude: string[]
  intents: {
    authIntent: string
    webIntent: string
    /** Comma-separated. */
    additionalWebIntents: string
    /** The app's own scheme and host. */
    pushIntent: string
  }
  /** Comma-separated schemes that a payment page may hand over to the system. */
  allowedSchemes: string
  allowAnyScheme: boolean
}

export interface BackupConfig {
  isEnabled: boolean
  /** The letters of the domain sources in use. */
  domainBackupSchemes: string
  /** Comma-separated storage locations. */
  storage?: string
}

/** Where this build's environment looks for backup domains. Every address is in the obscured form. */
export interface BackupEndpoints {
  metaUrls: string[]
  dnsResolverUrl: string
  depositDomains: Record<string, string>
}

/** The addresses of the outside analytics services. Where one is empty, nothing is loaded or sent. */
export interface AnalyticsEndpoints {
  counterScriptUrl: string
  tagManagerUrl: string
  /** Its "#" stands for the number of the host, as does that of `domainReportUrl`. */
  telemetryLogOrigin: string
  telemetryLogPath: string
  domainReportUrl: string
}

/** The VPN connections that a test package offers in its developer tools, each the base64 of a JSON text. Hold secrets. */
export interface TestVpnConfigs {
  shadowsocks: string
  sshTunnel: string
  v2rayVisionReality: string
  v2rayQuic: string
}

/** The part of the start-up record that packaging writes as plain data. docs/shell.md explains each field. */
export interface NativeAppSettings {
  env: AppEnvironmentName
  appId: string
  appBuildId: string
  appBuildCount: number
  appName: string
  appProduct: string
  appSkin: string
  appStore: string
  apiDefaultOrigin: string
  artifact: string
  wwwVersion: string
  apkName: string
  apkForceUpdateUrl: string
  externalConfigStorage: string
  companyEmail: string
  advancedHttpRequestsEnabled: boolean
  debugLogging: string
  apkUpdate: { isEnabled: boolean }
  appsFlyer: { developerKey: string }
  deepLinks: DeepLinksConfig
  backup?: BackupConfig
  wm: string
  qtag: string
  sentryProjectId: number
  sentryPublicKey: string
  sentryOrigin: string
  analytics: AnalyticsEndpoints
  backupEndpoints: BackupEndpoints
  /** An address outside the API that tells whether the device reaches the internet; empty when there is none. */
  onlineCheckUrl: string
  /** An outside page that only closes the window; a game that runs in a window of its own exits to it. */
  newWindowExitUrl: string
  /** The origin of the web-font service; empty keeps to the fonts at hand. */
  webFontsOrigin: string
  /** The reCAPTCHA v3 script, without a query. */
  recaptchaScriptUrl: string
  payments: {
    /** The domain below which that provider's pages tell how a deposit ended; empty matches none. */
    astropayDomain: string
    /** The terms that a voucher's form links to; empty when there are none. */
    flexepinTermsUrl: string
  }
  support: {
    /** The access token of the chat service. Never logged or shown. */
    liveChatToken: string
    /** The brand's id in the outside messenger. */
    messengerCompanyId: string
    /** The service behind the first generation of the outside widget. */
    widgetHost: string
  }
  /** Ends the key of a campaign wheel's round; the server knows the same. Never logged or shown. */
  wheelKeySuffix: string
  devtools: {
    /** A public page that shows the caller's address; empty when there is none. */
    ipCheckUrl: string
    /** Never logged or shown. */
    testVpn: TestVpnConfigs
  }
  doLogStartAppError?: boolean
}

export interface NativeAppConfig extends NativeAppSettings {
  /** The version of the app package, "0" when the shell reports none. */
  readonly apkVersion: string
  activeDomain(): Promise<unknown>
  allDomains(): Promise<unknown[]>
  appLocale(): string
  /** The API origin in use; written at start and by failover. */
  apiActiveOrigin?: string
}

declare global {
  var NativeApp: { config: NativeAppConfig } | undefined
}

/** The live record that `scripts/config` installed, if it ran. */
export function findNativeAppConfig(): NativeAppConfig | undefined {
  return globalThis.NativeApp?.config
}
