import { getEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { isObject } from '@/kernel/guards/guards'
import { Theme } from '@/kernel/enums/Theme'
import { findHostSettings } from '@/platform/hostGlobals'

/** Settings that a page which embeds the application may override. In the phone app the defaults hold. */
export interface BuiltinConfig {
  isPwaEnabled: boolean
  /** The visitor is on the developers' network. */
  isNT: boolean
  isQueryHashingEnabled: boolean
  theme: { default: Theme }
  adPaths: Record<string, unknown>
  clientApiSettings: Record<string, unknown>
  isOpenedInAppWebView: boolean
  doLogStartAppError: boolean
  /** The path of a file with the first screens' texts, on the API origin. */
  i18nUrl?: string
  /** The server's time when it wrote the page. */
  time?: number
  /** The device's time when it parsed the page. */
  docParseTime?: number
  /** Banners that the host rendered ahead. */
  lcpBannerPayload?: unknown
}

export function getDefaultBuiltinConfig(): BuiltinConfig {
  return {
    isPwaEnabled: false,
    isNT: false,
    isQueryHashingEnabled: false,
    theme: { default: Theme.DARK },
    adPaths: {},
    clientApiSettings: {},
    isOpenedInAppWebView: false,
    doLogStartAppError: false,
  }
}

function parseHostValue(value: unknown): unknown {
  if (typeof value !== 'string') return value
  // A placeholder that the host's template engine left unfilled.
  if (value.startsWith('{{') && value.endsWith('}}')) return undefined
  try {
    return JSON.parse(value)
  } catch {
    return value
  }
}

function readEntries(source: unknown, parse = (value: unknown) => value): Record<string, unknown> {
  if (!isObject(source)) return {}
  const entries = Object.entries(source).map(([name, value]) => [name, parse(value)] as const)
  return Object.fromEntries(entries.filter(([, value]) => value != null && value !== ''))
}

/** The defaults with the host's values over them. */
export function readBuiltinConfig(): BuiltinConfig {
  const defaults = getDefaultBuiltinConfig()
  const { texts, values } = findHostSettings()
  if (!isObject(texts) && !isObject(values)) return defaults

  const host = { ...readEntries(texts, parseHostValue), ...readEntries(values) }
  return {
    ...defaults,
    ...host,
    ...(host.time !== undefined && { time: Number(host.time) }),
    isNT: Boolean(host.isNT || getEnvironmentRecord().IS_FEATURE_BUILD),
    theme: { ...defaults.theme, ...readEntries(host.theme, parseHostValue) },
    clientApiSettings: readEntries(host.clientApiSettings, parseHostValue),
  }
}
