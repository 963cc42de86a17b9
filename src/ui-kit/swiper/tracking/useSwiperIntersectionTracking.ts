/*
 * Turns reports about single slides into view events for ids. `onSlideIntersection` only updates
 * the set of visible slides of each id; a task in the next frame compares those sets with the ids
 * already announced and emits what is new. An id can be announced again once a flush has found it
 * on no visible slide.
 */
import { type MaybeRefOrGetter, toValue, watch } from 'vue'
import type { Sparse } from '@/api/types/common'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useFrameTask } from './useFrameTask'

type TrackedId = string | number
type TrackedItem = Sparse<{ bannerId: string; actionUrl: string; url: string; id: TrackedId }>

interface TrackingOptions {
  /** The items of the slides. When they are others, everything counts as unseen again. */
  getResetKey?: () => readonly TrackedItem[]
  /** Banner views unless given. */
  eventType?: MaybeRefOrGetter<BusEvent.BANNER_ACTIVITY_EVENT | BusEvent.PROMOTION_ACTIVITY_EVENT>
}

/** Reports one view of an id each time it comes into sight, in however many slides it stands. */
export function useSwiperIntersectionTracking({ getResetKey, eventType }: TrackingOptions = {}) {
  const bus = useEventsBus()
  // An emptied set stays in the map, so that the next flush can see that its id has gone.
  const visibleSlides = new Map<TrackedId, Set<unknown>>()
  const announced = new Set<TrackedId>()

  function announce(id: TrackedId): void {
    announced.add(id)
    if (toValue(eventType) === BusEvent.PROMOTION_ACTIVITY_EVENT) {
      bus.emit(BusEvent.PROMOTION_ACTIVITY_EVENT, { type: 'view', promotionId: id })
    } else {
      bus.emit(BusEvent.BANNER_ACTIVITY_EVENT, { type: 'view', bannerId: id })
    }
  }

  // Waiting for the frame lets opposite reports cancel out: an id that leaves one slide and enters
  // another before the flush still has one visible slide and gives no second view.
  const scheduleFlush = useFrameTask(() => {
    for (const [id, slides] of visibleSlides) {
      if (slides.size === 0) announced.delete(id)
      else if (!announced.has(id)) announce(id)
    }
  })

  function onSlideIntersection(isVisible: boolean, slide: unknown, ids: TrackedId | readonly TrackedId[]): void {
    // Accepts a single id as well as a list, for a slide that shows several items.
    for (const id of [ids].flat()) {
      const slides = visibleSlides.get(id) ?? new Set()
      if (isVisible) slides.add(slide)
      else slides.delete(slide)
      visibleSlides.set(id, slides)
    }
    scheduleFlush()
  }

  // The ids are compared as joined text, so a new array with the same ids in the same order resets
  // nothing. Clearing at once, not after the render, keeps reports from the new slides from being
  // wiped.
  watch(
    () =>
      getResetKey?.()
        .map((item) => item.bannerId || item.actionUrl || item.url || item.id)
        .join(),
    () => {
      visibleSlides.clear()
      announced.clear()
    },
    { flush: 'sync' },
  )

  return { onSlideIntersection }
}
