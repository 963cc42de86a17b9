/*
 * Exposes the store's locale and language code as read-only computed refs.
 */
import { computed } from 'vue'
import { useI18nStore } from './useI18nStore'

export function useI18nLocale() {
  const store = useI18nStore()
  return { locale: computed(() => store.locale), lang: computed(() => store.lang) }
}
