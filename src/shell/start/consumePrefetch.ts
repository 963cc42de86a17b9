import { useRouterStore } from '@/routing/useRouterStore'
import type { BootPrefetch } from '@/stores/boot/bootPrefetch'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useNavigationStore } from '@/stores/navigation/useNavigationStore'
import { useApiSettingsStore } from '@/stores/root/useApiSettingsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSyncDateTimeStore } from '@/stores/root/useSyncDateTimeStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Hands each start-up answer to its store as it arrives. Rejects with the first failure, that of the cookies too. */
export async function consumePrefetch(prefetch: BootPrefetch): Promise<void> {
  const root = prefetch.root.then((answer) => useRootStore().handleData(answer))

  await Promise.all([
    prefetch.api.then((answer) => useApiSettingsStore().handleApiSettings(answer)),
    // After the root settings: the store notes whether the configuration is a guest's or a customer's.
    Promise.all([prefetch.siteConfig, root]).then(([answer]) => useSiteConfigStore().handleSiteConfigSettings(answer)),
    prefetch.routing.then((answer) => useRouterStore().handleAppRouteConfigs(answer)),
    prefetch.navigation.then((answer) => useNavigationStore().handleDefaultNavigationConfig(answer)),
    prefetch.i18n.then((answer) => useI18nStore().updateKeKeys(answer)),
    // The answer has set the clock as it came; the store keeps it right from here on.
    prefetch.serverTime.then(() => void useSyncDateTimeStore()),
    prefetch.cookies,
  ])
}
