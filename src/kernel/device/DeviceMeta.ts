/*
 * Sorts user-agent strings into system, browser, form factor and layout. Tokens are tested against
 * ordered tables, where the first match decides, or against the phone and tablet patterns. Most
 * methods take the agent as an argument and read the current one by default. Two checks go beyond
 * the string and ask the running browser about touch, because an iPad can present itself as a Mac.
 */
import { getUserAgent } from '@/kernel/environment/environment'
import { PHONE_PREFIXES, PHONE_TOKENS, TABLET_TOKENS } from './mobilePatterns'

export type OsName = 'android' | 'windows' | 'ios' | 'macos' | 'linux' | 'other'
export type BrowserName = 'firefox' | 'yandex' | 'edge' | 'opera' | 'chrome' | 'safari' | 'unsupported'
export type LayoutName = 'phone' | 'desktop'

/**
 * Order matters: "Linux; Android 13" matches both Android and Linux, and the earlier row makes it
 * 'android'.
 */
const SYSTEMS: readonly [RegExp, OsName][] = [
  [/Android/, 'android'],
  [/Win32|Win64|Windows|WinCE/, 'windows'],
  [/iPhone|iPad|iPod/, 'ios'],
  [/Macintosh|MacIntel|MacPPC|Mac68K/, 'macos'],
  [/Linux/, 'linux'],
]

// Browsers built on Chrome also name Chrome and Safari, so their own tokens come first.
const BROWSERS: readonly [RegExp, BrowserName][] = [
  [/Firefox/, 'firefox'],
  [/YaBrowser/, 'yandex'],
  [/MSIE/, 'unsupported'],
  [/Edg/, 'edge'],
  [/Opera|OPR/, 'opera'],
  [/Chrome/, 'chrome'],
  [/Safari/, 'safari'],
]

/** An iPad in desktop mode, which presents itself as a Mac. */
export function isIpadLikeMac(): boolean {
  // The presence of `standalone` counts, not its value, so false passes too.
  return 'standalone' in navigator && navigator.maxTouchPoints > 2
}

export const DeviceMeta = {
  isPhone(ua = getUserAgent()): boolean {
    // The prefixes see only the first four characters of the agent.
    return PHONE_TOKENS.test(ua) || PHONE_PREFIXES.test(ua.slice(0, 4))
  },

  isPhoneOrTablet(ua = getUserAgent()): boolean {
    return DeviceMeta.isPhone(ua) || TABLET_TOKENS.test(ua)
  },

  isTablet(ua = getUserAgent()): boolean {
    if (ua.includes('Mac') && 'ontouchend' in document) return true
    return DeviceMeta.isPhoneOrTablet(ua) && !DeviceMeta.isPhone(ua)
  },

  getOs(ua?: string): OsName {
    try {
      const agent = ua ?? getUserAgent()
      const os = SYSTEMS.find(([tokens]) => tokens.test(agent))?.[1] ?? 'other'
      return os === 'macos' && agent.includes('Macintosh') && isIpadLikeMac() ? 'ios' : os
    } catch {
      return 'other'
    }
  },

  getBrowser(ua = getUserAgent()): BrowserName {
    return BROWSERS.find(([tokens]) => tokens.test(ua))?.[1] ?? 'unsupported'
  },

  // Tablets get the 'desktop' layout.
  getLayout(ua = getUserAgent()): LayoutName {
    return DeviceMeta.isPhone(ua) ? 'phone' : 'desktop'
  },
}
