/*
 * Runs the share store against the test backend and checks which saves are sent, which answer
 * reaches the state and what is logged. The first two tests share one placed bet and vary the
 * amount setting, while the last two start from the slip itself. Holding back an operation's
 * answer makes it arrive after a newer step.
 */
import { expect, test } from 'vitest'
import { SELECTIONS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { SlipTypeId } from '@/api/enums/bets'
import { BetEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ShareEventSource } from './shareRequests'
import { useSlipShareStore } from './useSlipShareStore'

const DESCRIPTION = { betMode: 'single', eventsCount: 1, odds: '1.42', isBetBuilder: false }

async function setUpSharedBet() {
  const bed = await setUpSlip()
  const share = useSlipShareStore()
  const betId = bed.backend.placeBet({ selections: [SELECTIONS.liveHome] })
  // No account type is given, so the request falls back to MAIN, which the first test expects.
  const shareBet = () =>
    share.shareBetById({ betId, showAmount: true, eventSource: ShareEventSource.OPEN_BET }, DESCRIPTION)
  return { ...bed, share, shareBet, saves: () => bed.backend.inputsOf('doSaveBetSlipByBetId') }
}

test('each setting of the amount costs one request in a share', async () => {
  const { share, shareBet, saves } = await setUpSharedBet()
  await shareBet()
  const withAmount = share.imageUrl
  await share.regenerateSharePicture(false)
  expect(share.imageUrl).not.toBe(withAmount)
  // The answer with the amount is still kept, so switching back sends nothing and the saves stay
  // at two.
  await share.regenerateSharePicture(true)
  expect(share.imageUrl).toBe(withAmount)
  expect(saves()).toMatchObject([{ showAmount: true, accountType: 'MAIN' }, { showAmount: false }])

  // Ending the share empties the kept answers, so the same bet now costs a third request.
  share.cancelShare()
  await shareBet()
  expect(saves()).toHaveLength(3)
  // The store does not await this log, hence the polling. The switch back that was answered from
  // memory logs no click, so there are three and not four.
  await eventually(() => expect(dataLayerEntries(BetEvent.BET_SHARE_BUTTON_CLICK)).toHaveLength(3))
})

test('a late answer changes neither a newer picture nor a share that has ended', async () => {
  const { share, shareBet, hold, release } = await setUpSharedBet()
  await shareBet()
  const withAmount = share.imageUrl
  // The save without the amount is still open when the switch back is answered from memory. Its
  // late answer is then no longer the wanted one.
  await hold('doSaveBetSlipByBetId', () => share.regenerateSharePicture(false))
  await share.regenerateSharePicture(true)
  await release()
  expect(share.imageUrl).toBe(withAmount)

  share.cancelShare()
  await hold('doSaveBetSlipByBetId', shareBet)
  // Ending the share while its save is open must keep the booking code out, yet the pending flag
  // still has to fall.
  share.cancelShare()
  await release()
  await eventually(() => expect(share.isPending).toBe(false))
  expect(share.bookingCode).toBeNull()
})

test('an empty slip is not shared, and a refused save shows and reports its message', async () => {
  const { backend, add } = await setUpSlip()
  const share = useSlipShareStore()
  await share.shareCurrentSlipData()
  expect(dataLayerEntries(BetEvent.BET_SHARE_BUTTON_CLICK)).toEqual([])

  await add(SELECTIONS.liveHome)
  backend.addFault({ operation: 'doSaveBetSlip', error: { errorCode: 'REFUSED', message: 'Not now' } })
  await share.shareCurrentSlipData()
  expect([share.errorMessage, share.isPending]).toEqual(['Not now', false])
  expect(dataLayerEntries(BetEvent.BET_SHARE_ERROR)).toMatchObject([
    { bet_share_error_message: 'Not now', event_label: 'bet_slip' },
  ])
})

test('singles that were placed together are shared as one slip of singles', async () => {
  const { backend, add, slip, placing } = await setUpSlip()
  await add(SELECTIONS.liveHome, SELECTIONS.secondLiveHome)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  await placing.placeBet()
  await useSlipShareStore().shareLastPlacedSingles()

  expect(backend.inputsOf('doSaveBetSlip')).toMatchObject([
    { slipType: 's', eventSource: 'bet_accepted', slipEntries: [SELECTIONS.liveHome, SELECTIONS.secondLiveHome] },
  ])
  // A group of singles has no bet id of its own, so the log says UNAVAILABLE and joins the two
  // stakes and odds in the order of the entries.
  expect(dataLayerEntries(BetEvent.BET_SHARE_BUTTON_CLICK)).toMatchObject([
    { bet_id: 'UNAVAILABLE', value: '10 | 10', bet_total_odd: '1.42 | 2.35' },
  ])
})
