import { isAdvancedHttpRequestsEnabled } from '@/api/http/nativeTransport'
import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { logger } from '@/kernel/logging/logger'
import { answerInTime } from '@/platform/answerInTime'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'
import { parseCookieString } from './parseCookieString'

/** The cookie text for an address, from whichever jar the API requests use; null when it cannot be read. */
export async function getCookies(url: string): Promise<string | null> {
  try {
    if (await isAdvancedHttpRequestsEnabled()) return getPlugin('http').getCookieString(url)
    const plugin = findPlugin('cookies')
    if (plugin) return await plugin.getCookie(url)
    logger.warn('Failed to initiate getCookie call')
  } catch (error) {
    logger.warn('Failed to receive cookies', error)
  }
  return null
}

export async function flushCookies(): Promise<void> {
  try {
    await getPlugin('cookies').flush()
  } catch {
    // The web view writes its cookies by itself too, only later.
  }
}

/** Lets a page of the API origin find the customer's session in the in-app browser. Never rejects. */
export async function updateInappBrowserCookies(url: string): Promise<void> {
  try {
    if (!(await isAdvancedHttpRequestsEnabled())) return
    const { origin } = new URL(url)
    if (origin !== getNativeAppOrigin()) return
    const cookies = Object.entries(parseCookieString(getPlugin('http').getCookieString(origin)))
    // Each by itself: a cookie that is refused must not keep the session's out.
    const copies = cookies.map(async ([name, value]) => getPlugin('cookies').setCookie(origin, name, value))
    await answerInTime('start', Promise.allSettled(copies))
  } catch (error) {
    logger.error('[Cookies] Failed to parse cookie string', error)
  }
}
