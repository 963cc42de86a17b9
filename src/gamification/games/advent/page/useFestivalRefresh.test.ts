/*
 * Counts the requests for the festival's state that follow the end of a countdown, under fake
 * timers and with the store's request replaced by a spy. The composable needs a mounted component,
 * since it hooks into mounting and unmounting.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { eventually } from '@testing/eventually'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { useFestivalRefresh } from './useFestivalRefresh'

// The first refresh comes at once and the retries 5 seconds apart. With no change that makes 1 + 3
// = 4; a new moment is noticed after the first retry, which makes 2; leaving clears the timer,
// which leaves 1.
test.each([
  { next: 'nothing', refreshes: 4 },
  { next: 'a new moment', refreshes: 2 },
  { next: 'leaving the page', refreshes: 1 },
])('the end of a countdown, followed by $next, brings $refreshes refreshes', async ({ next, refreshes }) => {
  await setUpPromotions({})
  const store = useAdventStore()
  await eventually(() => expect(store.isActionDataLoading).toBe(false))
  const ask = vi.spyOn(store, 'setFestivalDate').mockResolvedValue()
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  let festival!: ReturnType<typeof useFestivalRefresh>
  const page = mount({
    setup() {
      festival = useFestivalRefresh(() => false)
      return () => null
    },
  })
  // Mounting has asked once by itself, and that call must not count.
  ask.mockClear()

  let moment = 1
  festival.refreshUntilChanged(() => moment)
  await vi.advanceTimersByTimeAsync(1000)
  if (next === 'a new moment') moment = 2
  if (next === 'leaving the page') page.unmount()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(ask).toHaveBeenCalledTimes(refreshes)
})
