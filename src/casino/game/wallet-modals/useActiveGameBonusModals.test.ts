/*
 * Checks the wallet dialogs of a running game from start data to the dialog queue and the requests
 * that reach a fake backend. Each case sets up a game page with a granted casino bonus of 5,
 * passes start data to the composable, and then changes balances, clocks, login or the network.
 * Some mount the current dialog for real, because its countdown has to run; others call its
 * actions directly through the dialogs store. Unmounting the composable stands for leaving the
 * game.
 */
import { BonusCloseReason } from '@/api/enums/accountEvents'
import { BonusStep } from '@/api/enums/bonuses'
import { ModalType } from '@/api/enums/casino'
import { startSubscriptions } from '@testing/customerApp'
import { setUpGamePage } from '@testing/casino/setUpGamePage'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { settled } from '@testing/settled'
import { useActiveGameBonusModals } from './useActiveGameBonusModals'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { flushPromises, mount } from '@vue/test-utils'
import UniversalModalView from '@/ui-kit/modals/dialogs/UniversalModalView.vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import EgsGameWagerBonusNotAvailableModal from './views/EgsGameWagerBonusNotAvailableModal.vue'
import EgsGameWagerBonusStartModal from './views/EgsGameWagerBonusStartModal.vue'
import EgsGameBonusWalletInfoModal from './views/EgsGameBonusWalletInfoModal.vue'
import EgsGameInsufficientBonusBalanceModal from './views/EgsGameInsufficientBonusBalanceModal.vue'
import { useUserStore } from '@/stores/user/useUserStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import EgsGameInsufficientFundsToBetModal from './views/EgsGameInsufficientFundsToBetModal.vue'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'

/**
 * Both the modal type and the CASINO wallet are needed for an offer to count as closing a bonus.
 * It carries no end time, so cases that need one add it.
 */
const CLOSE_BONUS = { show: true, modalType: ModalType.CLOSE_BONUS, walletType: 'CASINO', minBalance: 0.1 } as const

async function setUpOffers() {
  const app = await setUpGamePage()
  const bonusId = app.backend.grantBonus('Lantern bonus', { kind: 'casino-money', amount: 5 })
  await useBonusStore().fetchBonusWagers()
  const { result, unmount } = mountKeptAlive(useActiveGameBonusModals)
  const dialogs = useDialogsStore()
  const queued = () => dialogs.queue.map(({ dialog }) => dialog.customComponent)
  // The granted bonus is the default, and data given by a case can override its id.
  const start = (data: EgsStartGameData) => result.handleBonusModal({ bonusId, ...data })

  // Mounts whichever dialog is first in the queue and wires its close to the store as the app
  // would. The flush lets its opening work finish before the case goes on.
  function mountDialog() {
    const dialog = dialogs.currentDialog?.dialog
    if (!dialog) throw new Error('No dialog is shown')
    const onClose = () => dialogs.callAction(dialog.id, DialogAction.MODAL_CLOSE)
    const wrapper = mount(UniversalModalView, { props: { modal: dialog, onClose } })
    onTestFinished(() => wrapper.unmount())
    return flushPromises().then(() => wrapper)
  }

  return { ...app, queued, start, mountDialog, unmount, refusals: () => app.backend.inputsOf('doRefuseBonus') }
}

test('the explanations come in order, and two of them once for each customer', async () => {
  const { queued, start } = await setUpOffers()
  const data = {
    showBonusWagerUnavailableModal: true,
    hybridBonusModal: { show: true, minBalance: 1 },
    showHybridWagerFromBonusWalletModal: true,
    maxBetLimit: { amount: 5, currency: 'USD' },
  }
  const all = [EgsGameWagerBonusNotAvailableModal, EgsGameWagerBonusStartModal, EgsGameBonusWalletInfoModal]
  start(data)
  start(data)
  // The second start adds one dialog, not three: the unavailable-bonus notice has no memory, while
  // the other two raise a flag when first shown.
  expect(queued()).toEqual([...all, EgsGameWagerBonusNotAvailableModal])

  await useUserStore().logout()
  expect(queued()).toEqual([])
  start(data)
  // The logout emptied the queue and lowered the flags, so the next login is given all three
  // again.
  expect(queued()).toEqual(all)
})

test('a countdown without a time refuses nothing, and goes when a win comes in', async () => {
  const { backend, queued, start, mountDialog, refusals } = await setUpOffers()
  // No end time is given, so the countdown reads 00:00 at once; that must not be taken for one
  // that has run out.
  start({ lowBalanceModal: CLOSE_BONUS })
  expect((await mountDialog()).text()).toContain('00:00')
  expect(queued()).toEqual([EgsGameInsufficientBonusBalanceModal])

  // The balance rises from 5 to 6, which stands for a win and withdraws the offer.
  backend.patchBonus('Lantern bonus', { availableBalance: 6 })
  await useBonusStore().fetchBonusWagers()
  expect(queued()).toEqual([])
  expect(refusals()).toEqual([])
})

test('a countdown that is over refuses its bonus once', async () => {
  const { queued, start, mountDialog, refusals } = await setUpOffers()
  for (const _ of ['first', 'second']) {
    // An end one millisecond in the past makes the countdown over as soon as it is mounted. The
    // second round repeats the offer for the same bonus and must not send a second refusal.
    start({ lowBalanceModal: { ...CLOSE_BONUS, resultWagerAfterTimestamp: Date.now() - 1 } })
    await mountDialog()
    expect(queued()).toEqual([])
  }
  await useBonusStore().fetchBonusWagers()
  expect(refusals()).toMatchObject([{ campaignType: 'EGS', emptyBalance: true }])
})

test.each([
  { case: 'a device clock that runs ahead', clockLead: HOUR_MS, atStart: MINUTE_MS, sinceThen: 0 },
  { case: 'a result that was put off', clockLead: 0, atStart: -1, sinceThen: MINUTE_MS },
])('$case does not end the bonus early', async ({ clockLead, atStart, sinceThen }) => {
  const { start, mountDialog, refusals } = await setUpOffers()
  // In the first row the server is an hour behind the device, and the end lies a minute after
  // server time: by the device clock it would be 59 minutes past. In the second row the end is 1
  // ms past, but the store holds a newer result time a minute ahead.
  const now = Date.now() - clockLead
  ServerDate.setServerTime(now)
  useBonusStore().resultWagerTimestamp = now + sinceThen
  start({ lowBalanceModal: { ...CLOSE_BONUS, resultWagerAfterTimestamp: now + atStart } })
  // About a minute is left in both rows, so 50 to 59 seconds are expected; the range allows for
  // the time that mounting takes.
  expect((await mountDialog()).text()).toMatch(/00:5\d/)
  await useBonusStore().fetchBonusWagers()
  expect(refusals()).toEqual([])
})

test.each([
  { ending: 'expires', state: { expiredAt: 0 }, notices: 1 },
  { ending: 'is collected', state: { step: BonusStep.TRANSFER }, notices: 0 },
])('a bonus that $ending during its game leaves $notices notices of who pays now', async ({ state, notices }) => {
  const { backend, store } = await setUpOffers()
  const bonuses = useBonusStore()
  await startSubscriptions()
  // The bonus may be changed only once the subscription has reached the backend, or its closing
  // event would have no listener.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onBonusClosed'))
  store.setIsGamePreview(false)
  backend.patchBonus('Lantern bonus', state)
  // Expiry comes to light through a transfer amount request, collection through the withdrawal
  // itself; the expected number of notices picks between them.
  await (notices ? bonuses.getBonusWalletTransferAmount() : bonuses.doWithdrawBonusCBC())
  await eventually(() => expect(bonuses.bonusCbc).toBeUndefined())
  await flushPromises()
  expect(useDialogsStore().queue).toHaveLength(notices)
})

test('an expired bonus whose wallet is gone before its event comes is told of once', async () => {
  const { backend, store } = await setUpOffers()
  const bonuses = useBonusStore()
  store.setIsGamePreview(false)
  backend.patchBonus('Lantern bonus', { expiredAt: 0 })
  await bonuses.fetchBonusWagers()
  // The wallet is already gone, but without a reason for its closing nobody is told yet.
  expect([bonuses.bonusCbc, useDialogsStore().queue.length]).toEqual([undefined, 0])
  // Going through null makes the second EXPIRED a real change, so it would trigger a watcher
  // again; still one notice is expected.
  for (const reason of [BonusCloseReason.EXPIRED, null, BonusCloseReason.EXPIRED]) bonuses.bonusCloseReason = reason
  expect(useDialogsStore().queue).toHaveLength(1)
})

test('a win that comes after the game was left keeps its bonus', async () => {
  const { backend, start, mountDialog, unmount, refusals } = await setUpOffers()
  start({ lowBalanceModal: { ...CLOSE_BONUS, resultWagerAfterTimestamp: Date.now() - 1 } })
  // The dialog stays in the queue after the game is left. The win arrives before its view is
  // mounted, so the overdue countdown has to notice the higher balance by itself.
  unmount()
  backend.patchBonus('Lantern bonus', { availableBalance: 6 })
  await useBonusStore().fetchBonusWagers()
  await mountDialog()
  await useBonusStore().fetchBonusWagers()
  expect(refusals()).toEqual([])
})

test('a refusal whose answer is lost says so, and can be tried again', async () => {
  const { backend, queued, start, refusals } = await setUpOffers()
  const dialogs = useDialogsStore()
  const endBonus = () => {
    start({ lowBalanceModal: CLOSE_BONUS })
    // A confirmation is followed by the dialog's own close, and the two together must amount to
    // one refusal.
    for (const action of [DialogAction.CONFIRM, DialogAction.MODAL_CLOSE])
      dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', action)
  }
  // The first request is lost before the backend records it, so the single refusal counted at the
  // end belongs to the second try.
  backend.addFault({ operation: 'doRefuseBonus', drop: 'before', times: 1 })
  endBonus()
  await eventually(() => expect(dialogs.currentDialog?.dialog.id).toBe('outcome-unknown'))
  dialogs.closeAllDialogs()
  await flushPromises()

  endBonus()
  await eventually(() => expect(refusals()).toHaveLength(1))
  expect(queued()).toEqual([])
})

test('a switch to the bonus wallet whose answer is lost does not pass for one that was made', async () => {
  const { backend, start } = await setUpOffers()
  const dialogs = useDialogsStore()
  // Here the answer is lost after the request, so whether the switch was made cannot be known, and
  // the customer must be told so.
  backend.addFault({ operation: 'doChangeWagerSourceWallet', drop: 'after' })
  start({ lowBalanceModal: { show: true, modalType: ModalType.DEPOSIT_OR_BONUS, walletType: 'MAIN' } })
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.SECONDARY_CLICK)
  await eventually(() => expect(dialogs.currentDialog?.dialog.id).toBe('outcome-unknown'))
})

// A balance of 0 that stays is offered a deposit, and one that recovers to 7 half a second later
// is not, since a win may follow a bet. A balance of exactly 1 is not below the threshold, and
// leaving the game cancels an offer that is still waiting.
test.each([
  { balances: [0], isOffered: true },
  { balances: [0, 7], isOffered: false },
  { balances: [1], isOffered: false },
  { balances: [0], isLeft: true, isOffered: false },
])('a main balance that goes %j against a threshold of 1', async ({ balances, isLeft, isOffered }) => {
  const { backend, queued, start, unmount } = await setUpOffers()
  // Without show nothing opens at the start; the offer merely sets the threshold that later
  // balances are held against.
  start({ lowBalanceModal: { modalType: ModalType.DEPOSIT_OR_BONUS, walletType: 'MAIN', minBalance: 1 } })
  backend.setBalance(50)
  await useUserStore().loadUserData()

  // Faked only after the setup and the loading of the user, which rely on real time.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  for (const balance of balances) {
    useCustomerFinanceStore().balance = balance
    await vi.advanceTimersByTimeAsync(500)
  }
  if (isLeft) unmount()
  await vi.advanceTimersByTimeAsync(3000)
  expect(queued()).toEqual(isOffered ? [EgsGameInsufficientFundsToBetModal] : [])
})

test.each([
  { hasLeft: false, reloads: 1 },
  { hasLeft: true, reloads: 0 },
])(
  'a switch to the bonus wallet reloads the game, and no other page (left: $hasLeft)',
  async ({ hasLeft, reloads }) => {
    const { backend, start, unmount } = await setUpOffers()
    const reload = vi.spyOn(location, 'reload').mockReturnValue()
    const dialogs = useDialogsStore()
    // The request is held so that the game can be left while the switch is still under way.
    backend.addFault({ operation: 'doChangeWagerSourceWallet', hold: true })
    start({ lowBalanceModal: { show: true, modalType: ModalType.DEPOSIT_OR_BONUS, walletType: 'MAIN' } })
    dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.SECONDARY_CLICK)
    await eventually(() => expect(backend.heldCount()).toBe(1))
    if (hasLeft) unmount()
    backend.release()
    await settled()
    expect(reload).toHaveBeenCalledTimes(reloads)
  },
)
