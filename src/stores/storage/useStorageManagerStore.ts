/*
 * Serves settings from memory first, then from local storage, and writes changes to memory, local
 * storage and the cookies in that order. The theme accessors are thin wrappers that fix the key
 * and convert the text, so they all share the one map `held`. Clearing the cache goes to local
 * storage directly and spares the lasting keys.
 */
import { defineStore } from 'pinia'
import type { Theme } from '@/kernel/enums/Theme'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { SESSION_RECORD_KEY } from '@/native/sessions/sessions'
import { useCookies } from '@/stores/cookies/useCookies'
import { ThemeStorageKey } from '@/stores/theme/themeValues'
import { useInitAppConfigStore } from '@/stores/theme/useInitAppConfigStore'
import { BiometricAuthStorageKey, OPEN_PLACEMENTS_STORAGE_KEY, UNTOLD_PAYMENT_KEY } from './storageKeys'

/** They outlive a clearing of the cache. */
const LASTING_KEYS: readonly string[] = [
  ...Object.values(BiometricAuthStorageKey),
  SESSION_RECORD_KEY,
  OPEN_PLACEMENTS_STORAGE_KEY,
  UNTOLD_PAYMENT_KEY,
]

/** Settings that are kept in local storage and mirrored to the server's cookies. */
export const useStorageManagerStore = defineStore('storage-manager', () => {
  const storage = useLocalStorageManager()
  const cookies = useCookies()
  const { current, first } = useInitAppConfigStore().themeConfig
  // The configured themes win over local storage, because `get` asks this map first. One that is
  // undefined falls through to the stored value.
  const held = new Map<string, string | undefined>([
    [ThemeStorageKey.THEME, current],
    [ThemeStorageKey.FIRST_THEME, first],
  ])

  /** The empty text when nothing is stored. */
  async function get(key: string): Promise<string> {
    // With `??` an empty text counts as an answer, so a key found missing once is not looked up
    // again.
    const value = held.get(key) ?? storage.getItem(key) ?? ''
    held.set(key, value)
    return value
  }

  /** The device has the value at once; the promise follows the cookie request. */
  async function set(key: string, value: string): Promise<void> {
    // An unchanged value costs no cookie request. A key not yet read is undefined here, so its
    // first `set` is carried out.
    if (held.get(key) === value) return
    held.set(key, value)
    storage.setItem(key, value)
    await cookies.set({ name: key, value })
  }

  return {
    get,
    set,
    getTheme: async () => (await get(ThemeStorageKey.THEME)).toUpperCase(),
    setTheme: (theme: Theme) => set(ThemeStorageKey.THEME, theme),
    getFirstTheme: async () => (await get(ThemeStorageKey.FIRST_THEME)).toUpperCase(),
    setFirstTheme: (theme: Theme) => set(ThemeStorageKey.FIRST_THEME, theme),
    // Anything but the exact text `true` means off, including nothing stored.
    getIsAutoTheme: async () => (await get(ThemeStorageKey.IS_AUTO_THEME)) === 'true',
    setIsAutoTheme: (isAuto: boolean) => set(ThemeStorageKey.IS_AUTO_THEME, String(isAuto)),
    clearCache: () => storage.clear(LASTING_KEYS),
  }
})
