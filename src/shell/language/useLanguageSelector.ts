/*
 * Serves the list of languages and applies a choice. Choosing first leaves the selector and then
 * sets the language tag with a reload; the choice is reported from the callback, which supplies
 * the place where the selector was used.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { logger } from '@/kernel/logging/logger'
import { useAppRouter } from '@/routing/useAppRouter'
import { LanguageSelectorPlace } from '@/stores/i18n/LanguageSelectorPlace'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import type { LanguageItem } from '@/stores/root/useLanguageList'
import { useRootStore } from '@/stores/root/useRootStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

/**
 * Partial, because a place may have no entry; the report then falls back to a general text.
 */
const EVENT_ACTIONS: Readonly<Partial<Record<string, string>>> = {
  [LanguageSelectorPlace.HEADER]: 'Navigation header language selection click',
  [LanguageSelectorPlace.FOOTER]: 'Footer settings language selection click',
  [LanguageSelectorPlace.SETTINGS]: 'Profile settings language selection click',
  [LanguageSelectorPlace.HAMBURGERMENU]: 'Side navigation language selection click',
}

function reportChoice(languageName: string, place: string) {
  if (!languageName) return
  const analytics = useAnalyticsService()
  analytics.pushDLAfterReload(CommonEvent.SYSTEM_EVENT, {
    click_text: languageName,
    event_action: EVENT_ACTIONS[place] ?? 'language selection click',
  })
  // The place becomes the key: for the text 'English' the value sent under it is 'english'.
  analytics.clickMap({ language: { [place]: languageName.toLowerCase() } })
}

export function useLanguageSelector() {
  const router = useAppRouter()
  const root = useRootStore()
  const { setLanguageTag } = useI18nLanguage()

  async function onChange({ code, text }: Pick<LanguageItem, 'code' | 'text'>) {
    // Leaves the selector without waiting for the change, so it closes even when the change fails;
    // a failure is then only logged.
    router.back()
    try {
      await setLanguageTag({
        languageTag: code,
        reload: true,
        onChangeCallback: ({ languageSelectorPlace }) => reportChoice(text, languageSelectorPlace),
      })
    } catch (error) {
      logger.error('Unable to change the language', error)
    }
  }

  return { availableLanguages: computed(() => root.availableLanguages), onChange }
}
