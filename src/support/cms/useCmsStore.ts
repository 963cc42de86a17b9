import { defineStore } from 'pinia'
import { computed, shallowReactive, toValue, type MaybeRefOrGetter } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { RequestOptionsPriority, type RequestOptions } from '@/api/graphql/requestOptions'
import { getCmsContentSpintaxBatchTranslations, getCmsContentTranslations } from '@/api/operations/support/cms'
import { getPromotionVizPage } from '@/api/operations/promotions/details'
import type { PromotionVizPageInput } from '@/api/types/support/cms'
import { isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readNullableList } from '@/kernel/guards/readAnswer'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import type { CmsValues } from './markup/fillPlaceholders'

/** The server builds these texts on demand, so they travel apart and hold up no other request. */
const GENERATED_TEXTS_GROUP = 's24'

const TRANSLATION_SHAPE = { lang: isString, html: optional(isString) }

interface Silent {
  silent?: boolean
}

function getRequestOptions(silent?: boolean, group?: string): RequestOptions {
  return { silent, group, priority: silent ? RequestOptionsPriority.LOW : RequestOptionsPriority.NORMAL }
}

const getEntryId = (lang: string, key: string) => `${lang}/${key}`

export const useCmsStore = defineStore('cms', () => {
  const client = useGraphqlClient()
  const i18n = useI18nStore()
  /** By language and key. An empty text was loaded, and is not asked for again. */
  const contents = shallowReactive(new Map<string, string>())
  /** The campaign whose terms were last asked for, by the same id. Campaigns may share a key. */
  const campaigns = new Map<string, string>()
  /** By language. */
  const spintaxTexts = shallowReactive(new Map<string, string>())
  const spintaxRequests = createLatestGuard()

  async function fetchCmsContentTranslation({ key, silent }: { key: string } & Silent): Promise<void> {
    const answer = await getCmsContentTranslations(client, { options: { key } }, getRequestOptions(silent))
    const translations = readNullableList(answer && answer.translations, TRANSLATION_SHAPE)
    for (const { lang, html } of translations) contents.set(getEntryId(lang, key), html ?? '')
  }

  /** Never rejects. */
  async function fetchCmsContentSpintaxBatchTranslations({
    keys,
    cmsParams,
    silent,
  }: { keys: readonly string[]; cmsParams?: CmsValues } & Silent): Promise<void> {
    const isLatest = spintaxRequests.start()
    const answer = await getCmsContentSpintaxBatchTranslations(
      client,
      { options: { contentKeys: [...keys], ...cmsParams } },
      getRequestOptions(silent, GENERATED_TEXTS_GROUP),
    ).catch(() => undefined)
    if (!isLatest()) return
    for (const { lang, html } of keepReadable(answer?.translations, TRANSLATION_SHAPE))
      spintaxTexts.set(lang, html ?? '')
  }

  /** Never rejects. The campaign's terms stay under the plain key, where a block without a campaign finds them too. */
  async function fetchPromotionVizPage({ silent, ...options }: PromotionVizPageInput & Silent) {
    const entryId = getEntryId(i18n.locale, options.key)
    const campaign = `${options.campaignType}/${options.campaignId}`
    // Another campaign's terms must neither stand in for these, nor take their place when they come late.
    if (campaigns.has(entryId) && campaigns.get(entryId) !== campaign) contents.delete(entryId)
    campaigns.set(entryId, campaign)

    const answer = await getPromotionVizPage(
      client,
      { options },
      getRequestOptions(silent, GENERATED_TEXTS_GROUP),
    ).catch(() => undefined)
    if (!answer) return undefined
    const content = answer.content ?? ''
    if (campaigns.get(entryId) === campaign) contents.set(entryId, content)
    return content
  }

  function getCmsContent(isSpintax: MaybeRefOrGetter<boolean | undefined>, key: MaybeRefOrGetter<string | undefined>) {
    return computed(() => {
      if (toValue(isSpintax)) return spintaxTexts.get(i18n.locale) ?? ''
      const currentKey = toValue(key)
      return currentKey ? contents.get(getEntryId(i18n.locale, currentKey)) : undefined
    })
  }

  return {
    fetchCmsContentTranslation,
    fetchCmsContentSpintaxBatchTranslations,
    fetchPromotionVizPage,
    getCmsContent,
    hasCmsItem: (key: string) => contents.has(getEntryId(i18n.locale, key)),
    resetCmsSpintaxData: () => spintaxTexts.clear(),
  }
})
