import { defineStore } from 'pinia'
import primaryTranslationKeys from 'virtual:start-text-keys'
import { computed, ref, watch } from 'vue'
import { setApiClientsCustomHeaders, useGraphqlClient } from '@/api/connection/apiClients'
import { languageHeaderName } from '@/api/http/headers'
import { doChangeLanguage } from '@/api/operations/system/system'
import { loadBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useSyncState } from '@/stores/sync/useSyncState'
import { fetchTranslations } from './fetchTranslations'
import { useLaterTexts } from './laterTexts'
import { getDefaultLocale, getLanguageCode, getStoredLocale, localeStorageKey } from './locales'
import { useTranslator } from './translator'

export const useI18nStore = defineStore('i18n', () => {
  const storage = useLocalStorageManager()
  const translator = useTranslator()
  const laterTexts = useLaterTexts()

  /** Language and region, such as "en_US". */
  const locale = ref(getStoredLocale() ?? getDefaultLocale())
  const lang = computed(() => getLanguageCode(locale.value))
  /** The language's prefix in page addresses. */
  const currentUrlPrefix = ref('')
  /** The prefix of the opened address, when the server put another in its place. */
  const replacedUrlPrefix = ref('')
  /** Where the customer opened the language selector. */
  const languageSelectorPlace = ref('')

  /** Loads the texts of the start again and, once they have been loaded, the later ones. */
  async function loadPrimaryKeys(silent = false) {
    const keys = [...primaryTranslationKeys, ...laterTexts.getLoadedKeys()]
    translator.updateTexts(await fetchTranslations(keys, silent))
  }

  /** The held texts stay in the old language until they are loaded again. */
  function setLocale(value: string) {
    locale.value = value
    setApiClientsCustomHeaders({ [languageHeaderName]: value })
    storage.setItem(localeStorageKey, value)
    void loadBootstrapTranslations()
  }

  function setUrlPrefixes({ currentPrefix, replacedPrefix }: { currentPrefix: string; replacedPrefix: string }) {
    currentUrlPrefix.value = currentPrefix
    replacedUrlPrefix.value = replacedPrefix
  }

  async function changeLanguage(languageTag: string) {
    const { currentLanguageTag, urlLocale } = await doChangeLanguage(useGraphqlClient(), { options: { languageTag } })
    if (!currentLanguageTag) return
    setLocale(currentLanguageTag)
    currentUrlPrefix.value = urlLocale ?? ''
  }

  function setLanguageSelectorPlace(place: string) {
    languageSelectorPlace.value = place
  }

  watch(locale, useAnalyticsCommonDataStore().setLocale, { immediate: true })
  useSyncState(loadPrimaryKeys, 'i18n')

  return {
    locale,
    lang,
    currentUrlPrefix,
    replacedUrlPrefix,
    languageSelectorPlace,
    /** Reactive, unlike the plain `$t` of `useI18n`. */
    $t: translator.$translate,
    getTranslationFunction: () => translator.$t,
    updateKeKeys: translator.updateTexts,
    loadPrimaryKeys,
    setLocale,
    setUrlPrefixes,
    changeLanguage,
    setLanguageSelectorPlace,
  }
})
