/*
 * Reports how customers move through the headline's slides, as user actions in the analytics
 * service. The methods returned here pick a category and event keys, and sendUserAction nests them
 * as one object under the category before pushing. The service is looked up at each send, not when
 * the composable is set up.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export enum MetrikaCategory {
  SWIPER_NAVIGATION = 'swiperNavigation',
  BUTTONS_NAVIGATION = 'buttonsNavigation',
}

export enum MetrikaEvents {
  EVENT_KNOBS = 'knobs',
  EVENT_SWIPE = 'swipe',
  EVENT_BUTTONS = 'buttons',
  EVENTS_CAROUSEL = 'carousel',
  EVENTS_CHANGE_SLIDE = 'changeSlide',
  EVENTS_IS_AVAILABLE = 'isAvailable',
  EVENTS_CLICKS = 'clicks',
}

function sendUserAction(category: MetrikaCategory, events: Partial<Record<MetrikaEvents, unknown>>): void {
  useAnalyticsService().push(YandexEvent.USER_ACTIONS, { [category]: events })
}

export function useSportlineEventDetailsHeadlineAnalytics() {
  const { SWIPER_NAVIGATION, BUTTONS_NAVIGATION } = MetrikaCategory
  return {
    /** A move round the end of the slides. */
    sendCarouselEvent: (kind = MetrikaEvents.EVENT_KNOBS) =>
      sendUserAction(SWIPER_NAVIGATION, {
        [MetrikaEvents.EVENTS_CAROUSEL]: kind,
        [MetrikaEvents.EVENTS_CHANGE_SLIDE]: kind,
      }),
    // A step between neighbouring slides. It sends one key, where a carousel move sends the same
    // kind under both keys, so slide changes can be counted from changeSlide alone.
    sendChangeSlideEvent: (kind = MetrikaEvents.EVENT_KNOBS) =>
      sendUserAction(SWIPER_NAVIGATION, { [MetrikaEvents.EVENTS_CHANGE_SLIDE]: kind }),
    sendAvailableButtonsNavigation: (value: unknown) =>
      sendUserAction(BUTTONS_NAVIGATION, { [MetrikaEvents.EVENTS_IS_AVAILABLE]: value }),
    sendSelectButtonsNavigation: (value: unknown) =>
      sendUserAction(BUTTONS_NAVIGATION, { [MetrikaEvents.EVENTS_CLICKS]: value }),
  }
}
