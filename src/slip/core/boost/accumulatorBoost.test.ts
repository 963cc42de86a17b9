/*
 * Checks the accumulator boost from the site's settings to the figures in the slip and the page
 * that explains it. Most tests share fillSlip, which starts the app, logs in, adds selections and
 * stakes 10. They then read the boost store, which draws on the slip, the stake and the freebet
 * mode. Both kinds of boost are covered: a multiplier of the odds, and a share of the net win. The
 * last test calls the sorting of the steps directly.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { SlipTypeId } from '@/api/enums/bets'
import { logger } from '@/kernel/logging/logger'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { type SelectionIds, SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { getSortedBoostSettings } from './boostSteps'
import { useAccumulatorBoost } from './useAccumulatorBoost'
import { useAccumulatorBoostStore } from './useAccumulatorBoostStore'
import { useWinBoostInfoPage } from './useWinBoostInfoPage'
import { useWinInfoRoute } from './useWinInfoRoute'

/** At 1.42, 2.35, 1.95 and 2.60, which multiply to 16.91. */
const FOUR = [SELECTIONS.liveHome, SELECTIONS.secondLiveHome, SELECTIONS.prematchHome, SELECTIONS.featuredHome]
/**
 * The order is descending on purpose of the lookup: it takes the last step that is reached, so
 * without sorting four selections would get the step for three, 5 instead of 15.
 */
const UNSORTED_STEPS = [
  { count: 4, boost: 1.15 },
  { count: 3, boost: 1.05 },
]

/**
 * The backend is prepared before the boot answers are fed, so the app starts with the settings of
 * the test. The stake is entered only once all the selections are in the slip.
 */
async function fillSlip(selections: SelectionIds[], prepare: (backend: Backend) => unknown) {
  const { backend } = await setUpApp()
  prepare(backend)
  await feedBootAnswers()
  await logIn()
  const slip = useSlipInfoStore()
  for (const ids of selections) {
    const names = { eventName: 'Event', marketName: 'Market', runnerName: 'Runner' }
    // The odds come from the backend, so the slip starts with the prices that the backend itself
    // holds.
    slip.addToSlip({ ...ids, ...names, odds: backend.priceOf(ids) ?? 0 }, {})
  }
  await eventually(() => expect(slip.slipEntries).toHaveLength(selections.length))
  useStakeInputStore().handleStakeInput('10')
  return useAccumulatorBoostStore()
}

// A minimum of 1.43 shuts out the selection at 1.42, so three of four count and one is missing. At
// 1.42 it counts, since the minimum is inclusive. On the top step the next boost equals the
// current one.
test.each([
  { size: 2, minOdds: 1.3, current: 0, next: 5, missing: 1 },
  { size: 4, minOdds: 1.43, current: 5, next: 15, missing: 1 },
  { size: 4, minOdds: 1.42, current: 15, next: 15, missing: 0 },
])('$size selections with a minimum of $minOdds earn $current per cent', async ({ size, minOdds, ...steps }) => {
  const boost = await fillSlip(FOUR.slice(0, size), (backend) => {
    backend.setBoost('odds', UNSORTED_STEPS)
    backend.patchSiteConfig({ slip: { accumulatorBoostMinOdds: minOdds } })
  })
  expect(boost).toMatchObject({
    isAccumulatorBoostApplicable: true,
    currentAccumulatorBoostMultiplier: steps.current,
    nextAccumulatorBoostMultiplier: steps.next,
    itemsToReachNextBoost: steps.missing,
    formattedAccumulatorBoostMinOdds: minOdds.toFixed(2),
  })
  expect(useAccumulatorBoost().isMaxMultiplier.value).toBe(steps.missing === 0)
})

test('a boost of the odds shows what the bet would be without it, unless a freebet or the mode rules it out', async () => {
  const boost = await fillSlip(FOUR, (backend) => backend.grantFreeBet())
  const none = { isAccumulatorBoostApplicable: false, formattedOddsWithoutBoost: '', maxPrizeWithoutBoost: null }
  // The product 16.91859 is cut to 16.91, and the stake of 10 makes 169.1 of it.
  expect(boost).toMatchObject({ formattedOddsWithoutBoost: '16.91', maxPrizeWithoutBoost: 169.1, winBoostValue: null })

  useFreebetStore().activateFreebetMode()
  expect(boost).toMatchObject(none)
  // The freebet mode is left again first, so that the single mode alone has to rule out the boost.
  useFreebetStore().deactivateFreebetMode()
  useSlipInfoStore().setBetMode(SlipTypeId.SINGLE)
  expect(boost).toMatchObject(none)
})

// The net win is 169.1 - 10 = 159.1. The step for four selections gives 5 per cent of it, 7.955,
// and the boosted win is 177.055.
test.each([
  { isEnabled: true, winBoostValue: 7.955, boostedWinValue: 177.055 },
  { isEnabled: false, winBoostValue: null, boostedWinValue: null },
])('a win boost that is on ($isEnabled) adds $winBoostValue', async ({ isEnabled, ...values }) => {
  const boost = await fillSlip(FOUR, (backend) => {
    backend.setBoost('win')
    backend.patchSiteConfig({ slip: { accumulatorBoostEnabled: isEnabled } })
  })
  expect(boost).toMatchObject({ ...values, formattedOddsWithoutBoost: '' })
  expect(useWinInfoRoute().isWinInfoRouteEnabled.value).toBe(isEnabled)
})

// With a share of 0.02 the net win of 159.1 earns 3.182. With no steps left there is no boost, so
// the value is null and not 0.
test.each([
  { what: 'ends', steps: [], winBoostValue: null },
  { what: 'shrinks', steps: [{ count: 4, boost: 0.02 }], winBoostValue: 3.182 },
])('a win boost that $what after its steps were loaded promises no more', async ({ steps, winBoostValue }) => {
  let site: Backend | undefined
  // fillSlip returns only the store, so the backend is kept from the callback for the change that
  // follows.
  const boost = await fillSlip(FOUR, (backend) => (site = backend).setBoost('win'))
  expect(boost.winBoostValue).toBe(7.955)
  site?.setBoost('win', steps)
  // The price check has to replace the value worked out from the old steps.
  await useSlipInfoStore().checkPrices()
  expect(boost.winBoostValue).toBe(winBoostValue)
})

test('the page of the win boost explains its steps, and reports its showing and closing', async () => {
  // A fresh data layer keeps the events of other tests out of the counts below.
  vi.stubGlobal('dataLayer', [])
  await fillSlip(FOUR.slice(0, 1), (backend) => backend.setBoost('win'))
  // The composable runs inside a mounted component, so that unmounting can stand for leaving the
  // page.
  const page = mount({ setup: useWinBoostInfoPage, render: () => null })
  expect(useWinInfoRoute().winInfoRouteCaption.value).toBe('Win up to 25% more')
  expect(useAccumulatorBoostStore().winBoostInfoRows[0]).toEqual({ count: '4', boost: '5%' })
  page.unmount()

  // The showing and the closing must carry the same text, with the lowest count, the minimum odds
  // and the range of the boost.
  const message = expect.stringMatching(/at least 4 .* 1\.30 .* 5% to 25%/)
  expect(dataLayerEntries('systemPopup')).toMatchObject([{ message }])
  expect(dataLayerEntries('actionButton')).toMatchObject([{ message, click_text: 'CLOSE' }])
})

test('two steps for one count are reported', () => {
  const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
  // The sort changes the list it is given, so it gets a new array and the shared steps keep their
  // order.
  getSortedBoostSettings([...UNSORTED_STEPS, { count: 3, boost: 1.1 }])
  expect(logError).toHaveBeenCalledWith(expect.stringContaining('duplicate items with same count'))
})
