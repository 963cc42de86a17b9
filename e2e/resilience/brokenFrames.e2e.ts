/*
 * Sends the app's socket a long series of malformed frames, then checks that a proper one still
 * gets through. The frames are built from well-formed samples by spoiling one field at a time. The
 * app must have subscribed before they are sent, and the balance in the header serves as the sign
 * of life.
 */
import { BalanceWalletType } from '@/api/enums/accountEvents'
import { listFields, withField, wrongValuesOf } from '@testing/brokenData'
import { money } from '../slip/slipSheet'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectSettledPage } from './pageHealth'

const wager = { currentWagerAmount: 5, currentWagerBetCount: 1, currentWagerDepositSum: 10, resultWagerAfter: 1 }
const balance = (walletTypeId: BalanceWalletType) => ({ date: 1, walletTypeId, availableBalance: 5 })

// "onCustomerSessionClosed" is left out: whatever such a frame carries, the session is over.
const EVENTS: [method: string, event: object][] = [
  ['onBalanceChange', balance(BalanceWalletType.MAIN)],
  ['onBalanceChange', balance(BalanceWalletType.CBC)],
  ['onExperimentStateChanged', { experiments: [{ id: 'a', name: 'A', split: { id: 'b', name: 'B' } }] }],
  ['onWagerCreated', { wagerSourceWalletType: 'CBC' }],
  ['onWagerUpdated', wager],
  ['onBonusClosed', { closeReason: 'EXPIRED' }],
  ['onDeposit', { paymentId: 1, systemAmount: 10 }],
]

/**
 * An event travels under its method's name twice, as the frame's id and as the key inside `data`.
 * The other three frames carry no event.
 */
const FRAMES = [
  ...EVENTS.map(([id, event]) => ({ type: 'data', id, payload: { data: { [id]: event } } })),
  { type: 'ka' },
  { type: 'complete', id: 'onDeposit' },
  { type: 'error', id: 'onBonusCreated', payload: { message: 'Refused' } },
]

/** Each frame with each of its fields wrong in each way, and texts that are no frame. */
function listBrokenFrames(): string[] {
  // One field is spoiled per frame, so a sample with 5 fields and 4 wrong values for each gives 20
  // frames.
  const frames = FRAMES.flatMap((frame) =>
    listFields(frame).flatMap((field) => wrongValuesOf(field).map((value) => withField(frame, field, value))),
  )
  return ['', '{"type":', 'null', '[]', '7', ...frames.map((frame) => JSON.stringify(frame))]
}

test('after every kind of broken frame the socket still brings the balance', async ({ page, backend, logIn }) => {
  const shownBalance = page.getByTitle(/^Balance/)
  // A function, because the poll below has to read the sockets afresh each time.
  const subscriptions = () => backend.sockets().flatMap((socket) => socket.subscriptions)
  await logIn()
  await openApp(page, '/profile')
  await expect(shownBalance).toHaveText(money('1,000'))
  // Frames sent before the subscriptions exist would test nothing. The set drops the repeated
  // "onBalanceChange", leaving six methods to wait for.
  await expect.poll(subscriptions).toEqual(expect.arrayContaining([...new Set(EVENTS.map(([method]) => method))]))

  for (const frame of listBrokenFrames()) backend.sendFrame(frame)
  backend.setBalance(777)

  await expect(shownBalance).toHaveText(money('777'))
  await expectSettledPage(page)
  // Loads that the broken frames have started could have brought that one.
  backend.addFault({ operation: 'getBalance', hold: true })
  // With `getBalance` held, 555 can reach the page only through the socket.
  backend.setBalance(555)
  await expect(shownBalance).toHaveText(money('555'))
})
