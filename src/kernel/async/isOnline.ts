import { findNativeAppConfig } from '@/platform/nativeAppConfig'

const PROBE_TIMEOUT = 3000

/** Whether the internet can really be reached: the device's own flag only knows that there is a network. */
export async function isOnline(): Promise<boolean> {
  if (navigator.onLine === false) return false
  const probeSite = findNativeAppConfig()?.onlineCheckUrl
  // A build without a site to probe has only the flag to go by.
  if (!probeSite) return true

  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort(), PROBE_TIMEOUT)
  try {
    await fetch(new URL('/robots.txt', probeSite), {
      method: 'HEAD',
      mode: 'no-cors',
      cache: 'no-cache',
      signal: controller.signal,
    })
    return true
  } catch {
    return false
  } finally {
    clearTimeout(timer)
  }
}
