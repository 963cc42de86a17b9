/*
 * Drives the slip against a test backend and checks which stake it ends up with, and what it asks,
 * when selections, limits, logins, restarts or bonuses change around it. A test sets up a bed,
 * adds selections, types stakes and causes a change. It then waits with resync, settle or reload
 * before it reads the stores, since the slip follows the server with a delay. The mode
 * must_accept_changes means that something is open, and a press on the main button is then the
 * yes, not the bet. Where nothing else is set, the usual offer is 10, which explains many of the
 * expected sums.
 */
import { describe, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { BetSlipResultState, LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { SLIP_SNAPSHOT_STORAGE_KEY } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSportBonusWallet } from '@/slip/core/wallet/useSportBonusWallet'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { customerNamed } from '@backend/accounts/customers'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { useSportBonuses } from '@backend/bets/bonuses'
import { EVENTS, selectionOf, SELECTIONS } from '@backend/line/fixtures'
import { MarketKind } from '@backend/line/markets/marketIds'
import type { Backend } from '@backend/startBackend'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'

const { liveHome, liveDraw, liveOver, prematchHome, secondLiveHome, featuredHome } = SELECTIONS

/**
 * Side 0 is the one that liveOver is on, and 1 is the opposite side. The test about moved totals
 * relies on this.
 */
const totalOf = (side: number, line: number) => selectionOf(EVENTS.live, side, MarketKind.Total, { line })

/**
 * A usual stake of 90 lies far above the 2, 5 and 6 typed in the tests that use it. A stake that
 * fell back to the customer's default would stand out at once.
 */
const DEAR = { useStandardBet: true, standardBetAmount: 90 }

/**
 * For slips that the server remembers as well. The high default comes with it, so a slip brought
 * back without its typed stake would show 90.
 */
function keepOnServer(backend: Backend) {
  backend.patchSiteConfig({ slip: { forgottenCouponEnabled: true } })
  backend.patchCustomerData(DEAR)
}

type Bed = Awaited<ReturnType<typeof setUpSlip>>

/** Singles at 5 and 6, after 400 was typed for the two of them as an accumulator. */
async function setUpSingles(options?: Parameters<typeof setUpSlip>[0]) {
  const bed = await setUpSlip(options)
  await bed.add(liveHome, prematchHome)
  // This 400 stays behind the singles as the stake of the accumulator. A path that mixes up the
  // two kinds of stake therefore gives 400 where 5 or 6 is expected.
  bed.stake.handleStakeInput('400')
  await bed.slip.selectBetMode(SlipTypeId.SINGLE)
  const multiSingles = useMultiSinglesStore()
  multiSingles.updateStakeValueInMultiSingles({ id: getSlipEntryId(liveHome), value: '5' })
  multiSingles.updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '6' })
  return bed
}

test.each<{ way: string; lose(bed: Bed): Promise<unknown> }>([
  { way: 'removed', lose: ({ slip }) => slip.removeBetClick(getSlipEntryId(liveHome)) },
  { way: 'taken back by its price', lose: ({ tap }) => tap(liveHome) },
  {
    way: 'closed for long',
    async lose({ backend, resync, endLongWaits }) {
      // The closure has to reach the slip by a resync first, because the long wait that is ended
      // next begins with it.
      backend.closeMarket(liveHome)
      await resync()
      await endLongWaits()
    },
  },
  {
    way: 'closed while the app restarts',
    async lose({ backend, reload }) {
      backend.closeMarket(liveHome)
      await reload()
    },
  },
])('the last single keeps its own stake when the other is $way', async ({ lose }) => {
  const bed = await setUpSingles()
  await lose(bed)
  await bed.settle()
  expect(bed.selected()).toEqual(idsOf(prematchHome))
  // The answer is 6, the stake of the single that is left, and not the 400 still held for the
  // accumulator. As 6 is below the earlier total of 5 + 6 = 11, it has not risen either.
  expect(useSlipInfoStore().selectedStakeValue).toBe(6)
})

test('the last single is asked about when it was left out of a smaller total, also after a restart', async () => {
  const bed = await setUpSingles()
  const { updateStakeValueInMultiSingles } = useMultiSinglesStore()
  updateStakeValueInMultiSingles({ id: getSlipEntryId(liveHome), value: '400' })
  // While its market is suspended, the single at 400 is not counted in the total.
  bed.backend.suspendMarket(liveHome)
  await bed.resync()
  // Changing this stake agrees to a total of 7 without the paused single, which is marked as left
  // out. keepLastStake later skips marked singles when it adds up what the customer had agreed to.
  updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '7' })
  // Now the single at 400 is the last one. Its stake is compared with the earlier total of 7, and
  // as it is higher it is noted as risenStake.
  await bed.slip.removeBetClick(getSlipEntryId(prematchHome))
  bed.backend.suspendMarket(liveHome, false)
  const { root, slip } = await bed.reload()
  await bed.settle()
  expect([root.mainButtonMode, slip.warningMessage]).toEqual(['must_accept_changes', 'The stake is now $\u00A0400'])
  // The yes clears risenStake but leaves the stake alone, so the total is still 400 and the next
  // press would bet.
  await root.handleMainButtonClick()
  expect([root.mainButtonMode, slip.totalStake]).toEqual(['ready_to_place_bet', 400])
})

test.each([
  { pause: 'for a moment', isRestarted: false },
  { pause: 'before a restart', isRestarted: true },
])(
  'singles keep their stakes while an accumulator is looked at $pause, as it keeps its own',
  async ({ isRestarted }) => {
    const bed = await setUpSingles()
    await bed.slip.selectBetMode(SlipTypeId.EXPRESS)
    const { slip, stake } = isRestarted ? await bed.reload() : bed
    await bed.settle()
    // The accumulator reads the stake input, which the edits of the singles never touched, so the
    // 400 is back even after a restart.
    expect(stake.safeStakeValue).toBe(400)
    await slip.selectBetMode(SlipTypeId.SINGLE)
    // The values are strings because they are the text of the input fields. They survive the
    // accumulator because refreshSinglesStakes keeps edited records while more than one event is
    // in the slip.
    expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['5', '6'])
  },
)

// Both doors lead from a guest to a customer. With false, reload brings the app up with a session,
// while true, used further down, brings it up without one.
describe.each<{ door: string; enter(bed: Bed): Promise<unknown> }>([
  { door: 'a login', enter: () => logIn() },
  // As after a login on a page of another party.
  { door: 'a restart that finds a session', enter: ({ reload }) => reload(false) },
])('$door', ({ enter }) => {
  test('never makes singles dearer, whatever the customer has set as a rule', async () => {
    const bed = await setUpSingles({
      isGuest: true,
      // Two rules of the customer could raise the stakes here: the default of 90, and one stake
      // for all singles. Neither is known while the guest is typing.
      prepare: (backend) => backend.patchCustomerData({ ...DEAR, sameStakeForSingleByDefault: true }),
    })
    await enter(bed)
    // The setting arrives some time after the login, and the stakes are shared out when it does.
    // Reading them earlier would test nothing.
    await eventually(() => expect(useMultiSinglesStore().sameStakeForSingles).toBe(true))
    await bed.settle()
    await bed.resync()
    const slip = useSlipInfoStore()
    // One stake for all takes the lowest, Math.min(5, 6) = 5, so two singles cost 10 where they
    // cost 11 before.
    expect([slip.selectedStakeValue, slip.multiSinglesTotalPrice]).toEqual([5, 10])
    // Whoever comes next sees the usual offer.
    await logOut()
    expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['10', '10'])
  })

  test('makes no dollars of yen', async () => {
    const bed = await setUpSlip({
      isGuest: true,
      // The guest bets in yen, while the customer who logs in has an account in dollars.
      prepare: (backend) => backend.patchRootSettings({ defaultUICurrency: 'JPY' }),
    })
    await bed.add(prematchHome)
    bed.stake.handleStakeInput('900')
    // Gives pending watchers a tick to run before the restart takes the app down.
    await nextTick()
    await enter(bed)
    await bed.settle()
    const [slip, root] = [useSlipInfoStore(), useSlipRootStore()]
    // The number 900 must not be read as dollars. The stake falls back to the usual 10, and the
    // slip asks, since this is not what was typed.
    expect([slip.selectedStakeValue, root.mainButtonMode]).toEqual([10, 'must_accept_changes'])
    expect(slip.warningMessage).toMatch(/another currency. The stake is now \$\s10/)
    await root.handleMainButtonClick()
    expect(root.mainButtonMode).toBe('ready_to_place_bet')
  })

  // Both rows end at the usual 10. Someone who typed 10 sees the same number and is asked nothing,
  // while 2 turning into 10 needs a yes.
  test.each([
    { typed: '10', asks: false },
    { typed: '2', asks: true },
  ])('offers 10 other dollars for $typed, and asks: $asks', async ({ typed, asks }) => {
    const prepare = (backend: Bed['backend']) => backend.patchRootSettings({ defaultUICurrency: 'CAD' })
    const bed = await setUpSlip({ isGuest: true, prepare })
    await bed.add(prematchHome)
    bed.stake.handleStakeInput(typed)
    await nextTick()
    await enter(bed)
    await bed.settle()
    const { selectedStakeValue, warningMessage } = useSlipInfoStore()
    expect([selectedStakeValue, /another currency/.test(warningMessage ?? '')]).toEqual([10, asks])
  })
})

test('what a guest has typed stands after a login elsewhere, though the server brings the slip back', async () => {
  const { add, stake, reload, settle, backend } = await setUpSlip({ isGuest: true, prepare: keepOnServer })
  // The server remembers the same selection without the guest's stake, so its copy could overwrite
  // what was typed.
  backend.setForgottenSlip({ selections: [liveHome] })
  await add(liveHome)
  stake.handleStakeInput('2')
  await reload(false)
  await settle()
  // The typed 2 wins over both the usual 10 and this customer's own default of 90.
  expect(useSlipInfoStore().selectedStakeValue).toBe(2)
})

test('a yes to one question leaves the next to be read', async () => {
  const bed = await setUpSlip({ isGuest: true, prepare: (it) => it.patchRootSettings({ defaultUICurrency: 'JPY' }) })
  // Three selections are needed, so that two are still an accumulator after one has been closed.
  await bed.add(liveHome, prematchHome, secondLiveHome)
  bed.stake.handleStakeInput('900')
  await logIn()
  bed.backend.closeMarket(liveHome)
  await bed.resync()
  await bed.endLongWaits()
  await bed.settle()
  const { root, slip } = bed
  // The sequence is that of inOrder in useBetQuestions, where lost selections come before the new
  // currency. One press answers one question, so it takes two presses to get to the bet.
  for (const question of ['No longer available', 'another currency']) {
    expect(slip.warningMessage).toContain(question)
    await root.handleMainButtonClick()
  }
  expect(root.mainButtonMode).toBe('ready_to_place_bet')
})

test('a slip has the usual stake at once, also when it was emptied before', async () => {
  const { slip, add, tap, hold, release } = await setUpSlip()
  await add(liveHome)
  slip.removeBetEvents()
  // The server's answer is held back, so the 10 below must come from the slip itself and not from
  // an answer with limits.
  await hold('getBatchSlipInfo', () => tap(prematchHome))
  expect(slip.selectedStakeValue).toBe(10)
  // Lets the held request finish, so that it does not stay open after the test.
  await release()
})

describe('when a bonus lapses that paid for the bet', () => {
  test.each<{ bonus: string; switchOn(): unknown }>([
    { bonus: 'a free bet', switchOn: () => useFreebetStore().onChangeFreeBetSwitch(true) },
    { bonus: 'the bonus wallet', switchOn: () => useSportBonusWallet(useSlipInfoStore()).onBonusWalletSwitch(true) },
  ])('the balance pays in place of $bonus only after a yes', async ({ switchOn }) => {
    const { root, slip, stake, add, resync, backend } = await setUpSlip({
      // Both bonuses are granted for either row, and the row decides which of them is switched on.
      prepare(it) {
        it.grantFreeBet({ amount: 5 })
        it.grantWager({ availableBalance: 500 })
      },
    })
    await add(prematchHome)
    stake.handleStakeInput('300')
    switchOn()
    const bonuses = useSportBonuses(customerNamed(backend.world))
    // Both bonuses go, the switched-on one and the other, so that nothing but the balance could
    // still pay for the 300.
    bonuses.freeBets = []
    delete bonuses.wager
    await resync()
    expect([root.mainButtonMode, slip.warningMessage]).toEqual([
      'must_accept_changes',
      'No bonus pays for this bet. The stake would come from your balance',
    ])
    await root.handleMainButtonClick()
    // The press was a yes and nothing more: no makeBatchSlip request has gone out. A bet would
    // take another press.
    expect([root.mainButtonMode, backend.inputsOf('makeBatchSlip')]).toEqual(['ready_to_place_bet', []])
  })

  test('odds that no longer suit a free bet are shown after the question of who pays', async () => {
    const { root, slip, add, resync, backend } = await setUpSlip({
      prepare: (it) => void it.grantFreeBet({ amount: 5 }),
    })
    await add(prematchHome)
    useFreebetStore().onChangeFreeBetSwitch(true)
    // One change has two effects here: the free bet no longer suits the selection, and the odds
    // need accepting in their own right.
    backend.setPrice(prematchHome, 1.2)
    await resync()
    // Who pays is asked first, since useBetQuestions puts ownMoney before the other questions. The
    // label on the button tells which question is open.
    for (const answer of ['Use my own money', 'Accept changes']) {
      expect(slip.yesText).toBe(answer)
      await root.handleMainButtonClick()
    }
  })

  test('the balance does not pay for a free bet that has lapsed since the phone fell asleep', async () => {
    const { root, stake, add, backend } = await setUpSlip({
      // With two free bets, one is still there after the chosen one has gone, so the slip could
      // wrongly turn to the other or to the balance.
      prepare: (it) => [5, 6].forEach((amount) => it.grantFreeBet({ amount })),
    })
    await add(prematchHome)
    stake.handleStakeInput('300')
    const freebets = useFreebetStore()
    freebets.onChangeFreeBetSwitch(true)
    const bonuses = useSportBonuses(customerNamed(backend.world))
    // shift() takes the first free bet from the backend and also supplies its id. The app thus
    // selects one that the server no longer has, without having been told.
    freebets.setSelectedFreeBet(String(bonuses.freeBets.shift()?.freeBetId))
    // Before time moves on, the app still takes the free bet for valid and lets the customer
    // press.
    expect(root.placeBetButtonDisabled).toBe(false)
    const now = ServerDate.now()
    // The clock jumps a minute with no resync in between, like a phone that wakes up with old
    // data. The present time is read before the spy replaces the function.
    vi.spyOn(ServerDate, 'now').mockReturnValue(now + MINUTE_MS)
    await root.handleMainButtonClick()
    // The press finds out that the free bet is gone. It blocks the button and sends no bet, so the
    // typed 300 is not taken from the balance.
    expect([root.placeBetButtonDisabled, backend.inputsOf('makeBatchSlip')]).toEqual([true, []])
  })

  test('it still pays when the only selection is changed for another', async () => {
    const { slip, add } = await setUpSlip({ prepare: (it) => void it.grantFreeBet({ amount: 5 }) })
    const freebets = useFreebetStore()
    await add(liveHome)
    freebets.onChangeFreeBetSwitch(true)
    // The id is read before the slip is emptied, as the comparison at the end needs the value from
    // before.
    const chosen = freebets.activeFreeBetId
    await slip.removeBetClick(getSlipEntryId(liveHome))
    await add(prematchHome)
    // Checking the type as well keeps the test from passing when both ids are undefined.
    expect([typeof chosen, freebets.activeFreeBetId]).toEqual(['number', chosen])
  })

  test('a restart asks as well, and before any other question', async () => {
    const { stake, add, reload, settle, backend } = await setUpSlip({
      prepare: (it) => void it.grantFreeBet({ amount: 5 }),
    })
    await add(liveHome, prematchHome, secondLiveHome)
    stake.handleStakeInput('300')
    useFreebetStore().onChangeFreeBetSwitch(true)
    // The market closes right before the restart, so the new start finds two things to ask about
    // at once.
    backend.closeMarket(liveHome)
    const { root, slip } = await reload()
    await settle()
    // Who pays comes first here too, and the closed selection is named after that.
    for (const question of ['No bonus pays', 'No longer available']) {
      expect(slip.warningMessage).toContain(question)
      await root.handleMainButtonClick()
    }
    expect(root.mainButtonMode).toBe('ready_to_place_bet')
  })
})

describe('after a restart', () => {
  test('a slip that the server keeps has its stakes, also when the session has expired meanwhile', async () => {
    const { stake, add, reload, settle } = await setUpSlip({ prepare: keepOnServer })
    await settle()
    await add(liveHome)
    stake.handleStakeInput('5')
    // The app comes up without a session, so the stake has to outlast the time until the login on
    // the next line.
    await reload(true)
    await logIn()
    await settle()
    // The 5 that was typed is back. A slip rebuilt from the server's copy alone would offer the
    // default of 90.
    expect(useSlipInfoStore().selectedStakeValue).toBe(5)

    await add(prematchHome)
    await useSlipInfoStore().selectBetMode(SlipTypeId.SINGLE)
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '6' })
    const { slip } = await reload()
    await settle()
    // The first selection keeps the 5 typed when it was alone, although it was part of an
    // accumulator in between. The second has the 6 given to it as a single.
    expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['5', '6'])
  })

  test('a slip that was put together on another phone is asked nothing about the earlier one', async () => {
    const { add, reload, settle, resync, endLongWaits, backend } = await setUpSlip({ prepare: keepOnServer })
    await settle()
    await add(liveHome, prematchHome, secondLiveHome)
    backend.closeMarket(liveHome)
    await resync()
    await endLongWaits()
    await settle()
    // Proves that a question was open before the restart. Without this check the last one could
    // pass for lack of any question.
    expect(useSlipInfoStore().warningMessage).toContain('No longer available')
    // Replaces the slip that the server remembers, as if another phone had saved a different one.
    backend.setForgottenSlip({ selections: [featuredHome] })
    const { root } = await reload()
    await settle()
    // The closed selection belonged to the earlier slip, so the note about it must not hold up a
    // bet on this one.
    expect(root.mainButtonMode).toBe('ready_to_place_bet')
  })

  // A typed 5 belongs to one selection. It follows that selection to a new line of the same side,
  // but another outcome or the other side is a new bet and starts at the usual 10.
  test.each([
    { selection: 'another outcome of the match', saved: liveDraw, stake: 10 },
    { selection: 'the other side of the total', saved: totalOf(1, 4.5), stake: 10 },
    { selection: 'the total, which has moved to another line', saved: totalOf(0, 4.5), stake: 5 },
  ])('a slip that holds $selection on the server comes back with a stake of $stake', async ({ saved, stake }) => {
    const { add, reload, settle, selected, ...bed } = await setUpSlip({
      prepare: (it) => it.patchSiteConfig({ slip: { forgottenCouponEnabled: true } }),
    })
    await settle()
    await add(liveOver)
    bed.stake.handleStakeInput('5')
    await nextTick()
    bed.backend.replaceTotal(liveOver, 4.5)
    bed.backend.setForgottenSlip({ selections: [saved] })
    const { slip } = await reload()
    await settle()
    expect([selected(), slip.selectedStakeValue]).toEqual([idsOf(saved), stake])
  })

  test('nobody is offered what the customer before them has staked', async () => {
    const { stake, add, reload, settle } = await setUpSlip()
    await add(liveHome)
    stake.handleStakeInput('300')
    const { slip } = await reload(true)
    await settle()
    // With nobody logged in, the 300 is still there, as the same customer may come back.
    expect(slip.selectedStakeValue).toBe(300)
    await logIn(SECOND_CUSTOMER)
    // As soon as someone else logs in, the stake returns to the usual offer.
    expect(slip.selectedStakeValue).toBe(10)
  })

  test('a paused selection is still there, and a closed one is named before the rest can be bet on', async () => {
    const { add, reload, settle, selected, resync, backend } = await setUpSlip()
    await add(liveHome, prematchHome, secondLiveHome)
    backend.suspendMarket(secondLiveHome)
    await reload()
    await settle()
    // A suspended market may open again, so its selection survives the restart. A closed one,
    // tested next, does not.
    expect(selected()).toEqual(idsOf(liveHome, prematchHome, secondLiveHome))

    backend.suspendMarket(secondLiveHome, false)
    backend.closeMarket(liveHome)
    const { root, slip } = await reload()
    await settle()
    await resync()
    // The selection that was paused has opened again and stays, while the closed one is gone and
    // has to be acknowledged before the bet.
    expect(selected()).toEqual(idsOf(prematchHome, secondLiveHome))
    expect([root.mainButtonMode, slip.warningMessage]).toEqual([
      'must_accept_changes',
      'No longer available: Harbour City · Harbour City – Aldwick Rovers',
    ])
    await root.handleMainButtonClick()
    expect(root.mainButtonMode).toBe('ready_to_place_bet')
  })

  test.each<{ bet: string; change(bed: Bed): Promise<unknown>; question: string }>([
    {
      bet: 'has lost a selection',
      async change({ backend, resync, endLongWaits }) {
        backend.closeMarket(liveHome)
        await resync()
        await endLongWaits()
      },
      question: 'No longer available: Harbour City · Harbour City – Aldwick Rovers',
    },
    {
      bet: 'was taken apart',
      // A second outcome of the match that liveHome belongs to cannot be combined with it, so the
      // accumulator becomes singles.
      change: ({ add }) => add(liveDraw),
      question:
        'Selections of Harbour City – Aldwick Rovers cannot be combined. Each selection is now a bet of its own, $',
    },
  ])('an accumulator that $bet before is still asked about', async ({ change, question }) => {
    const bed = await setUpSlip()
    await bed.add(liveHome, prematchHome, secondLiveHome)
    await change(bed)
    await bed.settle()
    const { root, slip } = await bed.reload()
    await bed.settle()
    // The question about singles ends in a total, so the expected text stops at the currency sign
    // and is compared as a part of the message.
    expect(slip.warningMessage).toContain(question)
    expect(root.mainButtonMode).toBe('must_accept_changes')
  })

  test.each(['closeMarket', 'limitSelection'] as const)('a notice tells of a slip that %s has emptied', async (end) => {
    const { add, reload, settle, backend } = await setUpSlip()
    await add(liveHome)
    backend[end](liveHome)
    await reload()
    await settle()
    // An empty slip has no bet to hold back, and so no question either. The loss is told in a
    // snackbar instead.
    expect(useSnackbarsStore().currentSnackbar?.text).toBe(
      'No longer available: Harbour City · Harbour City – Aldwick Rovers',
    )
  })
})

test.each<{ agreement: string; agree(bed: Bed): unknown }>([
  {
    agreement: 'a new stake',
    // 5.0 is the same amount as 5 but another text. useSinglesQuestions watches the texts, so this
    // counts as a change of stake and agrees to the total without the paused single.
    agree: () => useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(liveHome), value: '5.0' }),
  },
  {
    agreement: 'a press in vain',
    // The bet is refused, yet the press counts: once placement begins, noteAgreedStakes marks the
    // singles that are left out. The error state is reset afterwards so that the button shows the
    // slip's own mode again.
    async agree({ root, placing, backend }) {
      backend.rejectSelection(liveHome)
      await root.handleMainButtonClick()
      await eventually(() => expect(placing.resultState).toBe(BetSlipResultState.ERROR))
      placing.resetResultErrorState()
    },
  },
])('a single that opens again is asked about after $agreement without it', async ({ agree }) => {
  const bed = await setUpSingles()
  const { root, slip, resync, backend } = bed
  // The comma expression changes the market and then returns the promise of the resync, so that
  // one await covers both steps.
  const suspend = (isSuspended?: boolean) => (backend.suspendMarket(prematchHome, isSuspended), resync())
  await suspend()
  await suspend(false)
  // The control case: a single that was paused and came back with nothing agreed meanwhile returns
  // to the total of 5 + 6 = 11 without a question.
  expect([slip.multiSinglesTotalPrice, root.mainButtonMode]).toEqual([11, 'ready_to_place_bet'])

  await suspend()
  await agree(bed)
  await suspend(false)
  // The total is 11 as before, but now the customer has agreed to it without the 6, so its return
  // needs a yes.
  expect([slip.multiSinglesTotalPrice, root.mainButtonMode]).toEqual([11, 'must_accept_changes'])
  await root.handleMainButtonClick()
  expect(root.mainButtonMode).toBe('ready_to_place_bet')
})

test('singles that were offered below the minimum are asked about when it falls', async () => {
  const { root, slip, add, backend, resync } = await setUpSlip({
    prepare: (it) => it.setBettingRules({ minStake: 15 }),
  })
  await add(liveHome, prematchHome)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  // Offers of 10 lie below the minimum of 15, so neither single can be bet on, and the total is 0.
  expect(slip.totalStake).toBe(0)
  backend.setBettingRules({ minStake: 1 })
  await resync()
  // When the minimum falls, both offers count at once, 10 + 10 = 20. The customer has so far seen
  // a total of 0, so the slip asks.
  expect([slip.totalStake, root.mainButtonMode]).toEqual([20, 'must_accept_changes'])
})

test.each([
  { limit: { minStake: 15 }, total: 45 },
  { limit: { maxStake: 4 }, total: 12 },
])('singles that $limit keeps from being placed are put right by a press, and then asked about', async (row) => {
  const { root, slip, add, backend } = await setUpSlip()
  await add(liveHome, prematchHome)
  // The limits change first, so the conflict that liveDraw causes and the new limits reach the
  // slip together.
  backend.setBettingRules(row.limit)
  await add(liveDraw)
  // A total of 0 leaves nothing to agree to, so forcedSingles stays closed for now. The button
  // points to the limits instead.
  expect([slip.totalStake, slip.questionText, root.mainButtonMode]).toEqual([0, '', 'incorrect_range'])
  await root.handleMainButtonClick()
  // The press moves the three stakes to the limit, 3 × 15 = 45 or 3 × 4 = 12. With a total above 0
  // the question about the singles can open.
  expect([slip.totalStake, root.mainButtonMode]).toEqual([row.total, 'must_accept_changes'])
  expect(slip.questionText).toContain(`$\u00A0${row.total} in all`)
  // The first of these presses is the yes to the total, and the second places the bets.
  await root.handleMainButtonClick()
  await root.handleMainButtonClick()
  // There are three bets, because the accumulator has become one bet for each selection.
  expect(backend.betsOf()).toHaveLength(3)
})

describe('the question about a total that has risen', () => {
  interface Change {
    change: string
    prepare?(backend: Backend): void
    cause(bed: Bed): Promise<unknown>
  }

  test.each<Change>([
    {
      change: 'a closed selection is dropped',
      async cause({ backend, resync, endLongWaits }) {
        backend.closeMarket(liveOver)
        await resync()
        await endLongWaits()
      },
    },
    {
      change: 'a total moves to another line',
      // With this policy the new line is taken without a question of its own, which would
      // otherwise stand in front of the one under test.
      prepare: (it) => it.patchCustomerData({ totalHandicapPriceChangePolicy: PriceChangePolicy.ALLOW_CHANGES }),
      cause: async ({ backend }) => backend.replaceTotal(liveOver, 4.5),
    },
    {
      change: 'a yes to the price of another single',
      // Here a changed price needs a yes of its own. That yes is for liveOver and must not count
      // for the single that has come back.
      prepare: (it) => it.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES }),
      async cause({ backend, slip, resync }) {
        backend.setPrice(liveOver, 1.5)
        await resync()
        await slip.acceptSinglePriceChanges(getSlipEntryId(liveOver))
      },
    },
    { change: 'the app restarts', cause: ({ reload }) => reload() },
    {
      change: 'the app restarts with a slip that the server keeps',
      prepare: keepOnServer,
      cause: ({ reload }) => reload(),
    },
    {
      change: 'the customer looks at the quick bets of a stream',
      async cause({ settle }) {
        // Entering and leaving the stream mode swaps what the slip shows, and the mark on the
        // left-out single has to outlast that.
        useSlipStreamModeStore().requestEnterStreamMode()
        await settle()
        useSlipStreamModeStore().requestLeaveStreamMode()
      },
    },
  ])('is still asked after $change', async ({ prepare, cause }) => {
    const bed = await setUpSlip({ prepare })
    await bed.settle()
    await bed.add(liveOver, prematchHome, secondLiveHome)
    await bed.slip.selectBetMode(SlipTypeId.SINGLE)
    // From here to the reopening, the steps build the risen total: one single drops out, the stake
    // of another changes without it, and then it returns.
    bed.backend.suspendMarket(secondLiveHome)
    await bed.resync()
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '4' })
    // The watcher that marks left-out singles is not synchronous. Without this tick the market
    // would open again before the mark was set, and there would be nothing to ask.
    await nextTick()
    bed.backend.suspendMarket(secondLiveHome, false)
    await cause(bed)
    await bed.settle()
    await bed.resync()
    // The amount is left open because the rows differ. With the usual offers it is 10 + 4 + 10 =
    // 24, but 4 + 10 = 14 once the closed selection is gone.
    expect(useSlipInfoStore().warningMessage).toMatch(/can be placed again, \$\s\d+ in all/)
    expect([useSlipRootStore().mainButtonMode, useSlipInfoStore().yesText]).toEqual(['must_accept_changes', 'Continue'])
  })
})

test('a single is no longer called dearer than the balance once the money has come, or another is paused', async () => {
  const { slip, backend, resync } = await setUpSingles()
  const areOverBalance = () => slip.combinedEntriesInfo.map(({ metaInfo }) => !!metaInfo?.stakeOverBalance)
  // The order of the rows matters. At a balance of 8 the total of 11 is too high and the 6 is
  // marked; at 1000 the check has to run once more to take the mark away.
  for (const [balance, marks] of [
    [8, [false, true]],
    [1000, [false, false]],
  ] as const) {
    backend.setBalance(balance)
    await useCustomerBalanceUpdateStore().loadData()
    await nextTick()
    expect(areOverBalance()).toEqual(marks)
  }
  backend.setBalance(8)
  await useCustomerBalanceUpdateStore().loadData()
  // With the 5 paused, the total is 6 and fits the balance of 8, so the mark goes without any new
  // money.
  backend.suspendMarket(liveHome)
  await resync()
  expect(areOverBalance()).toEqual([false, false])
})

test('what was typed for the only selection stays its own while an accumulator is looked at', async () => {
  const { slip, stake, add } = await setUpSlip()
  await add(liveHome)
  stake.handleStakeInput('35')
  await add(prematchHome)
  // The accumulator takes over the 35, as it was the stake in the input when the second selection
  // joined.
  expect([slip.betMode, slip.selectedStakeValue]).toEqual([SlipTypeId.EXPRESS, 35])
  await slip.selectBetMode(SlipTypeId.SINGLE)
  // Only the first selection had a stake typed for it. The one that joined later is offered the
  // usual 10, not the 35.
  expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['35', '10'])
  const id = getSlipEntryId(liveHome)
  // An offered value is cleared on focus, but a typed one is not. keepFirstStake has to carry over
  // that the 35 was typed, or a mere tap into the field could lose it.
  useMultiSinglesStore().onMultiSinglesInputFocus(id)
  useMultiSinglesStore().onMultiSinglesInputBlur(id)
  expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['35', '10'])
})

test('a yes to a question about several singles leaves their changed odds to be accepted one by one', async () => {
  const { slip, root, backend, resync } = await setUpSingles({
    prepare: (it) => it.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES }),
  })
  backend.suspendMarket(liveHome)
  await resync()
  // With liveHome paused, the customer agrees to a total of 7 without its 5, which marks it as
  // left out.
  useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '7' })
  await nextTick()
  backend.suspendMarket(liveHome, false)
  // Two things now need an answer: liveHome is back in the total, and the odds of prematchHome
  // have changed.
  backend.setPrice(prematchHome, 1.5)
  await resync()
  // The total is 5, since the single with changed odds does not count until they are accepted.
  expect([root.mainButtonMode, slip.multiSinglesTotalPrice]).toEqual(['must_accept_changes', 5])
  await root.handleMainButtonClick()
  await resync()
  expect([root.mainButtonMode, slip.multiSinglesTotalPrice]).toEqual(['ready_to_place_bet', 5])
  // The yes was for the total and has accepted no odds. The slip shows 5 + 7 = 12 as what the
  // total would be with this single.
  expect(slip.allFlatEvents.map(({ acceptedTotal }) => acceptedTotal)).toEqual([undefined, 12])
  await slip.acceptSinglePriceChanges(getSlipEntryId(prematchHome))
  // Accepting the odds puts the 7 back into the total. agreeToSingle clears the mark for that
  // single, so no further question follows.
  expect([root.mainButtonMode, slip.multiSinglesTotalPrice]).toEqual(['ready_to_place_bet', 12])
})

test.each([
  { payer: 'the balance', isFree: false, mode: 'ready_to_place_bet' },
  { payer: 'a free bet', isFree: true, mode: 'must_accept_changes' },
])('selections kept after a bet paid by $payer cost no more, and no one else, unasked', async ({ isFree, mode }) => {
  const { root, slip, stake, placing, add, settle } = await setUpSlip({
    prepare(it) {
      it.grantFreeBet({ amount: 5 })
      it.patchCustomerData(DEAR)
    },
  })
  await add(prematchHome)
  stake.handleStakeInput('5')
  // The switch is set in both rows, so that the balance row is sure to pay without the free bet.
  useFreebetStore().onChangeFreeBetSwitch(isFree)
  await root.handleMainButtonClick()
  placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
  // A free bet pays once.
  expect(useFreebetStore().showFreeBet).toBe(!isFree)
  await settle()
  // The stake stays at the 5 of the last bet and does not go up to the default of 90. After a free
  // bet the balance would pay next time, and that needs a yes.
  expect([slip.selectedStakeValue, root.mainButtonMode]).toEqual([5, mode])
})

// A typed stake is the customer's choice and is not raised: 10 stays 10, and the button reports
// the range. An offer is the slip's own and follows the minimum to 75.
test.each([
  { typed: '10', stake: 10, mode: 'incorrect_range' },
  { typed: undefined, stake: 75, mode: 'ready_to_place_bet' },
])('a new minimum of 75 finds a typed stake of $typed at $stake', async ({ typed, stake: expected, mode }) => {
  const { root, stake, add, backend } = await setUpSlip()
  await add(prematchHome)
  if (typed) stake.handleStakeInput(typed)
  backend.setBettingRules({ minStake: 75 })
  // Another selection makes the slip ask the server again, and the answer brings the new minimum.
  await add(featuredHome)
  expect([useStakeInputStore().safeStakeValue, root.mainButtonMode]).toEqual([expected, mode])
})

test('a minimum above the usual stake is named, and no longer stands staked once it has fallen', async () => {
  const { root, slip, add, backend } = await setUpSlip({ prepare: (it) => it.setBettingRules({ minStake: 25 }) })
  await add(prematchHome)
  // The usual 10 is raised to the minimum of 25, and the summary says why.
  expect([slip.selectedStakeValue, root.summaryWarningMessage]).toEqual([25, 'The minimum stake is $\u00A025'])
  backend.setBettingRules({ minStake: 1 })
  await add(featuredHome)
  // autofixCurrentStakeValue offers Math.min(25, 10) = 10, so what the earlier minimum had added
  // comes off again.
  expect([slip.selectedStakeValue, root.summaryWarningMessage]).toEqual([10, ''])
})

test('a press for the offered stake chooses it, and the new minimum in its answer does not raise it', async () => {
  const { root, slip, add, placing, backend } = await setUpSlip()
  await add(prematchHome)
  // The odds and the minimum change unknown to the app, so the press goes out with old data and
  // its answer brings both.
  backend.setPrice(prematchHome, 1.3)
  backend.setBettingRules({ minStake: 75 })
  await root.handleMainButtonClick()
  await eventually(() => expect(placing.isPlacing).toBe(false))
  // chooseOffer ran at the press, so the 10 now counts as chosen and the minimum of 75 no longer
  // lifts it. The changed odds are asked about first.
  expect([slip.totalStake, root.mainButtonMode]).toEqual([10, 'must_accept_changes'])
  await slip.acceptSlipChanges()
  // With the odds accepted, the stake of 10 is still below 75. The customer has to raise it, not
  // the slip.
  expect([slip.totalStake, root.mainButtonMode]).toEqual([10, 'incorrect_range'])
})

describe('where one stake is for all singles', () => {
  test.each<{ way: string; part(bed: Bed): Promise<unknown>; join(bed: Bed): Promise<unknown>; total: number }>([
    {
      way: 'a tap on "Single"',
      part: ({ slip }) => slip.selectBetMode(SlipTypeId.SINGLE),
      join: ({ slip }) => slip.selectBetMode(SlipTypeId.EXPRESS),
      total: 20,
    },
    {
      way: 'a second outcome of one match',
      part: ({ add }) => add(liveDraw),
      // Removing liveHome leaves prematchHome and liveDraw, which can be combined, so the refused
      // accumulator can come back.
      join: ({ slip }) => slip.removeBetClick(getSlipEntryId(liveHome)),
      total: 30,
    },
  ])('$way makes them no dearer than usual, and the accumulator keeps its own', async ({ part, join, total }) => {
    const bed = await setUpSlip({ prepare: (it) => it.patchCustomerData({ sameStakeForSingleByDefault: true }) })
    await bed.add(liveHome, prematchHome)
    bed.stake.handleStakeInput('300')
    await part(bed)
    // startSingles notes the 300 as wholeStake and caps the common stake at Math.min(300, 10) =
    // 10. Two singles then cost 20, and three cost 30.
    expect([bed.slip.selectedStakeValue, bed.slip.totalStake]).toEqual([10, total])
    await join(bed)
    await bed.settle()
    // resumeWholeStake brings back the 300, because the common stake is still the 10 that the slip
    // had set itself.
    expect([bed.slip.betMode, bed.slip.totalStake]).toEqual([SlipTypeId.EXPRESS, 300])
  })

  test('what is typed for them after a conflict stands when one of them leaves', async () => {
    const { slip, stake, add, tap, settle } = await setUpSlip({
      prepare: (it) => it.patchCustomerData({ sameStakeForSingleByDefault: true }),
    })
    await add(liveHome, prematchHome, liveDraw)
    // The singles start at a common 10. Typing 20 differs from that, so isCommonStakeChanged
    // reports the customer's own choice and the singles are kept.
    stake.handleStakeInput('20')
    await tap(liveDraw)
    await settle()
    // The end of the conflict does not bring the accumulator back: two singles at 20 make 40.
    expect([slip.betMode, slip.totalStake]).toEqual([SlipTypeId.SINGLE, 40])
  })
})

describe('an accumulator that the server takes apart', () => {
  async function takeApart() {
    const bed = await setUpSlip()
    await bed.add(liveHome, prematchHome)
    bed.stake.handleStakeInput('7')
    await bed.add(liveDraw)
    return bed
  }

  test('asks before each selection costs a stake, and says why it cannot come back', async () => {
    const { root, slip } = await takeApart()
    // The two selections of the accumulator carry its 7 each, and the new one is offered the usual
    // 10, so 7 + 7 + 10 = 24.
    expect(slip).toMatchObject({ isMultiSinglesMode: true, multiSinglesTotalPrice: 24 })
    expect(root.mainButtonMode).toBe('must_accept_changes')
    await root.handleMainButtonClick()
    // After the yes the bet can be placed, but the summary goes on to say why the selections are
    // not one bet.
    expect([root.mainButtonMode, root.summaryWarningMessage]).toEqual([
      'ready_to_place_bet',
      'Selections of Harbour City – Aldwick Rovers cannot be combined',
    ])
  })

  test('costs no more than the yes was asked for, when one of them was paused', async () => {
    const { root, slip, backend, resync } = await takeApart()
    backend.suspendMarket(prematchHome)
    await resync()
    // The question names what can be bet on now: 24 less the paused 7 is 17.
    expect(slip.questionText).toMatch(/\$\s17 in all/)
    // A yes to the singles also marks the one that is paused, since forcedSingles.agree calls
    // risenTotal.agree.
    await root.handleMainButtonClick()
    expect([root.mainButtonMode, slip.totalStake]).toEqual(['ready_to_place_bet', 17])
    backend.suspendMarket(prematchHome, false)
    await resync()
    expect(root.mainButtonMode).toBe('must_accept_changes')
    // When the 7 comes back the total is 24 again, more than the 17 agreed to, so another question
    // opens.
    expect(slip.questionText).toMatch(/\$\s24 in all/)
  })

  test('is still asked about when an older version has kept the slip', async () => {
    const { add, tap, reload, settle } = await takeApart()
    await add(secondLiveHome)
    // Giving one single a stake sets areSinglesKept to true, the flag that the replacement below
    // takes out of the snapshot.
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '4' })
    // The snapshot is read from localStorage on the next line and has to hold the new stake by
    // then.
    await nextTick()
    const saved = localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY) ?? ''
    const older = saved.replace(/"refusedSlipType":"[^"]+","areSinglesKept":true/, '"refusedSlipType":"s"')
    // Makes sure that the pattern has matched. If the stored shape changed, the test would
    // otherwise run on an unaltered snapshot and prove nothing.
    expect(older).not.toBe(saved)
    localStorage.setItem(SLIP_SNAPSHOT_STORAGE_KEY, older)
    const { root, slip } = await reload()
    await settle()
    await tap(secondLiveHome)
    await settle()
    // Without secondLiveHome the total is 7 + 4 + 10 = 21. The conflict goes on, and so does the
    // question.
    expect([slip.totalStake, root.mainButtonMode]).toEqual([21, 'must_accept_changes'])
  })

  // Whatever the customer does with the singles decides what follows the conflict. Untouched, they
  // become the accumulator at 7 again; after a yes or a new stake they stay singles, at 7 + 7, 7 +
  // 4 or 7 + 1000.
  test.each<{ way: string; goOn(bed: Bed): unknown; mode: SlipTypeId; total: number }>([
    { way: 'nothing else', goOn() {}, mode: SlipTypeId.EXPRESS, total: 7 },
    {
      way: 'a yes to the singles',
      goOn: ({ root }) => root.handleMainButtonClick(),
      mode: SlipTypeId.SINGLE,
      total: 14,
    },
    {
      way: 'a stake for one of them',
      goOn: () =>
        useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '4' }),
      mode: SlipTypeId.SINGLE,
      total: 11,
    },
    {
      way: 'a stake above the balance',
      async goOn() {
        useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(prematchHome), value: '1000' })
        // On this tick the balance check resets lastModifiedId. The edit must have been noted as
        // areSinglesKept before that, which is why the watcher on that id is synchronous.
        await nextTick()
      },
      mode: SlipTypeId.SINGLE,
      total: 1007,
    },
  ])('after $way and the end of the conflict is a slip of $mode at $total', async ({ goOn, mode, total }) => {
    const bed = await takeApart()
    await goOn(bed)
    await bed.tap(liveDraw)
    await bed.settle()
    const { betMode, isMultiSinglesMode, multiSinglesTotalPrice, selectedStakeValue } = bed.slip
    expect([betMode, isMultiSinglesMode ? multiSinglesTotalPrice : selectedStakeValue]).toEqual([mode, total])
  })
})

test('a selection that joins right after the end of a conflict forms an accumulator', async () => {
  const { slip, add, tap, settle } = await setUpSlip()
  await add(liveHome, liveDraw)
  await tap(liveDraw)
  // There is no settle after the tap, so the new selection arrives while the slip may still be on
  // its way out of the singles.
  await add(prematchHome)
  await settle()
  expect(slip.betMode).toBe(SlipTypeId.EXPRESS)
})

test('a stake that is typed before the server has answered to "Single" stays', async () => {
  const { slip, add, hold, release, settle } = await setUpSlip()
  await add(liveHome, prematchHome)
  // The request stays open while the customer types. startSingles has made the records at once, so
  // there is already something to type into.
  await hold('getBatchSlipInfo', () => slip.selectBetMode(SlipTypeId.SINGLE))
  for (const [selection, value] of [
    [liveHome, '2'],
    [prematchHome, '3'],
  ] as const)
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(selection), value })
  await release()
  await settle()
  // The late answer brings limits but no stakes, so 2 and 3 stay and are not replaced by offers of
  // 10.
  expect(slip.allFlatEvents.map(({ stakeValue }) => stakeValue)).toEqual(['2', '3'])
})

describe('when a session has ended', () => {
  async function loseSession() {
    const bed = await setUpSlip({
      prepare(it) {
        it.grantFreeBet({ amount: 6 })
        it.patchRootSettings({ defaultUICurrency: 'JPY' })
      },
    })
    await bed.add(prematchHome)
    bed.stake.handleStakeInput('33')
    useFreebetStore().onChangeFreeBetSwitch(true)
    await logOut()
    await bed.resync()
    // Once logged out, the slip shows the usual offer and not the 33, which belongs to the
    // customer who has left.
    expect(bed.slip.selectedStakeValue).toBe(10)
    return bed
  }

  test('the stake comes back for the same customer, whose own money pays only after a yes', async () => {
    const { slip, resync } = await loseSession()
    await logIn()
    await resync()
    // The 33 returns with its owner, but the free bet no longer pays for it, so the slip asks
    // before the balance does.
    expect([slip.selectedStakeValue, slip.questionText]).toEqual([33, expect.stringContaining('No bonus')])
  })

  test.each<{ whom: string; enter(bed: Bed): Promise<unknown> }>([
    { whom: 'another customer', enter: () => logIn(SECOND_CUSTOMER) },
    {
      whom: 'whoever has put another bet together since',
      async enter({ add }) {
        // A selection added without a session makes this another bet, so even the same customer
        // does not get the earlier stake back.
        await add(featuredHome)
        await logIn()
      },
    },
  ])('they do not for $whom', async ({ enter }) => {
    const bed = await loseSession()
    await enter(bed)
    await bed.resync()
    // Neither the 33 nor the use of a free bet carries over: the offer is 10 and the switch is
    // off.
    expect([bed.slip.selectedStakeValue, useFreebetStore().freeBetSwitchChecked]).toEqual([10, false])
  })
})

test('the bonus wallet is offered no more than it holds', async () => {
  const { root, slip, add, backend } = await setUpSlip({ prepare: (it) => it.grantWager({ availableBalance: 5 }) })
  await add(prematchHome)
  const { onBonusWalletSwitch } = useSportBonusWallet(slip)
  onBonusWalletSwitch(true)
  // The wallet holds 5, so it becomes the maximum, and the offer comes down to it from the usual
  // 10.
  expect([slip.selectedStakeValue, slip.maxStake]).toEqual([5, 5])
  await root.handleMainButtonClick()
  // The bet goes through with the first press, at the 5 shown, as a lowered offer asks nothing.
  expect(backend.betsOf()).toMatchObject([{ stake: 5 }])
})
