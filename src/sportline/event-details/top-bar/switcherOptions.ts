/*
 * Decides which headline slides a reader can switch between. useSwitcherOptions works out from the
 * stores whether the stream and tracker tabs are available; useSwitcherOptionsPresentation turns
 * that into labelled options and finds the active one. A pick goes back through onSwitcherChanged
 * to the store and to analytics.
 */
import { computed } from 'vue'
import { isLiveSportlineEvent } from '@/sportline/data/model/sportEvent'
import {
  MetrikaEvents,
  useSportlineEventDetailsHeadlineAnalytics,
} from '@/sportline/event-details/analytics/headlineAnalytics'
import { HeadlineSlideName, resolveActiveSlideId } from '@/sportline/event-details/headline/HeadlineSlideName'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { useSportlineWidgetsStore } from '@/sportline/event-details/widgets/useSportlineWidgetsStore'
import { isTrackerSwitchedOn } from '@/sportline/event-details/widgets/widgetSwitches'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SwitcherOption } from '@/ui-kit/tabs/switcherProps'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

/**
 * doShowPrematchTracker lets the tracker tab appear for an event that is not live. Either way the
 * tracker itself must be switched on.
 */
export function useSwitcherOptions({ doShowPrematchTracker = false } = {}) {
  const store = useSportlineEventDetailsStore()
  const widgets = useSportlineWidgetsStore()
  const { sendChangeSlideEvent } = useSportlineEventDetailsHeadlineAnalytics()

  /** The event's own word holds the button's place until the trackers' configurations have come. */
  const trackerType = computed(
    () =>
      store.liveWidgetType ?? (widgets.areSportlineConfigsAwaited ? store.sportEventDetails?.liveWidget?.type : null),
  )

  function onSwitcherChanged(id: HeadlineSlideName): void {
    store.saveSwiperSlideId(id)
    sendChangeSlideEvent(MetrikaEvents.EVENT_BUTTONS)
  }

  return {
    isStreamTabAvailable: computed(() => store.isStreamIndicatorAvailable),
    isTrackerTabAvailable: computed(
      () =>
        (doShowPrematchTracker || isLiveSportlineEvent(store.sportEventDetails)) &&
        isTrackerSwitchedOn(trackerType.value, store.sportEventWidgetConfig),
    ),
    defaultSwiperSlideId: computed(() => store.defaultSwiperSlideId),
    onSwitcherChanged,
  }
}

function createOption(id: HeadlineSlideName, iconName: IconName, label: string): SwitcherOption<HeadlineSlideName> {
  return { id, iconName, iconSize: IconSize.SIZE_16, label }
}

export function useSwitcherOptionsPresentation() {
  const { $t } = useI18n()
  // Called without options, so here the tracker tab needs a live event.
  const { isStreamTabAvailable, isTrackerTabAvailable, defaultSwiperSlideId, onSwitcherChanged } = useSwitcherOptions()

  const switcherOptions = computed(() => {
    const { Info, LiveStream, LiveWidget } = HeadlineSlideName
    // Info is in the list whatever the event offers, so the list is not empty, and the order stays
    // info, stream, tracker.
    const options = [createOption(Info, CommonIconName.SCORE_NATIVE, $t('TOVU_EVENT_SLIDE_INFO'))]
    if (isStreamTabAvailable.value) {
      options.push(createOption(LiveStream, CommonIconName.STREAM_NATIVE, $t('TOVU_EVENT_SLIDE_STREAM')))
    }
    if (isTrackerTabAvailable.value) {
      options.push(createOption(LiveWidget, CommonIconName.FIELD_NATIVE, $t('TOVU_EVENT_SLIDE_TRACKER')))
    }
    return options
  })

  // The switcher needs a choice: Info alone gives a length of 1 and hides it, Info with a stream
  // gives 2 and shows it. The active id is resolved against the current options, so it is worked
  // out again when a tab comes or goes.
  return {
    switcherOptions,
    activeSlideId: computed(() => resolveActiveSlideId(switcherOptions.value, defaultSwiperSlideId.value)),
    doShowWidgetSwitcher: computed(() => switcherOptions.value.length > 1),
    onSwitcherChanged,
  }
}
