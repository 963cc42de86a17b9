/*
 * Works out the title, tags and structured data for the head of the current page. The route's name
 * picks a configuration from the router store, and `sources` joins it with the server's texts, the
 * page parameters and the function that fills templates. The three head values derive from
 * `sources`, so they follow a change in any of these parts.
 */
import { computed, watch } from 'vue'
import type { Router } from 'vue-router'
import { getRouteName } from '@/routing/routePredicates'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { getMetaScripts, getMetaTags, getMetaTitle, type HeadSources } from './headEntries'
import { useSeoMetaStorage } from './useSeoMetaStorage'

const TEMPLATE_MARK = '<%'

/** Until the compiler has loaded a template counts as empty, so its source never shows. */
const keepPlainText = (text: string) => (text.includes(TEMPLATE_MARK) ? '' : text)

/** The title, tags and structured data of the current page. */
export function useSeoMetaProperties({ router = useAppRouter() }: { router?: Pick<Router, 'currentRoute'> } = {}) {
  const { $t } = useI18n()
  const storage = useSeoMetaStorage()
  const routerStore = useRouterStore()

  const metaInfoConfig = computed(() => routerStore.seoConfigs[getRouteName(router.currentRoute.value) ?? '']?.metaInfo)
  const sources = computed((): HeadSources => ({
    spintaxMetaInfo: storage.spintaxMetaInfo,
    metaInfoConfig: metaInfoConfig.value ?? {},
    metaParameters: storage.metaParameters,
    fill: storage.templateCompiler ?? keepPlainText,
  }))

  // The whole configuration is searched as one string, so a mark in a nested tag counts too.
  // `immediate` covers the route that is already current at the call; a route without
  // configuration becomes `{}` and loads nothing.
  watch(
    metaInfoConfig,
    (config = {}) => JSON.stringify(config).includes(TEMPLATE_MARK) && storage.loadTemplateCompiler(),
    { immediate: true },
  )

  return {
    metaTitle: computed(() => getMetaTitle(sources.value) || $t('TOVU_SEO_DEFAULT_TITLE')),
    metaTags: computed(() => getMetaTags(sources.value)),
    metaScripts: computed(() => getMetaScripts(sources.value)),
    metaParameters: computed(() => storage.metaParameters),
    spintaxMetaData: computed(() => storage.spintaxMetaData),
    spintaxMetaInfo: computed(() => storage.spintaxMetaInfo),
  }
}
