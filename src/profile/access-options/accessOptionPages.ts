import { onBeforeMount } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useCmsStore } from '@/support/cms/useCmsStore'
import type { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function reportOptionClick(event: CommonEvent, text: string): void {
  useAnalyticsService().pushDL(event, { click_text: text, event_action: 'Profile website access option click' })
}

/** Asks for the option's article as its page opens. The page shows its texts without it. */
export function useOptionArticle(key: string): void {
  const cms = useCmsStore()
  onBeforeMount(() => cms.fetchCmsContentTranslation({ key, silent: true }))
}
