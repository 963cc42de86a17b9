/*
 * Tests which cards and titles the two list sections draw, with and without outrights, and how the
 * league filter keeps its choice while the data changes. The tests share one sample sport of four
 * events and read the result from the page: event ids from the card links, titles from the h2
 * headings that the slots render.
 */
import { beforeEach, expect, test } from 'vitest'
import { h, nextTick, shallowRef } from 'vue'
import { BetlineType } from '@/sportline/data/wire/betline'
import { wireEvent, wireLeague } from '@testing/line/lineResponses'
import { buildSports, setUpLists, showOnPage } from '@testing/line/setUpLists'
import type { LeagueSlotProps } from './cardListProps'
import EventsListSportSection from './EventsListSportSection.vue'
import SportsListSection from './SportsListSection.vue'

function buildSport() {
  // League 1 holds outright 1 and regular event 2, league 2 regular event 3, and league 3 nothing
  // but outright 4.
  const [sportElement] = buildSports([
    wireEvent(1, { betline: BetlineType.Outright }),
    wireEvent(2),
    wireEvent(3, { league: wireLeague(2) }),
    wireEvent(4, { league: wireLeague(3), betline: BetlineType.Outright }),
  ])
  if (!sportElement) throw new Error('The sample events were refused')
  return sportElement
}

const leagueTitle = { 'league-title': ({ league }: LeagueSlotProps) => h('h2', league.name) }
type Shown = ReturnType<typeof showOnPage>
const titlesOf = ({ page }: Shown) => page.findAll('h2').map((title) => title.text())
/**
 * The last character of the link is the event's number, which works for ids of one digit.
 */
const idsOf = ({ all }: Shown) => all('sportline-event-card-link').map((link) => link.attributes('href')?.at(-1))

// The void drops the result, since Vitest would take a returned function for a cleanup.
beforeEach(async () => void (await setUpLists()))

// Without outrights league 3 is empty and loses its title too. With them, 2 stands before 1
// because outrights follow the regular events of their league.
test.each([
  { isDisplayOutrightEventsEnabled: false, ids: ['2', '3'], titles: ['League 1', 'League 2'] },
  { isDisplayOutrightEventsEnabled: true, ids: ['2', '1', '3', '4'], titles: ['League 1', 'League 2', 'League 3'] },
])('with outrights $isDisplayOutrightEventsEnabled both kinds of list show $ids', ({ ids, titles, ...props }) => {
  const sportElement = buildSport()
  const section = showOnPage(() => h(EventsListSportSection, { sportElement, ...props }, leagueTitle))
  expect([idsOf(section), titlesOf(section)]).toEqual([ids, titles])
  expect(idsOf(showOnPage(() => h(SportsListSection, { sportElements: [sportElement], ...props })))).toEqual(ids)
})

test("the sport's title stands over every league, and not at all without events", () => {
  const slots = { ...leagueTitle, title: () => h('h2', 'Similar') }
  const show = (fields: object) => {
    const sportElement = { ...buildSport(), ...fields }
    return titlesOf(showOnPage(() => h(EventsListSportSection, { sportElement }, slots)))
  }
  // Both slots are given, yet only the sport's title is drawn, once for each of the two leagues
  // that have regular events.
  expect(show({})).toEqual(['Similar', 'Similar'])
  expect(show({ regions: [] })).toEqual([])
})

test('the league filter shows one league at a time', async () => {
  const sport = shallowRef(buildSport())
  const section = showOnPage(() =>
    h(EventsListSportSection, { sportElement: sport.value, doShowLeagueSelection: true }),
  )
  expect(idsOf(section)).toEqual(['2'])
  const { regions, ...rest } = buildSport()
  // The leagues are reversed, but the shown one must stay: the choice follows the league and not
  // its position.
  sport.value = { ...rest, regions: regions.map((region) => ({ ...region, leagues: [...region.leagues].reverse() })) }
  await nextTick()
  expect(idsOf(section)).toEqual(['2'])

  sport.value = buildSport()
  await nextTick()
  const items = section.all('league-section-filter-item')
  await items[1]?.trigger('click')
  expect(idsOf(section)).toEqual(['3'])
  // Two items, as league 3 has only an outright and gets none. The elements were found before the
  // click, but their attributes are read now.
  expect(items.map((item) => item.attributes('data-test-attr-is-active'))).toEqual(['false', 'true'])

  async function keepLeague(id: string) {
    const regions = sport.value.regions.map((region) => ({
      ...region,
      leagues: region.leagues.filter(({ league }) => league.id === id),
    }))
    sport.value = { ...sport.value, regions }
    await nextTick()
    return idsOf(section)
  }
  // League 2 was chosen above and survives the loss of the others.
  expect(await keepLeague('2')).toEqual(['3'])
  sport.value = buildSport()
  // Now the chosen league itself is gone, and the filter falls back to the one that is left.
  expect(await keepLeague('1')).toEqual(['2'])
})
