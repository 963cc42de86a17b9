/*
 * Drives the match-of-the-day store against a scripted line, which records the requests sent to a
 * path and plays back prepared answers. The first test checks that no request leaves while the
 * feature is off. The second runs one store through three answers in a row, a good one, one that
 * cannot be built and an empty one, so each step relies on the state left by the step before.
 */
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { wireEvent } from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { useMatchOfTheDaySlipContext, useMatchOfTheDayStore } from './useMatchOfTheDayStore'

const PATH = '/matches-of-the-day'

test('nothing is asked for while the feature is off', async () => {
  const line = await setUpScriptedLine()
  await useMatchOfTheDayStore().initialRequests()
  expect(line.sent(PATH)).toEqual([])
})

test('the match outlives an answer that cannot be built, and goes with an empty one', async () => {
  const line = await setUpScriptedLine({ sportsbook: { isMatchOfTheDayEnabled: true } })
  const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const store = useMatchOfTheDayStore()
  store.setMatchOfTheDaySportEventId('1')

  // Two items come back although the request asks for one: both are kept, and the first is the
  // match.
  line.answerOnce(
    PATH,
    [1, 2].map((id) => ({ id: `item-${id}`, event: wireEvent(id) })),
  )
  await store.initialRequests()
  expect(line.sent(PATH)).toMatchObject([{ limit: '1' }])
  expect(store).toMatchObject({ matchOfTheDay: { id: 'item-1' }, sportlineEvents: [{ id: '1' }, { id: '2' }] })

  // This league makes the parser throw, so item 1 must stay in place.
  line.answerOnce(PATH, [{ id: 'item-3', event: wireEvent(3, { league: { id: 1 } }) }])
  await store.syncState()
  expect(store).toMatchObject({ sportlineEvent: { id: '1' }, sportElement: { key: '1' } })
  expect(logError).toHaveBeenCalledWith('loadMatchOfTheDayEventData error', expect.any(Error))

  line.answerOnce(PATH, [])
  await store.syncState()
  expect(store).toMatchObject({ matchOfTheDayItems: [], sportlineEvent: null, sportElement: null })
  // The id is held apart from the loaded items, so an empty answer leaves it alone.
  expect(useMatchOfTheDaySlipContext().matchOfTheDaySportEventId.value).toBe('1')
  logError.mockRestore()
})
