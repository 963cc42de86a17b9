/** Replaces the app's own package. */
export interface ApkUpdaterPlugin {
  /** Whether the phone's owner lets this app install packages. */
  canRequestPackageInstalls(): boolean | Promise<boolean>
  /** Opens the system setting for that right. Resolves when the owner has come back. */
  openInstallSetting(): Promise<void>
  /** `onProgress` gets 0 to 100. A failure for lack of space has "ENOSPC" in its message. */
  download(url: string, onProgress?: (percent: number) => void): Promise<void>
  /** Hands the downloaded package to the system's installer, which checks its signature. */
  install(): Promise<void>
}

export interface MarketCallbacks {
  success?(): void
  error?(error: unknown): void
}

export interface MarketPlugin {
  /** Opens an application's page in the store app. */
  open(appId: string, callbacks?: MarketCallbacks): void
}

export interface LiveUpdateSettings {
  appId?: string
  channel?: string
  /** In lower case. */
  updateMethod?: string
  maxVersions?: number
  minBackgroundDuration?: number
  host?: string
}

export interface LiveUpdateSyncOptions {
  debug?: boolean
}

/** Replaces the web bundle without a new package. The shell checks what it downloads. */
export interface LiveUpdatePlugin {
  /** The folder from which the running bundle is served. */
  getRuntimeServerBasePath(): Promise<string>
  /** The folder from which the next start will be served. */
  getStoredServerBasePath(): Promise<string>
  getAppDetails(): Promise<Record<string, unknown>>
  getConfiguration(): Promise<LiveUpdateSettings>
  configure(settings: LiveUpdateSettings): Promise<void>
  /** Nothing while the bundle of the package itself runs. */
  getCurrentVersion(): Promise<Record<string, unknown> | undefined>
  /** Nothing when no update is waiting. */
  checkForUpdate(): Promise<Record<string, unknown> | undefined>
  /** The files in which the waiting bundle differs from the running one. */
  getManifestsDiff(): Promise<unknown[]>
  sync(options: LiveUpdateSyncOptions): Promise<void>
}
