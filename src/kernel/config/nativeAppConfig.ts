import { findNativeAppConfig, type DeepLinksConfig, type NativeAppConfig } from '@/platform/nativeAppConfig'

/** The start-up record itself: a change made through it is seen by every reader. */
export function getNativeAppConfig(): NativeAppConfig {
  const config = findNativeAppConfig()
  if (!config) throw new Error('The start-up configuration (scripts/config) did not load')
  return config
}

/** The API origin in use; empty until the start sequence has chosen one. */
export function getNativeAppOrigin(): string {
  return getNativeAppConfig().apiActiveOrigin ?? ''
}

export function setNativeAppOrigin(origin: string): void {
  getNativeAppConfig().apiActiveOrigin = origin
}

export function getNativeAppDeepLinks(): DeepLinksConfig {
  return getNativeAppConfig().deepLinks
}

export function isDomainBackupEnabled(): boolean {
  return getNativeAppConfig().backup?.isEnabled === true
}

export function setDomainBackupEnabled(isEnabled: boolean): void {
  const config = getNativeAppConfig()
  config.backup ??= { isEnabled, domainBackupSchemes: 'd' }
  config.backup.isEnabled = isEnabled
}
