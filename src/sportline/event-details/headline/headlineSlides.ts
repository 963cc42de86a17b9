/*
 * Decides which slides an event's headline offers, which one is active and what the tracker slide
 * is given. The sources may be refs, getters or plain values and are read inside computed values,
 * so changes flow through by themselves. widgetProperties comes first: whether it is null decides
 * if the tracker slide is listed, and the list in turn decides whether the chosen slide can be
 * active.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import {
  isLiveSportlineEvent,
  type LiveWidget,
  type LiveWidgetType,
  type SportEventDetails,
} from '@/sportline/data/model/sportEvent'
import type { SportEventWidgetConfig } from '@/sportline/event-details/widgets/widgetSwitches'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { type HeadlineSlide, HeadlineSlideName, resolveActiveSlideId } from './HeadlineSlideName'

/**
 * The literal type tells the members of the union apart, so a check of type also narrows props to
 * what that tracker needs.
 */
interface Tracker<Type extends LiveWidgetType, Props> {
  type: Type
  props: Props & {
    isFloatingModeEnabled: boolean
    isFloatingModeAllowed?: boolean
    isActive?: boolean
    aspectRatio?: number
  }
}

/** Which tracker the slide shows, and what that one needs. */
export type WidgetProperties =
  | Tracker<'betgenius', { liveWidget: LiveWidget; locale: string }>
  | Tracker<'lsports', { sportEventDetails: SportEventDetails }>
  | Tracker<'sportradar', { sportlineEvent: SportEventDetails; sport: Sport }>

interface HeadlineSources {
  sportEventDetails: MaybeRefOrGetter<SportEventDetails>
  defaultSlideId: OptionalSource<HeadlineSlideName>
  isStreamIndicatorAvailable: OptionalSource<boolean>
  widgetConfig: OptionalSource<SportEventWidgetConfig>
  liveWidgetType: OptionalSource<LiveWidgetType>
}

export function useBaseSportEventDetailsHeadline(sources: HeadlineSources) {
  const i18n = useI18nStore()

  const widgetProperties = computed((): WidgetProperties | null => {
    const event = toValue(sources.sportEventDetails)
    const type = toValue(sources.liveWidgetType)
    // A configuration that has not arrived counts as floating switched off. The one switch is
    // handed to all three trackers.
    const isFloatingModeEnabled = !!toValue(sources.widgetConfig)?.sportRadarWidgetFloatingEnabled

    // Comes before the check for a live event, so this tracker is offered before and after play as
    // well.
    if (type === 'sportradar') {
      return { type, props: { isFloatingModeEnabled, sportlineEvent: event, sport: event.sport } }
    }
    // The trackers below need a live event. The guard also narrows the type, which makes
    // liveWidget readable further down.
    if (!isLiveSportlineEvent(event)) return null
    if (type === 'lsports') return { type, props: { isFloatingModeEnabled, sportEventDetails: event } }
    // An absent type ends here, and so does a betgenius event without its liveWidget record.
    if (type !== 'betgenius' || !event.liveWidget) return null
    return { type, props: { isFloatingModeEnabled, liveWidget: event.liveWidget, locale: i18n.lang } }
  })
  const isLiveWidgetAvailable = computed(() => !!widgetProperties.value)

  /** In the order of swiping. */
  const switcherSlidesIds = computed(() => {
    // The information slide is there unconditionally, so the list is not empty and the fallback of
    // the active slide is on offer. With a stream but no tracker the list is info, live-stream.
    const slides: HeadlineSlide[] = [{ id: HeadlineSlideName.Info }]
    if (toValue(sources.isStreamIndicatorAvailable)) slides.push({ id: HeadlineSlideName.LiveStream })
    if (isLiveWidgetAvailable.value) slides.push({ id: HeadlineSlideName.LiveWidget })
    return slides
  })
  // The chosen id itself is left alone: if its slide drops out, the information shows, and the
  // choice takes effect again once the slide is back.
  const activeSlideId = computed(() => resolveActiveSlideId(switcherSlidesIds.value, toValue(sources.defaultSlideId)))

  return { activeSlideId, switcherSlidesIds, isLiveWidgetAvailable, widgetProperties }
}
