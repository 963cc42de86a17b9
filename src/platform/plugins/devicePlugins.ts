/** Present only in a real shell, which also fires the document events "deviceready", "pause" and "resume". */
export interface LifecyclePlugin {
  readonly platformId: string
  readonly version: string
}

export interface DevicePlugin {
  /** The Android version, such as "13" or "6.0.1". */
  readonly version?: string
}

export interface AppVersionPlugin {
  /** The version of the installed app package. */
  readonly version?: string
}

export interface UniqueDeviceIdPlugin {
  get(): Promise<string>
}

export interface KeyStorePlugin {
  /** Rejects when nothing is stored under the key. */
  get(key: string): Promise<string>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
}
