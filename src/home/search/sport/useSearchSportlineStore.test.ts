import { afterEach, expect, test, vi } from 'vitest'
import { SEARCH_DEBOUNCE_MS } from '@/home/search/searchContent'
import { logger } from '@/kernel/logging/logger'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { EVENTS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { wireEvent, wireLiveEvent } from '@testing/line/lineResponses'
import { setUpApp } from '@testing/setUpApp'
import { parseSportlineSearchResult } from './searchResults'
import { useSearchSportlineStore } from './useSearchSportlineStore'

afterEach(() => vi.useRealTimers())

async function setUp() {
  const app = await setUpApp()
  await feedBootAnswers()
  return app
}

test.each([
  { typed: ['har', 'harbour', ' Harbour-City! '], sent: ['Harbour City'] },
  { typed: ['harbour', 'ha'], sent: [] },
  { typed: ['(.*)?!'], sent: [] },
])('typing $typed searches for $sent', async ({ typed, sent }) => {
  const { restClient } = await setUp()
  const request = vi.spyOn(restClient.constructor.prototype, 'request').mockResolvedValue([])
  const store = useSearchSportlineStore()
  vi.useFakeTimers()

  for (const text of typed) {
    store.setSearchText(text)
    await vi.advanceTimersByTimeAsync(SEARCH_DEBOUNCE_MS - 1)
  }
  expect(request).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)

  expect(request.mock.calls).toMatchObject(sent.map((q) => [{ query: { q: encodeURIComponent(q) } }]))
  expect(store.isSearchInProgress).toBe(false)
})

test('a search goes on to another origin when its own has died', async () => {
  const { backend } = await setUp()
  const store = useSearchSportlineStore()
  backend.addFault({ origin: 'first', path: '/api-2', drop: 'before' })
  store.setSearchText(EVENTS.live.home)
  await eventually(() => expect(store.liveEvents).not.toBeUndefined())
})

test('drops an event that cannot be read, and marks the streams that can be watched or are announced', async () => {
  await setUp()
  vi.spyOn(logger, 'error').mockImplementation(() => {})
  const answer = [wireEvent(1), wireLiveEvent(2), { ...wireEvent(3), league: { id: 1 } }, wireEvent(4)]
  const streams = ['1', '2', '4'].map((eventId) => ({
    eventId,
    sportlineTypes: [SportlineType.Live],
    isPreview: false,
    isUpcoming: eventId === '4',
  }))

  expect(parseSportlineSearchResult(answer, useSportlineSettingsStore().parseSportlineSettings, streams)).toMatchObject(
    {
      liveEvents: [{ id: '2', streamAvailable: true }],
      prematchEvents: [
        { id: '1', streamAvailable: false },
        { id: '4', streamAvailable: true },
      ],
    },
  )
})
