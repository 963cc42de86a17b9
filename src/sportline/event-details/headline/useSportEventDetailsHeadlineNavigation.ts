/*
 * Turns touches on the headline into requests for another slide. The start of a touch is
 * remembered, its end gives the distance, and a long enough swipe moves one step and is reported
 * to analytics. The active slide is not changed here: the caller does that when it is asked.
 */
import { type MaybeRefOrGetter, toValue } from 'vue'
import {
  MetrikaEvents,
  useSportlineEventDetailsHeadlineAnalytics,
} from '@/sportline/event-details/analytics/headlineAnalytics'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import type { HeadlineSlide, HeadlineSlideName } from './HeadlineSlideName'

const MIN_SWIPE_DISTANCE = 30

type Touches = ArrayLike<Pick<Touch, 'pageX'>>

/** A sideways swipe asks for the next or the previous slide, round the ends. */
export function useSportEventDetailsHeadlineNavigation(
  { activeSlideId }: { activeSlideId: MaybeRefOrGetter<HeadlineSlideName> },
  { emitSlideChanged }: { emitSlideChanged: (id: HeadlineSlideName) => void },
  slides: MaybeRefOrGetter<readonly HeadlineSlide[]>,
) {
  const fullscreen = useAppFullscreenStore()
  const { sendCarouselEvent, sendChangeSlideEvent } = useSportlineEventDetailsHeadlineAnalytics()
  let startX = 0

  function move(step: 1 | -1): void {
    const list = toValue(slides)
    const index = list.findIndex(({ id }) => id === toValue(activeSlideId)) + step
    // The remainder wraps the end and at() the start: of three slides, index 3 becomes 0, and -1
    // means the last. An empty list gives no target.
    const target = list.at(index % list.length)
    if (!target) return
    emitSlideChanged(target.id)
    // The unwrapped index finds nothing beyond either end, which marks the move as one round the
    // carousel.
    if (list[index]) sendChangeSlideEvent(MetrikaEvents.EVENT_SWIPE)
    else sendCarouselEvent(MetrikaEvents.EVENT_SWIPE)
  }

  function handleTouchStart({ touches }: { touches: Touches }): void {
    startX = touches[0]?.pageX ?? 0
  }

  function handleTouchEnd({ changedTouches }: { changedTouches: Touches }): void {
    if (toValue(slides).length < 2 || fullscreen.isAppInFullscreenMode) return
    // Positive when the finger went left, which means the next slide. A missing touch counts as no
    // distance.
    const distance = startX - (changedTouches[0]?.pageX ?? startX)
    if (Math.abs(distance) > MIN_SWIPE_DISTANCE) move(distance > 0 ? 1 : -1)
  }

  return { handleTouchStart, handleTouchEnd }
}
