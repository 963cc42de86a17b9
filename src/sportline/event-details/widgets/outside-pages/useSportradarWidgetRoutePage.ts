/*
 * Drives the page that frames either the live scores or the statistics widget, chosen by a type
 * that may change while the page is open. The type selects a configuration from the widgets store,
 * the configuration gives the widget's address, and frame name and address together give the
 * frame's key. Messages from the frame then set its height and mark it loaded. A retry either
 * renews the frame or asks for the missing configuration again.
 */
import { computed, type MaybeRefOrGetter, reactive, shallowRef, toValue, watch } from 'vue'
import {
  onHeight,
  SportradarFramedWidgetProperties,
  SportradarPageEvent,
} from '@/sportline/event-details/widgets/framedWidgetProtocol'
import { useFrameKey } from '@/ui-kit/frames/useFrameKey'
import { useFrameLoadState } from '@/ui-kit/frames/useFrameLoadState'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useTheme } from '@/stores/theme/useTheme'
import type { VIframeOperations } from '@/ui-kit/frames/iframeProps'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'

export type SportradarWidgetType = 'livescore' | 'statistics'

const SPARE_HEIGHT = 10

/**
 * Reads the configuration's current value from the store, so it has to be called inside a
 * computed, as below, to follow a configuration that arrives later.
 */
function getWidget(type: SportradarWidgetType) {
  const store = useSportlineWidgetsStore()
  switch (type) {
    case 'livescore':
      return {
        frameName: 'sportradarLiveScore',
        title: 'TOVU_LIVE_SCORES',
        initiator: 'SportradarLiveScoreFramedWidget',
        config: store.sportradarLiveScoreFrameConfigFinal,
        fetchConfig: store.fetchSportradarLiveScoreConfig,
      }
    case 'statistics':
      return {
        frameName: 'sportradarStatistics',
        title: 'TOVU_MATCH_STATISTIC',
        initiator: 'SportradarStatisticFramedWidget',
        config: store.sportradarStatisticsConfigFinal,
        fetchConfig: store.fetchSportradarStatisticsConfig,
      }
    default:
      throw new Error('Unknown sportradar widget')
  }
}

export function useSportradarWidgetRoutePage({ type }: { type: MaybeRefOrGetter<SportradarWidgetType> }) {
  const { $t } = useI18n()
  const { isLight } = useTheme()
  const { openMessageBus } = useFrameMessageBus()
  const load = useFrameLoadState()
  const frame = shallowRef<VIframeOperations | null>(null)
  /** The frames whose missing configuration is being asked for again. */
  const retriedFrames = reactive(new Set<string>())

  const widget = computed(() => getWidget(toValue(type)))
  const iframeName = computed(() => widget.value.frameName)

  const widgetUrl = computed(() => {
    const { productionUrl, customLang } = widget.value.config ?? {}
    // Nothing is put between the base and "mobile", so the base must bring its own separator. A
    // base "P/" in the light theme without a custom language gives "P/mobilelight/en"; in another
    // theme it gives "P/mobile/en". No base gives an empty string.
    return productionUrl ? `${productionUrl}mobile${isLight.value ? 'light' : ''}/${customLang || 'en'}` : ''
  })
  const additionalQueryStringParameters = computed(() => [
    { [SportradarFramedWidgetProperties.ENCODED_URL]: encodeURIComponent(widgetUrl.value) },
  ])

  // Both routes share this page, and each widget needs a frame and a bus of its own.
  const { frameKey, renewFrame } = useFrameKey(() => [iframeName.value, widgetUrl.value])
  // The next one may never come, and the page must not take itself for loaded then.
  watch(frameKey, load.startWaiting)

  // Meant for the moment the frame is mounted: waiting starts before the listeners are attached,
  // so a loaded message always ends a wait that has begun.
  function initPostMessageBus(): void {
    load.startWaiting()
    const bus = openMessageBus(iframeName.value, widget.value.initiator)
    bus.on(
      SportradarPageEvent.heightChanged,
      onHeight((height) => frame.value?.resizeIframe(height + SPARE_HEIGHT)),
    )
    bus.on(SportradarPageEvent.loaded, load.markLoaded)
  }

  async function retry(): Promise<void> {
    // Taken out before the await, so the name added to the set is also the one removed, even if
    // the type changes meanwhile.
    const { config, frameName, fetchConfig } = widget.value
    // With a configuration at hand the frame itself is what failed, and a new frame is enough.
    if (config) return renewFrame()
    // The frame comes with the configuration, unless the page shows the other widget by then.
    retriedFrames.add(frameName)
    // The store's fetch does not reject, so the removal below also runs after a failure. The page
    // then shows as failed again if the configuration is still missing.
    await fetchConfig()
    retriedFrames.delete(frameName)
  }

  return {
    frame,
    internalWidgetLoaded: load.isLoaded,
    hasFailed: computed(() => (widget.value.config ? load.hasFailed.value : !retriedFrames.has(iframeName.value))),
    retry,
    /** Without its configuration the widget would find nothing, and say that there is nothing. */
    isIframeVisible: computed(() => !!widget.value.config),
    frameKey,
    iframeWidgetSrc: useFramedWidgetUrl(iframeName),
    iframeName,
    title: computed(() => $t(widget.value.title)),
    additionalQueryStringParameters,
    initPostMessageBus,
  }
}
