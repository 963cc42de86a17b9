/*
 * Connects the theme store to components. `createStoreThemeGetter` wraps the store's state and its
 * `changeTheme` in a provider, and the plugin registers a provider for the app's scope and exposes
 * its getters to templates.
 */
import { computed, proxyRefs, type Plugin, type ShallowUnwrapRef } from 'vue'
import { setCurrentThemeProvider, type ThemeGetter, type ThemeProvider } from './useTheme'
import { useThemeStore } from './useThemeStore'

declare module 'vue' {
  interface ComponentCustomProperties {
    readonly $theme: ShallowUnwrapRef<ThemeGetter>
  }
}

export function createStoreThemeGetter(store = useThemeStore()): ThemeProvider {
  // The store hands out unwrapped values, so each one is wrapped in `computed` to stay reactive
  // outside it.
  return {
    themeGetter: {
      theme: computed(() => store.theme),
      isDark: computed(() => store.isDark),
      isLight: computed(() => store.isLight),
      isAuto: computed(() => store.isAuto),
    },
    themeSetter: { setTheme: store.changeTheme },
  }
}

/** Makes a provider the source of `useTheme` and of `$theme` in templates. */
export const ThemePlugin: Plugin<[ThemeProvider]> = {
  install(app, provider) {
    app.runWithContext(() => setCurrentThemeProvider(provider))
    Object.defineProperty(app.config.globalProperties, '$theme', {
      enumerable: true,
      value: proxyRefs(provider.themeGetter),
    })
  },
}
