/*
 * Checks the headline's moving parts: swiping between slides, the tracker's measurements, pinning
 * on scroll and the text of the live line. The composables are called directly with plain objects
 * in place of touches and elements, while the two components are mounted. Cases sit on either side
 * of a limit where there is one.
 */
import { mount } from '@vue/test-utils'
import { describe, expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { sampleMatchProgress } from '@testing/line/lineRecords'
import { setUpLine } from '@testing/line/setUpLine'
import { HeadlineSlideName } from './HeadlineSlideName'
import MatchLiveProgress from './MatchLiveProgress.vue'
import StickyInfo from './StickyInfo.vue'
import { useHeadlineLayoutWidgetAspectRatio, useTrackerWidgetHeightState } from './trackerGeometry'
import { useSportEventDetailsHeadlineNavigation } from './useSportEventDetailsHeadlineNavigation'

const { Info, LiveStream, LiveWidget } = HeadlineSlideName
const ALL = [Info, LiveStream, LiveWidget]

// The limit itself is not enough: 30 pixels do nothing, 31 move. The third and fourth rows go
// round the ends, and the last shows that a single slide has nowhere to go.
test.each([
  { slides: ALL, from: Info, distance: 31, to: [LiveStream] },
  { slides: ALL, from: Info, distance: 30, to: [] },
  { slides: ALL, from: LiveWidget, distance: 31, to: [Info] },
  { slides: ALL, from: Info, distance: -31, to: [LiveWidget] },
  { slides: [Info], from: Info, distance: 99, to: [] },
])('a swipe of $distance to the left on $from asks for $to', async ({ slides, from, distance, to }) => {
  await setUpLine()
  const asked: HeadlineSlideName[] = []
  const swipe = useSportEventDetailsHeadlineNavigation(
    { activeSlideId: from },
    { emitSlideChanged: (id) => asked.push(id) },
    slides.map((id) => ({ id })),
  )

  swipe.handleTouchStart({ touches: [{ pageX: 200 }] })
  swipe.handleTouchEnd({ changedTouches: [{ pageX: 200 - distance }] })

  expect(asked).toEqual(to)
})

// The ratio uses the full height plus 24 of spare room, and the cap of 380 applies to
// lastWidgetHeight alone. So '200px' gives 360 / 224, and 500 gives 360 / 524 although 380 is
// kept. Without a height the usual 1.619 stands.
test.each([
  { height: '200px', capped: 200, ratio: 360 / 224 },
  { height: 500, capped: 380, ratio: 360 / 524 },
  { height: undefined, capped: 0, ratio: 1.619 },
])('a tracker of the height $height shapes its slide', ({ height, capped, ratio }) => {
  const { aspectRatio, container, setHeight } = useHeadlineLayoutWidgetAspectRatio({ extendedHeight: null })
  const frame = useTrackerWidgetHeightState({}, (_event, size) => setHeight(size.height))
  // The width has to be there before the size is reported, because setHeight reads it at that
  // moment.
  container.value = { clientWidth: 360 }

  frame.onSizeChanged({ height })

  expect([frame.lastWidgetHeight.value, aspectRatio.value]).toEqual([capped, ratio])
})

test('the sticky holder pins only beyond its breakpoint, and reports changes alone', async () => {
  await setUpLine()
  const onChange = vi.fn()
  mount(StickyInfo, { props: { breakpoint: 100, 'onChange-fixed-state': onChange } })

  // 100 equals the breakpoint and does not pin. 101 pins, 300 changes nothing, 100 lets go and 0
  // changes nothing, which leaves two reports from five scrolls.
  for (const scrollTop of [100, 101, 300, 100, 0]) {
    useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop, offsetHeight: 800, scrollHeight: 2000 })
  }

  expect(onChange.mock.calls).toEqual([[{ state: true }], [{ state: false }]])
})

describe('the live line', () => {
  // Without mainTime the expected texts consist of the stage and the scores alone.
  const matchProgress = sampleMatchProgress({
    stage: 'Half',
    totalScore: { host: '2', guest: '1' },
    totalScoreDetails: { host: ['2'], guest: ['1'] },
    mainTime: undefined,
  })

  // Handball shows the score details in brackets where soccer shows the stage alone; the shortened
  // form adds both the details and the total.
  test.each([
    { family: 'soccer', isShorten: false, text: 'Half' },
    { family: 'handball', isShorten: false, text: 'Half (2:1)' },
    { family: 'soccer', isShorten: true, text: 'Half (2:1) 2:1' },
  ])('of $family, shortened: $isShorten, reads "$text"', async ({ text, ...props }) => {
    await setUpLine()
    expect(mount(MatchLiveProgress, { props: { ...props, matchProgress } }).text()).toBe(text)
  })
})
