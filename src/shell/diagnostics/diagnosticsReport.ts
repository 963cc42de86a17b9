import { resolveApi1Url, resolveApi2Url } from '@/api/http/apiUrls'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getRandomValues } from '@/kernel/values/random'
import type { DiagnosticsMeasures } from './diagnosticsMeasure'

export function createDiagnosticsCryptoKey(length = 14): string {
  const bytes = getRandomValues(new Uint8Array(length / 2))
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
}

/** The text that the customer hands to support, which cuts off the key and decodes the rest. */
export function createDiagnosticsReport(key: string, measures: DiagnosticsMeasures): string {
  const { appBuildId, appSkin, appStore, apkVersion, artifact } = getNativeAppConfig()
  const build = { appBuildId, appSkin, appStore, apkVersion, artifact }
  return key + btoa(JSON.stringify({ measures, ...build, api1: resolveApi1Url(), api2: resolveApi2Url() }, null, 2))
}
