/*
 * Runs the performance tab on a stubbed performance object and a faked clock, and checks that an
 * entry added later is picked up and that an iframe is listed by its origin alone.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { usePerformanceTab } from './usePerformanceTab'

const createTiming = (name: string, initiatorType: string) => ({
  name,
  initiatorType,
  entryType: 'resource',
  transferSize: 300,
  startTime: 5,
  responseEnd: 25,
})

test('what loads while the tab is open joins the list, and a game’s address is not shown', async () => {
  vi.useFakeTimers()
  // Gives the tab's effects an owner outside a component; stopping it ends them even when the test
  // fails.
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const timings = [createTiming('https://app.test/api-1?ops=getBalance', 'fetch')]
  const setResourceTimingBufferSize = vi.fn<(size: number) => void>()
  vi.stubGlobal('performance', {
    // A copy on each call, so the entry pushed later is seen only when the tab reads the timings
    // again.
    getEntriesByType: () => [...timings],
    setResourceTimingBufferSize,
    addEventListener: () => undefined,
  })

  const tab = scope.run(usePerformanceTab)
  if (!tab) throw new Error('No tab')
  tab.filterPattern.value = ''
  expect(setResourceTimingBufferSize).toHaveBeenCalledOnce()
  timings.push(createTiming('https://games.test/play/one-time-token', 'iframe'))
  vi.advanceTimersByTime(1000)
  await nextTick()
  expect(tab.records.value.map(({ name }) => name)).toEqual([
    'https://app.test/api-1?ops=getBalance',
    'https://games.test',
  ])
})
