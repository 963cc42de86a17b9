/*
 * Keeps the theme provider in a scoped object that `setCurrentThemeProvider` fills and `useTheme`
 * reads, so components depend on the `ThemeGetter` shape instead of a store. A provider must be
 * set before `useTheme` is called, or it throws.
 */
import type { Ref } from 'vue'
import type { Theme } from '@/kernel/enums/Theme'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export interface ThemeGetter {
  theme: Readonly<Ref<Theme>>
  isDark: Readonly<Ref<boolean>>
  isLight: Readonly<Ref<boolean>>
  isAuto: Readonly<Ref<boolean>>
}

export interface ThemeProvider {
  themeGetter: ThemeGetter
  themeSetter: { setTheme(theme: Theme): Promise<void> }
}

/**
 * Starts empty; a later provider replaces the earlier one in place.
 */
const providerKey = defineScoped('theme/provider', (): { current?: ThemeProvider } => ({}))

export function setCurrentThemeProvider(provider: ThemeProvider): void {
  useScoped(providerKey).current = provider
}

/** The theme as components see it, from the provider that `ThemePlugin` installed. */
export function useTheme(): ThemeGetter {
  const provider = useScoped(providerKey).current
  if (!provider) {
    throw new Error(
      'Theme provider is undefined. Use setCurrentThemeProvider method to setup current provider instance or useMockedTheme for tests',
    )
  }
  return provider.themeGetter
}
