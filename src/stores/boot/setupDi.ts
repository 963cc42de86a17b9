import type { App } from 'vue'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useTheme } from '@/stores/theme/useTheme'
import { i18nInjectionKey, provideDependency, siteConfigInjectionKey, themeInjectionKey } from './dependencies'

/** The first step of the start: gives the application its scope and what shared components inject. */
export function setupDi(app: App): void {
  provideAppScope(app)
  provideDependency(themeInjectionKey, useTheme, app)
  provideDependency(i18nInjectionKey, useI18n, app)
  provideDependency(siteConfigInjectionKey, useSiteConfigStore, app)
}
