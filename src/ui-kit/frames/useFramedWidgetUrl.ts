import { computed, toValue, type ComputedRef, type MaybeRefOrGetter } from 'vue'
import { getQueryUrlPart, type QueryRecord } from '@/kernel/url/queryString'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** The address of a page of the framed-widget application. The query is not encoded: encode values that need it. */
export function useFramedWidgetUrl(
  widgetName: MaybeRefOrGetter<string>,
  theme?: MaybeRefOrGetter<string | undefined>,
  query?: MaybeRefOrGetter<QueryRecord | undefined>,
): ComputedRef<string> {
  // Read once: a refresh of the site configuration must not reload a running game or stream.
  const base = useSiteConfigStore().widgetIframeUrl || '/iframe-widgets'

  return computed(() => {
    const path = [base, toValue(theme)?.toLowerCase(), toValue(widgetName)].filter(Boolean).join('/')
    return `${path}${getQueryUrlPart(toValue(query))}`
  })
}
