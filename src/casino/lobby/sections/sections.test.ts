/*
 * Tests the sections on two levels. The choice of a layout, the skeletons and the swiper's
 * arithmetic are checked as plain function calls. The behaviour of a grid section is checked on a
 * mounted component, which mountGrid fills with two games from the fixtures, and is read from the
 * events it emits. Where a test depends on the section's place on the screen, it replaces
 * getBoundingClientRect with a fixed box.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyGridType, LobbyItemType, LobbyItemWidget } from '@/api/enums/casino'
import { describeSkeleton } from '@/casino/lobby/block/describeSection'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { getGridLayout } from './gridLayouts'
import LobbyGridSection from './LobbyGridSection.vue'
import { LobbyItemConfiguration, type LobbySectionProps } from './sectionProps'
import { getColumnCount, isSwiperHasToGetNewItems, toSlides } from './swiperSlides'

const { SWIPE_LIST, SQUARE_SWIPE_LIST, JACKPOT_SWIPE_LIST, LIST } = LobbyItemWidget
const { SMALL } = LobbyGridType

// The cases pin the order of precedence: the missing background counts for a swipe list but not
// for a list or for square games, and the item type beats the widget.
test.each([
  [{ widgetId: SWIPE_LIST, lobbyGridType: SMALL, noBackground: true }, 'column-no-bg-game-small'],
  [{ widgetId: LIST, lobbyGridType: SMALL, noBackground: true }, 'column-game-small'],
  [{ widgetId: SQUARE_SWIPE_LIST, noBackground: true }, 'column-square-game-default'],
  [{ widgetId: JACKPOT_SWIPE_LIST, lobbyItemType: LobbyItemType.GROUPS }, 'column-group'],
])('%o is laid out as %s', (props, layout) => {
  expect(getGridLayout(props)).toBe(layout)
})

test.each([
  { look: { typeId: LobbyItemType.PROMOTIONS, widgetId: SWIPE_LIST, swiperRowsNumber: 2 }, count: 6, hasNames: false },
  { look: { typeId: LobbyItemType.JACKPOTS, widgetId: JACKPOT_SWIPE_LIST }, count: 3, hasNames: false },
  { look: { gridType: SMALL, swiperRowsNumber: 0 }, count: 12, hasNames: false },
  { look: { widgetId: SWIPE_LIST }, count: 6, hasNames: true },
])('in the live casino the skeleton $look has $count tiles, named: $hasNames', ({ look, count, hasNames }) => {
  const { lobbyItems, isItemNameVisible } = describeSkeleton(look, true)
  expect([lobbyItems?.length, isItemNameVisible]).toEqual([count, hasNames])
})

test('a block swiper has its columns by the width, and a swiper no more slides than its limit', () => {
  // The widths sit on the edges of the steps. A step counts only above its value, so 330 gives 2
  // columns and 331 gives 3; 1199 passes four steps and gives 2 + 4 = 6, and 1200 jumps to 8.
  const widths = [330, 331, 440, 600, 800, 1199, 1200]
  expect(widths.map((width) => getColumnCount({ isSwiperBlock: true }, false, width))).toEqual([2, 3, 3, 4, 5, 6, 8])
  // Square tiles are decided before the modal, hence 2 and not 3.
  expect(getColumnCount({ isSwiperBlock: true, isModal: true }, true, 900)).toBe(2)
  // Five tiles in pairs need 5 / 2, rounded up to 3 slides, and the last one is short. With a
  // limit of 2 the fifth tile is left out.
  expect(toSlides([1, 2, 3, 4, 5], 2, 10)).toEqual([[1, 2], [3, 4], [5]])
  expect(toSlides([1, 2, 3, 4, 5], 2, 2)).toHaveLength(2)

  const isNear = (scrollLeft: number) =>
    isSwiperHasToGetNewItems({ scrollLeft, offsetWidth: 100, scrollWidth: 1000, activeSlide: 0 })
  // The border is inclusive: 599 + 4 * 100 = 999 stays below the scroll width of 1000, and 600
  // reaches it.
  expect([isNear(599), isNear(600)]).toEqual([false, true])
})

/**
 * The given props are spread last, so a test can replace the default tiles or their type.
 */
async function mountGrid(props: LobbySectionProps) {
  await setUpCasino()
  const { games } = await useEgsApi().getGames({ gameIds: [GAMES.slot.id, GAMES.secondSlot.id] })
  const section = mount(LobbyGridSection, {
    props: { lobbyItems: games, lobbyItemType: LobbyItemType.GAMES_CATEGORY, ...props },
  })
  // Runs when the test fails as well, so no section stays mounted into the next test.
  onTestFinished(() => section.unmount())
  return section
}

test('only a section with a box and a further page tells where it stands', async () => {
  const section = await mountGrid({ hasNext: true })
  useEventsBus().initialize()
  const scroll = () =>
    useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop: 1, offsetHeight: 800, scrollHeight: 2000 })
  // The box has no height yet, so the section keeps silent although it has a further page.
  scroll()
  expect(section.emitted('section-scroll')).toBeUndefined()

  const measure = vi.spyOn(section.element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 390, 300))
  scroll()
  await section.setProps({ hasNext: false })
  scroll()
  // Of the two scrolls since the box was put in place, the second comes without a further page. It
  // must neither emit nor measure, because measuring on each scroll has a cost.
  expect([section.emitted('section-scroll')?.length, measure.mock.calls.length]).toEqual([1, 1])
})

test.each([
  { top: 0, asks: 1 },
  { top: -300, asks: 0 },
])('a section that grows while it is at $top asks for $asks further pages', async ({ top, asks }) => {
  const section = await mountGrid({ hasNext: true })
  // The box is 300 high, so at 0 its bottom is at 300 and still on the screen, while at -300 its
  // bottom is exactly 0 and counts as passed.
  vi.spyOn(section.element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 390, 300))
  // Three empty places instead of two games change the tile count, which is what the section
  // watches.
  await section.setProps({ lobbyItems: [undefined, undefined, undefined] })
  expect(section.emitted('section-scroll') ?? []).toHaveLength(asks)
})

test('edit mode hands over the games that are still marked when it ends, and opens none', async () => {
  const section = await mountGrid({ configuration: LobbyItemConfiguration.MY_GAMES })
  const pushDL = vi.spyOn(useAnalyticsService(), 'pushDL')
  const toggleEdit = () => section.get('button').trigger('click')
  const tap = ({ name }: { name: string }) => section.get(`button[aria-label="${name}"]`).trigger('click')

  // Edit mode goes on and off without a mark, so there is nothing to delete and no event.
  await toggleEdit()
  await toggleEdit()
  expect(section.emitted('delete-items')).toBeUndefined()

  await toggleEdit()
  // The first game is tapped twice, which marks and unmarks it, so the second game alone is handed
  // over.
  for (const game of [GAMES.slot, GAMES.secondSlot, GAMES.slot]) await tap(game)
  await toggleEdit()
  expect(section.emitted('delete-items')).toEqual([[[GAMES.secondSlot.id]]])
  expect(section.emitted('click-lobby-item')).toBeUndefined()
  // Each tap reports whether the game was marked before it: false for the two marks, true for the
  // tap that takes one back.
  expect(pushDL.mock.calls.map(([, fields]) => fields)).toMatchObject(
    [false, false, true].map((isFavorite) => ({ is_favourite: isFavorite })),
  )
})
