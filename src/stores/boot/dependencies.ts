import { getCurrentInstance, inject, type App, type InjectionKey } from 'vue'
import type { useI18n } from '@/stores/i18n/useI18n'
import type { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { useTheme } from '@/stores/theme/useTheme'

// Each dependency is an accessor, so that nothing is created before a component asks for it.
export const themeInjectionKey: InjectionKey<typeof useTheme> = Symbol('theme')
export const i18nInjectionKey: InjectionKey<typeof useI18n> = Symbol('i18n')
export const siteConfigInjectionKey: InjectionKey<() => ReturnType<typeof useSiteConfigStore>> = Symbol('site-config')

/** Provides an accessor to a whole application; by default, to that of the component being set up. */
export function provideDependency<Value>(
  key: InjectionKey<() => Value>,
  accessor: () => Value,
  app: App | undefined = getCurrentInstance()?.appContext.app,
): void {
  if (!app) throw new Error(`Unable to provide injection context outside of setup for key: ${key.description}`)
  app.provide(key, accessor)
}

/** The provided accessor, else the fallback; without one, an accessor that throws when it is called. */
export function injectDependency<Value>(key: InjectionKey<() => Value>, fallback?: () => Value): () => Value {
  function refuse(): never {
    throw new Error(`Unable to get injection context for '${key.description ?? 'unknown'}'`)
  }
  return inject(key, fallback ?? refuse)
}
