/*
 * Picks the app update that applies at the moment and pairs it with the interval between checks. A
 * logged-in customer's own record goes before the common one, and the choice is made anew when
 * login state or site configuration changes.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { AppStore } from '@/api/enums/settings'
import type { ApkData, ApkUpdateConfig } from '@/native/updates/apkUpdateRules'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * Takes the place of a record while the configuration holds none, so readers need no null check.
 */
const NO_UPDATE: ApkData = {
  apkStorageUrl: '',
  apkName: '',
  appVersion: '',
  apkStore: AppStore.DEFAULT,
  isUpdateAvailable: false,
  isApkUpdateMandatory: false,
}

export const useNativeApkUpdateStore = defineStore('apk-update', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()

  const apkUpdateConfig = computed((): ApkUpdateConfig => {
    const own = isLoggedIn.value ? siteConfig.apkCustomerUpdateData : undefined
    return {
      // The record also exists, with nothing but its flags, when the customer has no update of their own.
      apkData: (own?.appVersion ? own : siteConfig.apkCommonUpdateData) ?? NO_UPDATE,
      updateCheckInterval: siteConfig.apkUpdateCheckInterval,
    }
  })

  return { apkUpdateConfig }
})
