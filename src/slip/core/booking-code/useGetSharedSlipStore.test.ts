/*
 * Runs the loading of a booking code against the test backend, from the request to the slip, the
 * overlay and the reports. Each test books a slip to get a code and then changes the conditions:
 * closed markets, failing operations, a late answer or a bet in progress. The hold and release
 * helpers keep a request pending, so that something else can happen before its answer arrives.
 */
import { expect, test } from 'vitest'
import { SELECTIONS } from '@backend/line/fixtures'
import { CustomerConfig } from '@/api/enums/customer'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import { BetEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useGetSharedSlipStore } from './useGetSharedSlipStore'

const selections = [SELECTIONS.liveHome, SELECTIONS.secondLiveHome, SELECTIONS.prematchHome]

/**
 * The store is looked up at each call, because setUpSlip has to run before it can be used. The
 * code goes in first, since the load reads it from the store.
 */
function load(code: string, isFromLink?: boolean) {
  useGetSharedSlipStore().setSharedBookingCode(code)
  return useGetSharedSlipStore().getSlipFromBookingCode(isFromLink)
}

test.each([0, 1, 3])('a code of which %i selections have closed loads the rest', async (closedCount) => {
  const { backend, view, root, selected } = await setUpSlip()
  const code = backend.bookSlip({ selections })
  // Markets close after the booking, so the code still stands for three selections while fewer can
  // be loaded.
  for (const selection of selections.slice(0, closedCount)) backend.closeMarket(selection)
  const open = selections.slice(closedCount)

  await load(code)
  root.handleDisplayAnimationEnd(true)
  expect(selected()).toEqual(idsOf(...open))
  expect(view.isSlipFromBookingCodeOverlayVisible).toBe(closedCount > 0)
  expect(useGetSharedSlipStore().isAllSharedEventsExpired).toBe(open.length === 0)
  // With one market closed, two selections are reported. With all three closed nothing was loaded,
  // so nothing is reported.
  expect(dataLayerEntries(BetEvent.SHARED_BET_LOAD)).toMatchObject(
    open.length > 0 ? [{ bet_share_code: code, bet_count: open.length, bet_type: 'express' }] : [],
  )
})

test.each([
  { operation: 'getBetSlip', isFromLink: false },
  { operation: 'getBetSlip', isFromLink: true },
  { operation: 'getBatchSlipInfo', isFromLink: false },
])(
  'a failed $operation leaves an empty slip and its message (link: $isFromLink)',
  async ({ operation, isFromLink }) => {
    const { backend, view, add, selected } = await setUpSlip()
    await add(SELECTIONS.liveDraw)
    // The fault is set after the first selection was added, so that step cannot run into it. That
    // selection also shows that a failed load still empties the slip.
    backend.addFault({ operation, error: { errorCode: 'REFUSED', message: 'No such slip' } })

    const code = backend.bookSlip({ selections })
    // The closed market makes the booked slip incomplete. When getBatchSlipInfo fails, the overlay
    // was therefore already shown, and the failure of a typed code has to hide it again.
    backend.closeMarket(SELECTIONS.prematchHome)
    await load(code, isFromLink)
    expect(selected()).toEqual([])
    expect(useGetSharedSlipStore()).toMatchObject({ bookingCodeError: 'No such slip', isWaitingToSlipFromCode: false })
    expect(view.isSlipFromBookingCodeOverlayVisible).toBe(isFromLink)
  },
)

test('the earlier odds of a shared slip are in the format of whoever opens it', async () => {
  const { backend, slip } = await setUpSlip({ isGuest: true })
  useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
  await load(backend.bookSlip({ selections: [SELECTIONS.liveHome] }))
  // Decimal odds of 1.42 are -100 / 0.42 in the American format, which rounds to -238.
  expect(Object.values(slip.betsInfo)).toMatchObject([{ originalOdds: 1.42, originalOddsStr: '-238' }])
})

test.each([true, false])('a late answer leaves alone what was added meanwhile (known code: %s)', async (isKnown) => {
  const { backend, view, add, hold, release, selected } = await setUpSlip()
  await hold('getBetSlip', () => load(isKnown ? backend.bookSlip({ selections }) : 'UNKNOWN', true))
  // The load had emptied the slip, so this addition is what makes its answer unwanted.
  await add(SELECTIONS.liveDraw)
  await release()
  // The waiting flag must still clear, because no newer load has taken over.
  await eventually(() => expect(useGetSharedSlipStore().isWaitingToSlipFromCode).toBe(false))
  expect([selected(), view.isSlipFromBookingCodeOverlayVisible]).toEqual([idsOf(SELECTIONS.liveDraw), false])
})

test('a link does not take the slip from a bet that is being placed', async () => {
  const { backend, placing, add, hold, release, selected } = await setUpSlip()
  await add(SELECTIONS.liveDraw)
  await hold('makeBatchSlip', placing.placeBet)
  // The load gives up before it touches the slip, so the selection being placed stays.
  await load(backend.bookSlip({ selections }), true)
  expect(selected()).toEqual(idsOf(SELECTIONS.liveDraw))
  await release()
})
