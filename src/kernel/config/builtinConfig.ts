import { Theme } from '@/kernel/enums/Theme'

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
