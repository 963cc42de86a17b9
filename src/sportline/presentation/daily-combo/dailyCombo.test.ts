/*
 * Tests the daily combo from the store to the card and the modal: how many selections are drawn,
 * what the slip is handed, how a new odds format reaches an open window, and what failure or a
 * disabled feature leaves behind. setUp() prepares the line, the routes for the event links and
 * the store. Drawing tests use combos from comboOf(), while the others load theirs through the
 * store.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { CustomerConfig } from '@/api/enums/customer'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { itemAt } from '@backend/line/itemAt'
import { eventually } from '@testing/eventually'
import { addLineRoutes } from '@testing/line/linePaths'
import { setUpLine } from '@testing/line/setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'
import DailyComboItem from './DailyComboItem.vue'
import DailyComboView from './DailyComboView.vue'
import ModalComboItem from './ModalComboItem.vue'
import { useDailyComboStore } from './useDailyComboStore'

async function setUp(dailyComboEnabled = true) {
  const line = await setUpLine({ dailyComboEnabled })
  await setUpRouter(line.app, addLineRoutes)
  return { ...line, store: useDailyComboStore() }
}

/**
 * The entries differ only in event and runner. The runner is the position in the list, so two
 * selections of one event, as in [1, 1], still differ from each other.
 */
function comboOf(events: number[]) {
  const names = { family: 'Soccer', urlName: 'final', leagueUrlName: 'cup', regionUrlName: 'north' }
  const competitorsWithLogo = [
    { id: 1, name: 'Valmora' },
    { id: 2, name: 'Santa Iria' },
  ]
  const entry = { ...names, market: 1, odds: 2, kickoff: 1, score: '2 : 1', competitorsWithLogo }
  return { entries: events.map((event, runner) => ({ ...entry, event, runner })) }
}

const handedOver = () => useSlipSelectedEntriesStore().dailyComboToAddToSlip[0]

// The card has room for three rows. Four selections exceed that, so the button takes one row and
// two selections remain, while the modal shows all four. In the last case both selections share an
// event: the two rows have one link between them, and the score '2 : 1' is split between the teams
// of the header.
test.each([
  { events: [], rows: 0, links: 0 },
  { events: [1], rows: 1, links: 1 },
  { events: [1, 2, 3], rows: 3, links: 3 },
  { events: [1, 2, 3, 4], rows: 2, links: 2, seeAll: 'See all 4 selections' },
  { events: [1, 2, 3, 4], isModal: true, rows: 4, links: 4 },
  { events: [1, 1], rows: 2, links: 1, header: 'Valmora2Santa Iria1' },
])('a combo of the events $events shows $rows rows', async ({ events, isModal, rows, links, seeAll, header }) => {
  await setUp()
  const card = mount(DailyComboItem, { props: { data: comboOf(events), isModal } })
  expect([card.findAll('.selection').length, card.findAll('a[href]').length]).toEqual([rows, links])
  // A missing element gives undefined, which equals the column that a table row leaves out.
  expect([card.findAll('.combo__expand')[0]?.text(), card.findAll('.teams')[0]?.text()]).toEqual([seeAll, header])
  card.unmount()
})

test('the card and the modal each tell the slip where the combo came from', async () => {
  const { store } = await setUp()
  // The view is mounted after the load, so that its button is there at once.
  await store.initialRequest()
  const view = mount(DailyComboView)
  const addButton = view.get<HTMLElement>('.combo__add')
  expect(addButton.text()).toContain('Boost +15%')
  addButton.element.click()
  expect(handedOver()).toEqual({ dailyComboSlip: store.dailyComboItems[0], isFromModal: false })
  view.unmount()

  // The modal gets its combo through props, so one that the store does not know will do.
  const data = comboOf([1, 2])
  const modal = mount(ModalComboItem, { props: { modal: { comboItemProps: { data } } } })
  modal.get<HTMLElement>('.combo__add').element.click()
  expect(handedOver()).toEqual({ dailyComboSlip: data, isFromModal: true })
  // Adding from the modal also asks for it to be closed, exactly once.
  expect(modal.emitted('close')).toHaveLength(1)
  modal.unmount()
})

test('a new odds format is asked for at once, and an open window follows the odds', async () => {
  const { store } = await setUp()
  await store.initialRequest()
  const data = itemAt(store.dailyComboItems, 0)
  const modal = mount(ModalComboItem, { props: { modal: { comboItemProps: { data } } } })
  const getTotal = () => modal.get('.combo__add .tabular').text()
  expect(getTotal()).toBe(data.totalOddsStr)

  // The store watches the format and reloads, as it already holds items. The modal was given the
  // old combo, so it shows American odds such as +250 only if it picks up the reloaded one.
  useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
  await eventually(() => expect(getTotal()).toMatch(/^[+-]\d+$/))
  modal.unmount()
})

test('a failed load keeps what is shown, and a failed first one leaves the store not ready', async () => {
  const { store, backend } = await setUp()
  await store.requestDailyCombo()
  // The array itself is kept, so that toBe() below can tell an untouched list from an equal new
  // one.
  const shown = store.dailyComboItems
  expect(shown).not.toHaveLength(0)

  // An empty combo entry makes the load reject. requestDailyCombo() alone never sets isReady, so
  // it is still false from the start.
  backend.addFault({ path: '/api-2/betline/daily-combo', body: JSON.stringify({ dailyComboInfo: [{}] }) })
  await expect(store.initialRequest()).rejects.toThrow()
  expect(store.isReady).toBe(false)
  expect(store.dailyComboItems).toBe(shown)
})

test('switched off, it asks nothing and draws nothing', async () => {
  const { store, sent } = await setUp(false)
  // The disabled request returns before it reaches the API and resolves normally.
  await store.initialRequest()
  expect([sent(''), mount(DailyComboView).text()]).toEqual([[], ''])
})
