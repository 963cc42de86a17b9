import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getNativeAppHeaders } from '@/kernel/environment/environment'
import { isDebugEnabled } from '@/kernel/storage/debugSwitches'
import { BUILD_VALUES } from '@/vocabulary/buildValues'

/** Headers by name. Those without a value are not sent. */
export type HeaderRecord = Readonly<Record<string, string | null | undefined>>

export const languageHeaderName = 'X-APP-LANGUAGE'
export const themeHeaderName = 'X-APP-THEME'

/** The headers by which the server knows this build and this installation. */
export function getBaseHeaders(extra: HeaderRecord = {}): HeaderRecord {
  const { apkVersion, appBuildId, appStore, wwwVersion } = getNativeAppConfig()
  return {
    'X-APP-PLATFORM': BUILD_VALUES.platform,
    'X-APP-RENDERING': BUILD_VALUES.rendering,
    'X-APP-MODERNITY': BUILD_VALUES.modernity,
    'X-APP-ENV': BUILD_VALUES.env,
    'X-APP-SKIN': BUILD_VALUES.skin,
    'X-APP-LAYOUT': BUILD_VALUES.layout,
    'X-APP-OS': BUILD_VALUES.os,
    'X-APP-BROWSER': BUILD_VALUES.browser,
    'X-APP-VERSION': wwwVersion,
    ...extra,
    'X-APP-APK-VERSION': apkVersion,
    'X-APP-BUILD-ID': appBuildId,
    'X-APP-STORE': appStore,
    ...getNativeAppHeaders(),
    ...(isDebugEnabled() && { 'X-APP-DEBUG': '1' }),
  }
}

/** The headers as they travel: lower-case names, no empty values. For one name the last source wins, in any case. */
export function mergeHeaders(...sources: (HeaderRecord | undefined)[]): Record<string, string> {
  const merged: Record<string, string> = {}
  for (const [name, value] of sources.flatMap((source) => Object.entries(source ?? {}))) {
    if (name && value) merged[name.toLowerCase()] = value
    else delete merged[name.toLowerCase()]
  }
  return merged
}

/** Servers refuse a request with too much in its headers, and a link may bring a value of any length. */
const MAX_VALUE_LENGTH = 1000

/** A text of a link as a header's value; empty when it is too long for one. */
export function toHeaderValue(text = ''): string {
  const value = encodeURIComponent(text)
  return value.length > MAX_VALUE_LENGTH ? '' : value
}

/** Leaves out the cookies that are not plain ASCII: one of them would make every request fail before it is sent. */
export function toCookieHeader(cookies = ''): string {
  return cookies
    .split('; ')
    .filter((cookie) => /^[ -~]*$/.test(cookie))
    .join('; ')
}
