import { computed } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { useCasAuthStore } from './useCasAuthStore'

/** The saved login to offer: that of the device's last customer, and nobody else's once there has been one. */
export function getLastDeviceCasUsername(usernames: readonly string[]): string {
  const deviceLogin = DeviceCustomerLoginStorage.getLogin()
  if (!deviceLogin) return usernames[0] ?? ''
  return usernames.includes(deviceLogin) ? deviceLogin : ''
}

/** Single sign-on as the login page sees it: off, whatever its server says, unless the site switches it on. */
export function useSingleSignOn() {
  const siteConfig = useSiteConfigStore()
  const cas = useCasAuthStore()
  const isOn = computed(() => Boolean(siteConfig.isCasAuthEnabled))

  /** A device's first cookie comes with the check. A failure only leaves the ordinary login. */
  async function setUpCookies() {
    if (!isOn.value || cas.isCookiesOk) return
    try {
      await cas.checkCookie()
      await cas.getSavedLogins()
    } catch (error) {
      logger.warn('Can not setup casAuth', error)
    }
  }

  return {
    isOn,
    isReady: computed(() => isOn.value && cas.isCookiesOk),
    savedLogins: computed(() => (isOn.value ? cas.usernames : [])),
    setUpCookies,
  }
}
