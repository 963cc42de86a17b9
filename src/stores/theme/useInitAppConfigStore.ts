import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { parseTheme, ThemeStorageKey } from './themeValues'

/** What the device and the site configuration said about the theme at the moment of this store's first use. */
export const useInitAppConfigStore = defineStore('init-app-config', () => {
  const readTheme = (key: ThemeStorageKey) => useLocalStorageManager().getItem(key)?.toUpperCase()

  const themeConfig = shallowRef({
    default: parseTheme(useSiteConfigStore().themes?.find(({ isDefault }) => isDefault)?.id) ?? Theme.DARK,
    first: readTheme(ThemeStorageKey.FIRST_THEME),
    current: readTheme(ThemeStorageKey.THEME),
  })

  return { themeConfig }
})
