import { computed, ref, shallowRef } from 'vue'
import { formatTimestamp } from '@/devtools/shared/formatTimestamp'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { open } from '@/native/links/openAddress'
import type { InAppBrowserHandle } from '@/platform/plugins/linkPlugins'

/** Opens any address in the shell's in-app browser, and logs what its window reports. */
export function useNativeInAppBrowserTab() {
  const { onlineCheckUrl, deepLinks } = getNativeAppConfig()
  const { webIntent } = deepLinks.intents
  const presets = [...new Set([onlineCheckUrl, webIntent])].filter(Boolean)

  const selectedUrl = ref('')
  const typedUrl = ref('')
  const clearCache = ref(false)
  const clearSessionCache = ref(false)
  const clearOriginCookies = ref(false)
  const clearCookieDomains = ref(false)
  /** Separated by ";". */
  const cookieDomains = ref(webIntent)
  const openWindow = shallowRef<InAppBrowserHandle>()
  const eventLog = shallowRef<readonly string[]>([])

  const url = computed(() => typedUrl.value || selectedUrl.value)

  function log(message: string) {
    eventLog.value = [...eventLog.value, `[${formatTimestamp()}] ${message}`]
  }

  function getFeatures(): string {
    const domains = cookieDomains.value
      .split(';')
      .map((domain) => domain.trim())
      .filter(Boolean)
    return [
      'location=no',
      clearCache.value && 'clearcache=yes',
      clearSessionCache.value && 'clearsessioncache=yes',
      clearOriginCookies.value && 'clearorigincookies=yes',
      clearCookieDomains.value && domains.length > 0 && `clearcookiedomains=${domains.join(';')}`,
    ]
      .filter(Boolean)
      .join(',')
  }

  function openInAppBrowser() {
    if (!url.value) return
    const features = getFeatures()
    try {
      log(`Opening: ${url.value} (features: ${features})`)
      const opened = open(url.value, '_blank', features)
      openWindow.value = opened
      opened.addEventListener('loadstart', () => log('InAppBrowser loaded'))
      opened.addEventListener('loaderror', (event) => log(`IAB loaderror: ${JSON.stringify(event)}`))
      opened.addEventListener('exit', () => {
        log('InAppBrowser exited')
        // A later window may have taken its place.
        if (openWindow.value === opened) openWindow.value = undefined
      })
    } catch (error) {
      log(`Failed to open link: ${url.value}, error: ${String(error)}`)
    }
  }

  function closeInAppBrowser() {
    if (!openWindow.value) return
    log('Closing InAppBrowser')
    openWindow.value.close()
    openWindow.value = undefined
  }

  return {
    urlOptions: presets.map((value) => ({ label: value, value })),
    selectedUrl,
    typedUrl,
    clearCache,
    clearSessionCache,
    clearOriginCookies,
    clearCookieDomains,
    cookieDomains,
    eventLog,
    isOpenDisabled: computed(() => !url.value),
    isCloseDisabled: computed(() => !openWindow.value),
    openInAppBrowser,
    closeInAppBrowser,
    clearEventLog: () => void (eventLog.value = []),
  }
}
