import { resolveApi1Url, resolveApi2Url } from '@/api/http/apiUrls'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { generateRandomValue } from '@/kernel/values/random'
import type { DiagnosticsMeasures } from './diagnosticsMeasure'

function createDiagnosticsCryptoKey(length = 14): string {
  return generateRandomValue(length / 2)
}

/** The text that the customer hands to support, which cuts off the key and decodes the rest. */
export function createDiagnosticsReport(measures: DiagnosticsMeasures): string {
  const { appBuildId, appSkin, appStore, apkVersion, artifact } = getNativeAppConfig()
  const build = { appBuildId, appSkin, appStore, apkVersion, artifact }
  const data = JSON.stringify({ measures, ...build, api1: resolveApi1Url(), api2: resolveApi2Url() }, null, 2)
  return createDiagnosticsCryptoKey() + btoa(data)
}
