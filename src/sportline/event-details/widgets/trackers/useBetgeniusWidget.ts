/*
 * Prepares the framed Betgenius match tracker: when it may load, which address it gets and how its
 * height reaches the caller. The store's configuration and the event's live widget are narrowed to
 * a main and a sport-specific configuration, and these, with the locale and the fixture id, become
 * one encoded query parameter. The caller runs the mount handler once the frame exists and
 * releases the message bus when done with it.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { BetgeniusWidgetConfig } from '@/api/types/bet-line/matchWidgets'
import { replace } from '@/kernel/text/placeholders'
import type { QueryRecord } from '@/kernel/url/queryString'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import type { LiveWidget } from '@/sportline/data/model/sportEvent'
import { useWasActive } from '@/sportline/event-details/headline/useWasActive'
import {
  BetgeniusFramedWidgetProperties,
  BetgeniusWidgetEvent,
  onHeight,
} from '@/sportline/event-details/widgets/framedWidgetProtocol'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { getWidgetLocale, type WidgetLocales } from '@/sportline/event-details/widgets/widgetLocales'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'
import type { TrackerCallbacks } from './trackerProps'

const FRAME_NAME = 'betgenius'

export function useBetGeniusActiveWidgetConfig({ liveWidget }: { liveWidget: MaybeRefOrGetter<LiveWidget> }) {
  const store = useSportlineWidgetsStore()
  // An inactive configuration is treated as none, which empties the sport lookup and the query
  // parameters as well.
  const mainWidgetConfig = computed(() => (store.betgeniusConfigFinal?.active ? store.betgeniusConfigFinal : undefined))
  const sportWidgetConfig = computed(() =>
    mainWidgetConfig.value?.widgets?.find(({ sport }) => isSportFamilyEquals(sport, toValue(liveWidget).sportFamily)),
  )
  return { mainWidgetConfig, sportWidgetConfig }
}

/**
 * Takes its sources as refs or getters and reads them inside the computed, so the parameters
 * follow a change in any of them.
 */
export function createBetGeniusQueryParametersRef(sources: {
  mainWidgetConfig: OptionalSource<BetgeniusWidgetConfig & { widgetLocales: WidgetLocales }>
  sportWidgetConfig: OptionalSource<{ url?: string | null }>
  locale: MaybeRefOrGetter<string>
  fixtureId: MaybeRefOrGetter<string>
}) {
  return computed((): QueryRecord[] => {
    const config = toValue(sources.mainWidgetConfig)
    // The sport's own address wins; an empty or null one falls back to the general address.
    const template = toValue(sources.sportWidgetConfig)?.url || config?.productionUrl
    // Without a configuration or a template the list is empty, so no half-filled address is passed
    // on.
    if (!config || !template) return []
    // A custom language overrides the page's. For example, "de_DE" is cut to "de" and gives
    // "de-DE", while a language outside the table gives "en-GB".
    const locale = getWidgetLocale(config.widgetLocales, config.customLang || toValue(sources.locale))
    const url = replace(template, { fixtureId: toValue(sources.fixtureId), locale })
    // The whole address travels as the value of a single key, so its own "?" and "&" must be
    // encoded.
    return [{ [BetgeniusFramedWidgetProperties.EncodedUrl]: encodeURIComponent(url) }]
  })
}

export function useBetgeniusWidget(
  {
    isActive,
    liveWidget,
    locale,
  }: {
    isActive: MaybeRefOrGetter<boolean>
    liveWidget: MaybeRefOrGetter<LiveWidget>
    locale: MaybeRefOrGetter<string>
  },
  { onSizeChanged }: TrackerCallbacks,
) {
  const { openMessageBus, releaseMessageBus } = useFrameMessageBus()

  // A resize message with the height "240px" reaches the caller as the number 240; a message
  // without a readable height changes nothing.
  function onIframeMounted(): void {
    const bus = openMessageBus(FRAME_NAME, 'BetgeniusLiveMatchTrackerFramedWidget')
    bus.on(
      BetgeniusWidgetEvent.resized,
      onHeight((height) => onSizeChanged({ height })),
    )
  }

  return {
    readyToLoading: useWasActive(isActive),
    iframeName: FRAME_NAME,
    iframeWidgetSrc: useFramedWidgetUrl(FRAME_NAME),
    additionalQueryStringParameters: createBetGeniusQueryParametersRef({
      ...useBetGeniusActiveWidgetConfig({ liveWidget }),
      locale,
      // A getter, so that another live widget brings its own fixture id into the address.
      fixtureId: () => toValue(liveWidget).id,
    }),
    onIframeMounted,
    releaseMessageBus,
  }
}
