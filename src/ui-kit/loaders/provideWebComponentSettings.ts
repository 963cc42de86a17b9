import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { provideComponentSettings } from './componentSettings'

/** Called by the root view: every delayed loader below it then waits as long as the site configuration says. */
export function provideWebComponentSettings(): void {
  const siteConfig = useSiteConfigStore()
  provideComponentSettings({ defaultLoaderDelayInMs: () => siteConfig.appVloaderDelayMs ?? 0 })
}
