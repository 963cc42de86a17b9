/*
 * Fetches one translation by its key for a preview, and separately takes over a typed CMS key when
 * asked. The key fields can be edited freely, as neither preview follows them until its display
 * function is called.
 */
import { ref, useTemplateRef } from 'vue'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { fetchTranslations } from '@/stores/i18n/fetchTranslations'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'

export function useVizTab() {
  const { copy } = useCopyToClipboard()
  const latest = createLatestGuard()

  const translationKey = ref('TOVU_TEST_TRANSLATION_HTML_CONTENT')
  const translationContent = ref('')
  /** Counts the fetches, so that each one draws the preview anew. */
  const renderCount = ref(0)
  const typedCmsKey = ref('TOVU_TEST_CMS_CONTENT')
  const shownCmsKey = ref('')
  const cmsPreview = useTemplateRef<HTMLElement>('cmsPreview')

  /** The application's own texts do not change. A failure is left to its error handling. */
  async function displayTranslation() {
    // Kept before the wait: the key may be edited meanwhile, and the answer must be searched for
    // the key that was asked for.
    const wantedKey = translationKey.value
    const translations = await latest.wait(fetchTranslations([wantedKey]))
    if (!translations) return
    // A key that the answer lacks empties the preview.
    translationContent.value = translations.find(({ key }) => key === wantedKey)?.value ?? ''
    renderCount.value += 1
  }

  return {
    translationKey,
    translationContent,
    renderCount,
    displayTranslation,
    typedCmsKey,
    shownCmsKey,
    // The void keeps the assigned key from being returned to the caller.
    displayCmsContent: () => void (shownCmsKey.value = typedCmsKey.value),
    copyKey: (data: string) => copy({ data, notificationText: 'Key copied to clipboard' }),
    copyContent: (data: string) => copy({ data, notificationText: 'Content copied to clipboard' }),
    // Reads what is rendered at the moment of the call, or gives an empty text while the element
    // is not mounted.
    readCmsHtml: () => cmsPreview.value?.innerHTML ?? '',
  }
}
