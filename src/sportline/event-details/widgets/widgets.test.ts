/*
 * Checks three things about the widgets: how their configurations are fetched, how a tracker entry
 * is chosen and how a frame's loading is timed. The first test runs the store against a fake
 * backend, the second calls the choosing function directly and the third uses fake timers.
 */
import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { findSportRadarTrackerWidgetConfig } from './trackers/useSportradarLiveMatchTrackerWidget'
import { FRAME_LOAD_TIMEOUT_MS, useFrameLoadState } from '@/ui-kit/frames/useFrameLoadState'
import { useSportlineWidgetsStore } from './useSportlineWidgetsStore'

test('a configuration is fetched once, and a failed one again', async () => {
  const { backend } = await setUpApp()
  const log = vi.spyOn(logger, 'error').mockReturnValue()
  const store = useSportlineWidgetsStore()
  // Fails just the first request, so the first round logs an error and the second one succeeds.
  backend.addFault({ operation: 'getLSportsWidgetConfiguration', times: 1, error: { errorCode: 'UNEXPECTED' } })

  await store.fetchSportlineConfigs()
  expect(log).toHaveBeenCalledWith('An error occurred while updating LSportsConfig data', expect.any(Error))
  expect(store.isActiveLSportWidgetSport('icehockey').value).toBe(false)

  await store.fetchSportlineConfigs()
  expect(store.isActiveLSportWidgetSport('icehockey').value).toBe(true)
  expect(store.isActiveLSportWidgetSport('tennis').value).toBe(false)
  // Two rounds, yet one request: the configuration that arrived in the first round was kept.
  expect(backend.inputsOf('getBetgeniusWidgetConfiguration')).toHaveLength(1)
})

test.each([
  { family: 'Soccer', name: 'first' },
  { family: 'Tennis', name: 'any sport' },
])('the tracker entry of $family is "$name"', ({ family, name }) => {
  // Soccer matches in either case and takes order 1 over order 2, although it is listed later.
  // Tennis has only an inactive entry and falls back to the one without a sport.
  const entries = [
    { active: true, name: 'any sport', order: 0 },
    { active: false, sport: 'Tennis', name: 'off' },
    { active: true, sport: 'SOCCER', name: 'second', order: 2 },
    { active: true, sport: 'soccer', name: 'first', order: 1 },
  ]
  expect(findSportRadarTrackerWidgetConfig(entries, family)?.name).toBe(name)
})

test('a frame that stays silent fails, and a late load recovers it for good', () => {
  vi.useFakeTimers()
  const { result: load } = mountKeptAlive(useFrameLoadState)
  load.startWaiting()
  vi.advanceTimersByTime(FRAME_LOAD_TIMEOUT_MS)
  expect(load.hasFailed.value).toBe(true)

  load.markLoaded()
  // Lets the full timeout pass once more, to show that no timer is left to turn the loaded frame
  // into a failed one.
  vi.advanceTimersByTime(FRAME_LOAD_TIMEOUT_MS)
  expect([load.isLoaded.value, load.hasFailed.value]).toEqual([true, false])
  vi.useRealTimers()
})
