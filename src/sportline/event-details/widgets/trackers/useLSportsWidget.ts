/*
 * Builds the frame name, source and query for the LSports match tracker. The store's
 * configuration, the event's live widget and the site's language are joined into the provider's
 * address, which is handed to the framed page as one encoded parameter.
 */
import { computed, toValue } from 'vue'
import { replace } from '@/kernel/text/placeholders'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { LSportsFramedWidgetProperties } from '@/sportline/event-details/widgets/framedWidgetProtocol'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'

const FRAME_NAME = 'lsports'

export function useLSportsWidget({
  sportlineEvent,
}: {
  sportlineEvent: OptionalSource<Pick<SportEvent, 'liveWidget'>>
}) {
  const store = useSportlineWidgetsStore()
  const i18n = useI18nStore()

  // For a filled template "T", the language "en" and a virtual event this gives
  // "T&language=en&virtual=true". Without a configuration the template part is empty, so the
  // result is useful only once the configuration has loaded.
  const providerUrl = computed(() => {
    const config = store.lsportsConfigFinal
    const widget = toValue(sportlineEvent)?.liveWidget
    // The provider's template always has a query of its own.
    const parts = [
      replace(config?.productionUrl ?? '', { eventId: widget?.id ?? '' }),
      `language=${config?.customLang || i18n.lang}`,
    ]
    if (widget?.isVirtual) parts.push('virtual=true')
    return parts.join('&')
  })

  return {
    iframeName: FRAME_NAME,
    iframeWidgetSrc: useFramedWidgetUrl(FRAME_NAME),
    additionalQueryStringParameters: computed(() => [
      { [LSportsFramedWidgetProperties.EncodedUrl]: encodeURIComponent(providerUrl.value) },
    ]),
  }
}
