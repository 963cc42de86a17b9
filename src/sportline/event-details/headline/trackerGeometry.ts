/*
 * Works out how much room the tracker slide takes. One composable tells which trackers need a
 * special height, one turns the tracker's reported size into a height for the slide, and one turns
 * that height into an aspect ratio. The last two are joined by the caller, who passes the
 * size-changed event on to setHeight.
 */
import { computed, ref, shallowRef, toValue } from 'vue'
import { pxToValue } from '@/kernel/dom/cssValues'
import { isNumber } from '@/kernel/guards/guards'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { type SportEvent, sportlineWidgetTypeBetgenius } from '@/sportline/data/model/sportEvent'
import { SportFamily } from '@/sportline/data/model/SportFamily'

export enum HeadlineExtendedHeight {
  BetGeniusWidget = 'betgenius-widget',
  VirtualCricketWidget = 'virtual-cricket-widget',
}

const DEFAULT_ASPECT_RATIO = 1.619
const VIRTUAL_CRICKET_ASPECT_RATIO = 1.1835

export function useHeadlineLayoutExtendedHeight({
  sport,
  sportlineEvent,
}: {
  sport: OptionalSource<Sport>
  sportlineEvent: OptionalSource<Pick<SportEvent, 'liveWidget'>>
}) {
  const extendedHeight = computed(() => {
    const widgetType = toValue(sportlineEvent)?.liveWidget?.type
    // The event's own widget is checked first, so a betgenius tracker wins even for virtual
    // cricket.
    if (widgetType === sportlineWidgetTypeBetgenius) return HeadlineExtendedHeight.BetGeniusWidget
    const isCricket = isSportFamilyEquals(toValue(sport), SportFamily.VirtualCricket)
    return isCricket ? HeadlineExtendedHeight.VirtualCricketWidget : null
  })
  return { extendedHeight }
}

/** The tracker slide's shape: a usual one until the tracker has reported its height. */
export function useHeadlineLayoutWidgetAspectRatio({
  extendedHeight,
}: {
  extendedHeight: OptionalSource<HeadlineExtendedHeight>
}) {
  const container = shallowRef<Pick<HTMLElement, 'clientWidth'> | null>(null)
  const measuredRatio = ref<number>()

  // Takes the width at the moment of the report, so the container must be set by then. A width of
  // 360 and a height of 224 give about 1.607. A missing or zero measure clears the ratio, which
  // avoids a division by zero and brings back the usual shape.
  function setHeight(height?: number | null): void {
    const width = container.value?.clientWidth
    measuredRatio.value = height && width ? width / height : undefined
  }

  const aspectRatio = computed(() => {
    const isCricket = toValue(extendedHeight) === HeadlineExtendedHeight.VirtualCricketWidget
    return measuredRatio.value ?? (isCricket ? VIRTUAL_CRICKET_ASPECT_RATIO : DEFAULT_ASPECT_RATIO)
  })

  return { aspectRatio, container, setHeight }
}

/** Passes a frame's size on with some room to spare. Only `lastWidgetHeight` is capped. */
export function useTrackerWidgetHeightState(
  { widgetMaxHeight = 380, widgetHeightSafeSpace = 24 },
  emit: (event: 'size-changed', size: { height?: number }) => void,
) {
  const lastWidgetHeight = ref(0)

  function onSizeChanged(size: { height?: number | string }): void {
    // Trackers report a number or a CSS length such as '200px'; both become a plain number here.
    const height = isNumber(size.height) ? size.height : pxToValue(size.height)
    lastWidgetHeight.value = Math.min(height ?? 0, widgetMaxHeight)
    // Sends the uncapped height: 500 goes out as 524 while lastWidgetHeight holds 380. An unknown
    // height stays undefined, as adding the spare room would make it look measured.
    emit('size-changed', { ...size, height: height === undefined ? undefined : height + widgetHeightSafeSpace })
  }

  return { lastWidgetHeight, onSizeChanged }
}
