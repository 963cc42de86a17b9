/*
 * Checks what the sportline reports leave in the data layer, and which source label a bet gets
 * after different routes through the app. Before each test a new app and router are set up, the
 * data layer is emptied and event '1' is cached, so reports about that event can be filled in.
 * Handlers that pass through provide and inject are obtained with `injectBelow`, and the label
 * tests then move the router.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick } from 'vue'
import { logger } from '@/kernel/logging/logger'
import type { AppRouter } from '@/routing/AppRouter'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { addLineRoutes } from '@testing/line/linePaths'
import { wireEvent, wireList } from '@testing/line/lineResponses'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useInjectGtmSourceLabel } from './betSource'
import { sendLeagueStatisticsExpandClick, sendMarketTabsClick } from './detailsEvents'
import { sendMarketColumnSwipe } from './listEvents'
import * as hooks from './listHooks'
import { useProvideDetailPageBetAddLabel } from './sourceLabels'

const LEAGUE = '/bets/soccer/north/2-cup'
const EVENT = '/bets/soccer/north/cup/1-final'
let router: AppRouter

/**
 * A component does not inject what it provides itself, so this mounts a parent that provides and a
 * child that injects. Neither is unmounted here, which keeps a returned ref up to date while a
 * test navigates.
 */
function injectBelow<Value>(useProvider: () => void, useInjection: () => Value): Value {
  const values: Value[] = []
  const Child = { setup: () => (values.push(useInjection()), () => null) }
  mount({ setup: () => (useProvider(), () => h(Child)) })
  if (!values[0]) throw new Error('Nothing was injected')
  return values[0]
}

async function visit(...paths: string[]) {
  for (const path of paths) {
    await router.push(path)
    // Lets watchers of the route see each page. Without the tick, several pushes could reach them
    // as one change.
    await nextTick()
  }
}

beforeEach(async () => {
  const { app } = await setUpApp()
  await feedBootAnswers()
  // The router is set up on the app, so the app has to exist first.
  router = await setUpRouter(app, addLineRoutes)
  vi.stubGlobal('dataLayer', [])
  // The reports look events up in this storage. Only event 1 is put there, which makes '404' an
  // unknown id.
  useBroadcastSelected().updateDataInStorageByResponse({
    response: reuseEventsResponse(undefined, wireList([wireEvent(1)])),
  })
})

test('a report describes the cached event, and one about an unknown event is only logged', () => {
  const error = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const report = injectBelow(
    () => hooks.useProvideToggleFavoriteEventAnalytics(),
    hooks.useInjectToggleFavoriteEventAnalytics,
  )
  report({ sportlineEvent: '1', isFavorite: true })
  report({ sportlineEvent: '1', isFavorite: false, label: 'Header' })
  report({ sportlineEvent: '404', isFavorite: true })

  // An array given to `toMatchObject` must match in length too, so the two entries also prove that
  // the report about '404' was not sent. The first report names no label and gets 'List'.
  expect(dataLayerEntries('sportEventAddToFavorite')).toMatchObject([
    {
      event_id: '1',
      bet_line: 'PREMATCH',
      team_away_name: 'Guest 1',
      tournament_league: 'League 1',
      event_label: 'List',
      status: 'Checked',
    },
    { event_label: 'Header', status: 'Unchecked' },
  ])
  expect(error).toHaveBeenCalledExactlyOnceWith('Empty AddToFavoriteEventGTMEvent metric event', {
    data: '404',
    isFavorite: true,
  })
})

test("a league's statistics report blanks the fields of an event", () => {
  sendLeagueStatisticsExpandClick('1', { clickText: 'Table' })
  const [entry] = dataLayerEntries('actionButton')
  expect(entry).toMatchObject({ tournament_league_id: '1', click_text: 'Table' })
  // The key has to exist with the value undefined; a record without the key would fail here.
  expect(entry).toHaveProperty('event_id', undefined)
})

test('a tap is reported with a text only where its control has one', () => {
  sendMarketTabsClick('1', { clickText: 'Goals' })
  sendMarketColumnSwipe('1')
  const [tab, swipe] = dataLayerEntries('actionButton')
  expect(tab).toMatchObject({ event_id: '1', event_action: 'Sport event market switcher click', click_text: 'Goals' })
  expect(swipe).toMatchObject({ event_action: 'Swipe event card', event_label: 'Mini event card' })
  // The swipe has no text, and the key must then be missing altogether rather than undefined.
  expect(swipe).not.toHaveProperty('click_text')
})

test('outside a provider a handler only warns', () => {
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {})
  // The empty provider provides nothing, so the child receives the hook's fallback handler.
  injectBelow(() => {}, hooks.useInjectSendMoreRunnersClickAnalytics)('1')
  expect(warn).toHaveBeenCalledWith('More runners click analytics is not provided')
  expect(dataLayerEntries('actionButton')).toEqual([])
})

// The routes show that the label depends on more than the page just left: the same league gives
// 'Top league from home' when opened from home, but 'League list' after the live page. A detour
// through the login page keeps the label that the event already had.
test.each([
  { paths: [EVENT], label: 'Home page' },
  { paths: [LEAGUE, EVENT], label: 'Top league from home' },
  { paths: ['/bets/BEST-ODDS', EVENT], label: 'League list' },
  { paths: ['/live', LEAGUE, EVENT], label: 'League list' },
  { paths: ['/live', EVENT, '/login', EVENT], label: 'Live page' },
  { paths: ['/live', EVENT, '/bets/soccer/north/cup/2-other'], label: 'Event details' },
])('from home through $paths a bet is reported as "$label"', async ({ paths, label }) => {
  // The label is injected before the first visit, so it has to follow the navigation through its
  // ref.
  const sourceLabel = injectBelow(useProvideDetailPageBetAddLabel, useInjectGtmSourceLabel)
  await visit(...paths)
  expect(sourceLabel.value).toBe(label)
})

test("a link's own label holds for the next page only", async () => {
  const onLink = injectBelow(
    () => hooks.useProvideEventDetailsLinkClickAnalytics('Similar', BetAddLabel.RELATED_EVENTS),
    hooks.useInjectEventDetailsLinkClickAnalytics,
  )
  // This is a separate tree from the link's, so the label has to travel through state outside the
  // components.
  const sourceLabel = injectBelow(useProvideDetailPageBetAddLabel, useInjectGtmSourceLabel)

  onLink('1')
  await visit(EVENT)
  expect(sourceLabel.value).toBe('Related events')

  // The live page is the next page this time and uses the link's label up, so the event after it
  // is reported as coming from there.
  onLink('1')
  await visit('/live', EVENT)
  expect(sourceLabel.value).toBe('Live page')
})
