import type { KeyStorePlugin } from '@/platform/plugins/devicePlugins'

/** Runs in the page: the key store of a phone on which the app has been started before. It outlives a reload. */
export function supplyLaunchedKeyStore(): void {
  const prefix = 'key-store:'
  const keyStore: KeyStorePlugin = {
    async get(key) {
      const value = key === 'IS_FIRST_LAUNCH' ? 'false' : sessionStorage.getItem(prefix + key)
      return value ?? Promise.reject(new Error(`The key store has no "${key}"`))
    },
    set: async (key, value) => sessionStorage.setItem(prefix + key, value),
    remove: async (key) => sessionStorage.removeItem(prefix + key),
  }
  globalThis.NativePlugins = { keyStore, ...globalThis.NativePlugins }
}
