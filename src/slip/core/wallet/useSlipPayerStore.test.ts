/*
 * Checks whose money pays for a bet after the customer has played, switched, used up or lost sight
 * of a bonus. A shared bed grants both bonuses, and each table row first acts on it, then adds one
 * selection and presses the main button once. The answer is the free bet, the wallet, the balance,
 * or nobody when the press placed no bet because the slip still had something to ask. The later
 * tests cover a bonus offered late, ended sessions and the order of the questions.
 */
import { describe, expect, test } from 'vitest'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useSlipPayerStore } from './useSlipPayerStore'
import { useSportBonusWallet } from './useSportBonusWallet'

const { liveHome, prematchHome, featuredHome } = SELECTIONS
const { CLEAR_ALL, SAVE_ALL } = LeaveSlipResultChoice
/**
 * The same campaign id is used for the grant and for `play`, which is how the payer store
 * recognises the bonus that was meant.
 */
const FREE_BET = { campaignId: 77 }
const WALLET = { campaignId: 78 }

/** A free bet, and a bonus wallet for a bet and a half. Neither pays at the odds of `liveHome`. */
async function setUpBonuses() {
  // With the stake of 10 that the rows expect, a balance of 15 covers one bet and cannot cover two
  // in full.
  const bed = await setUpSlip({
    prepare(it) {
      it.grantFreeBet(FREE_BET)
      it.grantWager({ ...WALLET, availableBalance: 15 })
      it.setPrice(liveHome, 1.2)
    },
  })
  const { backend, selected, settle } = bed

  /** Who has paid, if the press has placed a bet. */
  async function press() {
    // Counted before the press, because `lastBetId` may still name an earlier bet. Without the
    // count, a press that only answers a question could be reported as that earlier payment.
    const count = backend.betsOf().length
    await useSlipRootStore().handleMainButtonClick()
    // The bets are read only once the slip is no longer busy, so that a bet still being placed is
    // not missed.
    await eventually(() => expect(useSlipRootStore().isBusy).toBe(false))
    const bets = backend.betsOf()
    const bet = bets.length > count ? bets.find(({ id }) => id === usePlaceBetStore().lastBetId) : undefined
    if (!bet) return 'nobody yet'
    if (bet.freeBet) return 'the free bet'
    return bet.bonusId ? `the wallet, ${bet.stake}` : `the balance, ${bet.stake}`
  }

  // The choice is set before the reset, so that it is in place when the result is left. CLEAR_ALL
  // is the default, and SAVE_ALL keeps the selections.
  async function leaveResult(choice = CLEAR_ALL) {
    usePlaceBetStore().setLeaveBetResultChoice(choice)
    usePlaceBetStore().resetSlipResultState()
    await settle()
  }

  return {
    ...bed,
    press,
    leaveResult,
    // Here the press answers the Remove question and places no bet. The market is opened again at
    // the end because the table adds the same selection once more afterwards.
    async removeClosed() {
      backend.closeMarket(prematchHome)
      await bed.resync()
      expect(useSlipInfoStore().yesText).toBe('Remove')
      await press()
      backend.closeMarket(prematchHome, false)
    },
    play: (bonus: typeof WALLET) => useSlipPayerStore().choosePayer(bonus),
    switchWallet: (isOn: boolean) => useSportBonusWallet(useSlipInfoStore()).onBonusWalletSwitch(isOn),
    removeOnly: () => useSlipInfoStore().removeMultipleBets(selected()),
    empty: () => useSlipInfoStore().removeBetEvents({ leaveBetResultChoice: CLEAR_ALL }),
    // Ends with the bet's result still on screen, so a row calls `leaveResult` before it goes on.
    async betFromWallet() {
      await bed.add(prematchHome)
      useSportBonusWallet(useSlipInfoStore()).onBonusWalletSwitch(true)
      await press()
    },
  }
}

type Bed = Awaited<ReturnType<typeof setUpBonuses>>

// `act` is the customer's history and `payer` the expected outcome of one press after it. `act`
// may be synchronous, since its result is simply awaited.
test.each<{ who: string; act(bed: Bed): unknown; payer: string }>([
  { who: 'goes to play the bonus wallet', act: ({ play }) => play(WALLET), payer: 'the wallet, 10' },
  ...[
    { name: 'free bet', bonus: FREE_BET, payer: 'the free bet' },
    { name: 'bonus wallet', bonus: WALLET, payer: 'the wallet, 10' },
  ].map(({ name, bonus, payer }) => ({
    who: `goes to play the ${name}, and empties the slip of odds that do not suit it`,
    // At 1.2 neither bonus suits the selection, so the slip asks. Emptying it must not cancel the
    // wish to play the bonus, which then pays for the suitable odds that follow.
    async act({ play, add, empty }: Bed) {
      play(bonus)
      await add(liveHome)
      expect(useSlipRootStore().mainButtonMode).toBe('must_accept_changes')
      empty()
    },
    payer,
  })),
  {
    who: 'goes to play the bonus wallet, and opens the app again before picking odds',
    // The wish to play a bonus does not survive a restart, so the balance pays without a question.
    async act({ play, reload }) {
      play(WALLET)
      await reload()
    },
    payer: 'the balance, 10',
  },
  {
    who: 'has the bonus wallet on, and empties the slip',
    // Emptying the slip drops the memory of a wallet that was merely switched on, unlike the rows
    // above, where the customer came to play that bonus.
    async act({ switchWallet, add, empty }) {
      await add(prematchHome)
      switchWallet(true)
      empty()
    },
    payer: 'the balance, 10',
  },
  {
    who: 'has a free bet on, and changes the only selection for another',
    // A free bet stays on through the change of selection and simply pays for the next one.
    async act({ add, removeOnly }) {
      await add(prematchHome)
      useFreebetStore().onChangeFreeBetSwitch(true)
      await removeOnly()
    },
    payer: 'the free bet',
  },
  {
    who: 'has the bonus wallet on, and changes the only selection for another',
    // Unlike a free bet, the wallet does not come back on by itself. The slip remembers that it
    // was on, so the first press gets a question instead of a bet from the balance.
    async act({ switchWallet, add, removeOnly }) {
      await add(prematchHome)
      switchWallet(true)
      await removeOnly()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has a free bet on, and removes the only selection, which has closed',
    async act({ add, removeClosed }) {
      await add(prematchHome)
      useFreebetStore().onChangeFreeBetSwitch(true)
      await removeClosed()
    },
    payer: 'the free bet',
  },
  {
    who: 'has the bonus wallet on, and removes the only selection, which has closed',
    async act({ switchWallet, add, removeClosed }) {
      await add(prematchHome)
      switchWallet(true)
      await removeClosed()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has pressed the usual stake, and goes to play a free bet of another amount',
    // The usual stake of 10 does not count as a choice against the free bet of 25:
    // `isOtherStakeChosen` finds 10 in the pair [25, 10] and returns false, so the free bet is
    // switched on.
    async act({ backend, play, add }) {
      backend.grantFreeBet({ campaignId: 79, amount: 25 })
      await add(featuredHome)
      useStakeInputStore().selectFastBet(10)
      play({ campaignId: 79 })
    },
    payer: 'the free bet',
  },
  {
    who: 'has a free bet on, opens the app again and changes the only selection',
    // Compare the row without a restart, where the free bet pays. Here it is no longer on for the
    // next selection, yet the slip knows that it was, and asks.
    async act({ add, reload, settle, removeOnly }) {
      await add(prematchHome)
      useFreebetStore().onChangeFreeBetSwitch(true)
      await reload()
      await settle()
      await removeOnly()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has bet from the bonus wallet before',
    // `noteBet` records that the wallet paid. As long as the wallet can still pay, the next bet
    // from the balance needs a yes.
    async act({ betFromWallet, leaveResult }) {
      await betFromWallet()
      await leaveResult()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has bet from the bonus wallet before, and removes the selection that was kept and has closed',
    async act({ betFromWallet, leaveResult, removeClosed }) {
      await betFromWallet()
      await leaveResult(SAVE_ALL)
      await removeClosed()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has bet all that was in the bonus wallet',
    // At a balance of 0 the wallet is unavailable, which makes `isBonusMeant` false even though
    // the wallet paid last time. There is no bonus left to ask about.
    async act({ betFromWallet, leaveResult, backend }) {
      await betFromWallet()
      backend.patchBonus('Welcome sport bonus', { availableBalance: 0 })
      await leaveResult()
    },
    payer: 'the balance, 10',
  },
  {
    who: 'has said yes to paying after a bet from the bonus wallet',
    // The first press is the yes and the second places the bet from the balance. That bet resets
    // the note about the wallet, so the following one is not asked about again.
    async act({ betFromWallet, leaveResult, add, press }) {
      await betFromWallet()
      await leaveResult()
      await add(prematchHome)
      await press()
      expect(await press()).toBe('the balance, 10')
      await leaveResult()
    },
    payer: 'the balance, 10',
  },
  {
    who: 'has switched the bonus off',
    // Switching off by hand outweighs having come to play the wallet, so the balance pays at once.
    async act({ play, switchWallet, add, removeOnly }) {
      play(WALLET)
      await add(prematchHome)
      switchWallet(false)
      await removeOnly()
    },
    payer: 'the balance, 10',
  },
  {
    who: 'has used the free bet up',
    // Once the bet is placed the played campaign is forgotten, and a cleared slip keeps no memory
    // of the free bet either.
    async act({ play, add, press, leaveResult }) {
      play(FREE_BET)
      await add(prematchHome)
      await press()
      await leaveResult()
    },
    payer: 'the balance, 10',
  },
])('the next bet of whoever $who is paid by $payer', async ({ act, payer }) => {
  const bed = await setUpBonuses()
  await act(bed)
  await bed.add(prematchHome)
  expect(await bed.press()).toBe(payer)
})

// For the wallet the stake would be fitted to the smaller of 25 and 15. The typed 25 is neither
// that 15 nor the usual 10, so it counts as the customer's own choice and the wallet stays off.
test.each([
  { name: 'free bet', bonus: FREE_BET, typed: '60' },
  { name: 'bonus wallet', bonus: WALLET, typed: '25' },
])('a $name that comes late leaves a typed stake of $typed alone, and is asked about', async ({ bonus, typed }) => {
  const { play, hold, release, settle, tap, press } = await setUpBonuses()
  play(bonus)
  // The answer is held back while the selection is tapped, so the stake is typed before the slip
  // learns of the bonus.
  await hold('getBatchSlipInfo', () => tap(prematchHome))
  useStakeInputStore().handleStakeInput(typed)
  await release()
  await settle()
  // The array is evaluated from left to right, and that order matters: the stake is read
  // untouched, the first press answers the question, and the second places the bet.
  expect([useSlipInfoStore().selectedStakeValue, await press(), await press()]).toEqual([
    Number(typed),
    'nobody yet',
    `the balance, ${typed}`,
  ])
})

describe('a slip whose bonus was on when the session ended', () => {
  async function loseSession() {
    const bed = await setUpBonuses()
    await bed.add(prematchHome)
    bed.switchWallet(true)
    await logOut()
    await bed.settle()
    expect(useSlipRootStore().mainButtonMode).toBe('not_logged_in')
    return bed
  }

  // The owner had a bonus on and must agree to paying without it. Another customer never had it
  // on, so the same slip is ready at once.
  test.each([
    { whom: 'its owner', who: undefined, mode: 'must_accept_changes' },
    { whom: 'another customer', who: SECOND_CUSTOMER, mode: 'ready_to_place_bet' },
  ])('asks $whom after a restart and a login: $mode', async ({ who, mode }) => {
    const { reload, settle } = await loseSession()
    await reload(true)
    await settle()
    expect(useSlipRootStore().mainButtonMode).toBe('not_logged_in')
    await logIn(who)
    await settle()
    expect(useSlipRootStore().mainButtonMode).toBe(mode)
  })
})

test('a session that has ended without a word is noticed before own money pays', async () => {
  // Collecting starts before the bed is set up, so that the expiry error is caught whenever it
  // surfaces.
  const failures = collectUnhandledFailures()
  const { add, switchWallet, resync, settle, backend } = await setUpBonuses()
  await add(prematchHome)
  switchWallet(true)
  // Sessions end on the backend alone. The app finds out from the next resync, whose expiry error
  // is awaited before the login is forgotten.
  backend.closeSessions()
  await resync()
  await eventually(() => expect(`${failures}`).toContain('GqlApiSessionExpiredError'))
  useAuthStore().forgotSession()
  await logIn()
  await settle()
  expect(useSlipInfoStore().questionText).toContain('from your balance')
})

test('the question about own money comes before changed odds, and its yes answers nothing else', async () => {
  const { add, switchWallet, backend, resync, press } = await setUpBonuses()
  await add(prematchHome)
  switchWallet(true)
  // One change raises both questions: the odds differ from those added, and at 1.2 the wallet no
  // longer suits them.
  backend.setPrice(prematchHome, 1.2)
  await resync()
  const slip = useSlipInfoStore()
  expect([slip.warningMessage, slip.yesText]).toEqual([
    expect.stringContaining('from your balance'),
    'Use my own money',
  ])
  // This yes covers own money only. `pricesChanged` must still be true afterwards, and the button
  // moves on to the changed odds.
  await press()
  expect([slip.pricesChanged, slip.yesText]).toEqual([true, 'Accept changes'])
})
