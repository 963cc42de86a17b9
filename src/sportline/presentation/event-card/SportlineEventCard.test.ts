/*
 * Tests the event card in its layouts: the number of runners, where a tap leads, how expandable
 * cards open and close, and what the upper part says for live events and outrights. The cards are
 * built from one sample event with overridden fields and rendered on a page with a router, so
 * navigation is checked by the route reached. Texts are compared as the page joins them, without
 * spaces between neighbouring elements.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import VSwiperCss from '@/ui-kit/swiper/VSwiperCss.vue'
import { eventually } from '@testing/eventually'
import { sampleMarket, sampleMatchProgress } from '@testing/line/lineRecords'
import { expectPage } from '@testing/routing/sampleRoutes'
import { sampleListItem, setUpLists, showOnPage } from '@testing/line/setUpLists'
import type { SportlineEventCardLayout } from './cardLayouts'
import SportlineEventCard from './SportlineEventCard.vue'

const EVENT_PAGE = '/bets/soccer/region-1/league-1/1-event-1'
const markets = [sampleMarket(10), sampleMarket(20)]

/**
 * The fields are spread after the default markets, so a test can replace these, for example with
 * an empty list.
 */
function showCard(cardLayout: SportlineEventCardLayout | undefined, fields?: Partial<SportEvent>, props?: object) {
  const item = sampleListItem(1, { markets, ...fields })
  return showOnPage(() => h(SportlineEventCard, { ...item, cardLayout, ...props }))
}

beforeEach(async () => void (await setUpLists()))

// Each sample market has three runners. The short and high cards draw one market, the swipeable
// card both, hence six.
test.each([
  { layout: 'short', header: 'League 1', runners: 3 },
  { layout: 'high', header: 'Sport 1League 1', runners: 3 },
  { layout: 'swipeable', header: 'League 1', runners: 6 },
] as const)('a $layout card has $runners runners, and a tap opens the event', async ({ layout, header, runners }) => {
  const { page, get, all } = showCard(layout)
  expect(page.get('.card-header').text()).toBe(header)
  expect(page.find('.card-header button').exists()).toBe(false)
  expect(all('sportline-runner')).toHaveLength(runners)

  // Vue Router's own links leave a click with Shift to the browser; the card has to open the event
  // even so.
  await get('sportline-event-card-link').trigger('click', { shiftKey: true })
  await expectPage(useAppRouter(), EVENT_PAGE)
})

test('expandable cards open in place, one at a time', async () => {
  const items = [sampleListItem(1), sampleListItem(2)]
  // The page owns the open id and both cards get the same one, so opening one card closes the
  // other.
  const openId = shallowRef<string | null>(null)
  const onChange = vi.fn((id: string | null) => (openId.value = id))
  const { page, all } = showOnPage(() =>
    items.map((item) =>
      h(SportlineEventCard, {
        ...item,
        cardLayout: 'expandable',
        expandedEventId: openId.value,
        'onUpdate:expanded-event-id': onChange,
      }),
    ),
  )
  const expanded = () => all('sportline-event-card').map((card) => card.classes('card-frame--expanded'))
  const tap = (index: number) => all('sportline-event-card-link')[index]?.trigger('click')

  // The first tap opens card 2, the second hits the card that is already open, and the third moves
  // the opening to card 1.
  for (const index of [1, 1, 0]) await tap(index)
  expect(expanded()).toEqual([true, false])
  await page.get('.card-header__control--open').trigger('click')
  await expectPage(useAppRouter(), EVENT_PAGE)

  await page.get('.card-header__control--close').trigger('click')
  expect(expanded()).toEqual([false, false])
  // One entry for each update: '2', then '1', then null for the closing. The second tap on card 2
  // and the control that opens the page sent none.
  expect(onChange.mock.calls.flat()).toEqual(['2', '1', null])
})

test('a closed card keeps the market that it was swiped to', async () => {
  const { page, get, texts } = showCard('expandable')
  await get('sportline-event-card-link').trigger('click')
  // The swiper's event is emitted by hand instead of scrolling; activeSlide counts from zero, so 1
  // is the second market.
  page.getComponent(VSwiperCss).vm.$emit('scroll', { scrollLeft: 1, offsetWidth: 1, scrollWidth: 2, activeSlide: 1 })
  await nextTick()
  await page.get('.card-header__control--close').trigger('click')

  // The closed card draws a single market, and it has to be the one swiped to rather than the
  // first.
  expect(texts('card-market-name')).toEqual(['Market 20'])
  expect(texts('sportline-runner-name')).toEqual(['Runner 201', 'Runner 202', 'Runner 203'])
})

test('without markets a card leads to the others, or is locked', async () => {
  // With no markets and no count of others there is nothing to lead to, so the button is disabled.
  expect(showCard('swipeable', { markets: [], moreCount: {} }).page.get('button').element.disabled).toBe(true)

  const more = showCard('swipeable', { markets: [], moreCount: { markets: 12 } }).page.get('button')
  expect(more.text()).toBe('All +12')
  await more.trigger('click')
  await expectPage(useAppRouter(), EVENT_PAGE)
})

const clock = { mainTime: { minutes: 12, seconds: 0 }, timeDirection: 'Direct' } as const
/**
 * The given progress is spread after the clock and may override it.
 */
const live = (progress: object) => ({
  type: SportlineType.Live,
  matchProgress: sampleMatchProgress({ ...clock, ...progress }),
})
/**
 * Months count from zero in Date.UTC, so this is noon on 20 May 2030.
 */
const outright = { isOutright: true, outrightName: 'Winner', endDate: Date.UTC(2030, 4, 20, 12) }

test.each<{
  name: string
  layout?: SportlineEventCardLayout
  fields: Partial<SportEvent>
  props?: object
  text: RegExp
}>([
  { name: 'a total and a clock', fields: live({}), text: /Host 12:112:001st halfGuest 1$/ },
  {
    name: 'penalties and no clock',
    fields: live({ penaltyScore: { host: '4', guest: '3' } }),
    text: /Host 121431st halfGuest 1$/,
  },
  { name: 'no live block without a progress', fields: { type: SportlineType.Live }, text: /Host 1Guest 1$/ },
  {
    name: 'the label in place of the time',
    fields: {},
    props: { upcomingLabelType: 'static-label' },
    text: /Host 1Starting soonGuest 1$/,
  },
  { name: 'the settlement of an outright', fields: outright, text: /\(.+2030\)Winner$/ },
  { name: 'no settlement when high', layout: 'high', fields: outright, text: /:\d\dWinner$/ },
  { name: 'a live outright without its name', fields: { ...outright, ...live({}) }, text: /1st half$/ },
])('the upper part shows $name', async ({ layout, fields, props, text }) => {
  const { get } = showCard(layout, fields, props)
  // The patterns are tied to the end of the text only, so whatever stands before the matched part
  // does not matter.
  await eventually(() => expect(get('sportline-event-card-link').text()).toMatch(text))
})
