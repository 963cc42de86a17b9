import { computed } from 'vue'
import { i18nInjectionKey, injectDependency } from '@/stores/boot/dependencies'
import type { Tag } from '@/vocabulary/Tag'
import { addSectionClasses, fillTranslations, removeBlanksBetweenTags } from './prepareHtml'
import { sanitizeMarkup } from './sanitizeMarkup'

export interface VHtmlContentProps {
  /** The element that holds the HTML. */
  tag?: Tag
  /** The HTML; it may hold translation placeholders. */
  html?: string
  /** Class names for its section element. */
  sectionClasses?: readonly string[]
  /** Skips the cleaning. Only for the operator's own CMS and banner HTML. */
  trusted?: boolean
}

export function useVHtmlContent(props: VHtmlContentProps) {
  const useI18n = injectDependency(i18nInjectionKey)
  const { $translate } = useI18n()

  const preparedHtml = computed(() => {
    const translated = fillTranslations(props.html ?? '', (key) => $translate(key).value)
    const html = addSectionClasses(removeBlanksBetweenTags(translated), props.sectionClasses)
    return props.trusted ? html : sanitizeMarkup(html)
  })

  return { preparedHtml }
}
