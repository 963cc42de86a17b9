import { expect, test } from 'vitest'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { SELECTIONS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useSlipPayerStore } from './useSlipPayerStore'
import { useSportBonusWallet } from './useSportBonusWallet'

const { liveHome, prematchHome } = SELECTIONS
const { CLEAR_ALL, SAVE_ALL } = LeaveSlipResultChoice
const FREE_BET = { campaignId: 77 }
const WALLET = { campaignId: 78 }

/** A free bet, and a bonus wallet for a bet and a half. Neither pays at the odds of `liveHome`. */
async function setUpBonuses() {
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
    const count = backend.betsOf().length
    await useSlipRootStore().handleMainButtonClick()
    await eventually(() => expect(useSlipRootStore().isBusy).toBe(false))
    const bets = backend.betsOf()
    const bet = bets.length > count ? bets.find(({ id }) => id === usePlaceBetStore().lastBetId) : undefined
    if (!bet) return 'nobody yet'
    if (bet.freeBet) return 'the free bet'
    return bet.bonusId ? `the wallet, ${bet.stake}` : 'the balance'
  }

  return {
    ...bed,
    press,
    play: (bonus: typeof WALLET) => useSlipPayerStore().missBonus(bonus),
    switchWallet: (isOn: boolean) => useSportBonusWallet(useSlipInfoStore()).onBonusWalletSwitch(isOn),
    empty: () => useSlipInfoStore().removeMultipleBets(selected()),
    async leaveResult(choice: LeaveSlipResultChoice) {
      usePlaceBetStore().setLeaveBetResultChoice(choice)
      usePlaceBetStore().resetSlipResultState()
      await settle()
    },
  }
}

type Bed = Awaited<ReturnType<typeof setUpBonuses>>

test.each<{ who: string; act(bed: Bed): Promise<unknown>; payer: string }>([
  { who: 'goes to play the bonus wallet', act: async ({ play }) => play(WALLET), payer: 'the wallet, 10' },
  ...[
    { bonus: FREE_BET, payer: 'the free bet' },
    { bonus: WALLET, payer: 'the wallet, 10' },
  ].map(({ bonus, payer }) => ({
    who: 'goes to play it, and removes odds that do not suit it',
    async act({ play, add, empty }: Bed) {
      play(bonus)
      await add(liveHome)
      expect(useSlipRootStore().mainButtonMode).toBe('must_accept_changes')
      await empty()
    },
    payer,
  })),
  {
    who: 'goes to play the bonus wallet, and opens the app again before picking odds',
    async act({ play, reload }) {
      play(WALLET)
      await reload()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has the bonus wallet on, and removes the selection',
    async act({ switchWallet, add, empty }) {
      await add(prematchHome)
      switchWallet(true)
      await empty()
    },
    payer: 'the wallet, 10',
  },
  {
    who: 'keeps the selection after a bet from the bonus wallet, and then removes it',
    async act({ play, add, press, leaveResult, empty }) {
      play(WALLET)
      await add(prematchHome)
      await press()
      await leaveResult(SAVE_ALL)
      expect(useSlipRootStore().mainButtonMode).toBe('must_accept_changes')
      await empty()
    },
    payer: 'the wallet, 5',
  },
  {
    who: 'has bet from the bonus wallet before',
    async act({ play, add, press, leaveResult }) {
      play(WALLET)
      await add(prematchHome)
      await press()
      await leaveResult(CLEAR_ALL)
    },
    payer: 'nobody yet',
  },
  {
    who: 'goes to play a free bet, and bets over a stream, where it cannot be switched off',
    async act({ play, settle }) {
      play(FREE_BET)
      useSlipStreamModeStore().requestEnterStreamMode()
      await settle()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has a free bet on, opens the app again and removes the selection',
    async act({ add, reload, settle, empty }) {
      await add(prematchHome)
      useFreebetStore().onChangeFreeBetSwitch(true)
      await reload()
      await settle()
      await empty()
    },
    payer: 'nobody yet',
  },
  {
    who: 'has said yes to paying, and removes the selection',
    async act({ play, add, press, empty }) {
      play(FREE_BET)
      await add(liveHome)
      await press()
      await empty()
    },
    payer: 'the balance',
  },
  {
    who: 'has switched the bonus off',
    async act({ play, switchWallet, add, empty }) {
      play(WALLET)
      await add(prematchHome)
      switchWallet(false)
      await empty()
    },
    payer: 'the balance',
  },
  {
    who: 'has used the free bet up',
    async act({ play, add, press, leaveResult }) {
      play(FREE_BET)
      await add(prematchHome)
      await press()
      await leaveResult(CLEAR_ALL)
    },
    payer: 'the balance',
  },
])('the next bet of whoever $who is paid by $payer', async ({ act, payer }) => {
  const bed = await setUpBonuses()
  await act(bed)
  await bed.add(prematchHome)
  expect(await bed.press()).toBe(payer)
})
