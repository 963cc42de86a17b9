import { bootPrefetch } from '@/stores/boot/bootPrefetch'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useNavigationStore } from '@/stores/navigation/useNavigationStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** After `setUpApp`: gives the stores the back end's root settings, site configuration, menus and primary texts. */
export async function feedBootAnswers(): Promise<void> {
  const answers = await bootPrefetch()
  useRootStore().handleData(await answers.root)
  useSiteConfigStore().handleSiteConfigSettings(await answers.siteConfig)
  useNavigationStore().handleDefaultNavigationConfig(await answers.navigation)
  useI18nStore().updateKeKeys(await answers.i18n)
}
