/*
 * Checks what a bonus card shows and what collecting a bonus reports. The card is tested for its
 * amount and its completeness; the collection for reporting the sum once, even when it is started
 * twice or its component is gone before the answer.
 */
import { expect, test, vi } from 'vitest'
import type { BaseBonus } from '@/api/types/bonuses/bonuses'
import { BonusCategory, BonusStep } from '@/api/enums/bonuses'
import { BalanceMode } from '@/bonuses/wallets/BalanceMode'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { useBonusBalanceCard } from './useBonusBalanceCard'
import { useBonusGrab } from './useBonusGrab'

// A limit caps only a completed wallet: min(500, 200) shows 200, while a progress of 0.99 leaves
// the full 500. A limit of 0 means none, and an empty wallet never counts as complete.
test.each<{ wallet: Partial<BaseBonus>; limit?: number; shows: [string, boolean] }>([
  { wallet: {}, limit: 200, shows: ['$\u00A0200', true] },
  { wallet: {}, shows: ['$\u00A0500', true] },
  { wallet: {}, limit: 0, shows: ['$\u00A0500', true] },
  { wallet: { state: 'PENDING_BET_RESULTS' }, limit: 200, shows: ['$\u00A0500', false] },
  { wallet: { progress: 0.99 }, limit: 200, shows: ['$\u00A0500', false] },
  { wallet: { walletBalanceNumber: 0 }, shows: ['$\u00A00.00', false] },
])('a wagered wallet of 500 with $wallet and the limit $limit shows $shows', async ({ wallet, limit, shows }) => {
  await setUpPayments()
  // The case's wallet is spread last, so its fields override the completed default of 500.
  const bonusData = { category: BonusCategory.CBC, progress: 1, walletBalanceNumber: 500, ...wallet }
  const looks = { mode: BalanceMode.Multiple, badgeCount: 0, captionCompleted: '', captionProgress: '' }
  const { result } = mountKeptAlive(() => useBonusBalanceCard({ ...looks, bonusData, maxReleaseLimit: limit }, vi.fn()))
  expect([result.formattedAmount.value, result.isComplete.value]).toEqual(shows)
})

test.each([
  {
    name: 'a wagered one is reported, also after its block has gone',
    step: BonusStep.TRANSFER,
    paid: [['$\u00A0100', 100]],
  },
  { name: 'nothing is reported when there is no wallet to send', paid: [] },
])('collecting the sport bonus: $name', async ({ step, paid }) => {
  const { backend } = await setUpPayments()
  // Without a step no wallet is granted, and the two grabs must then leave one dialog and no
  // report.
  if (step) {
    backend.grantWager()
    backend.patchBonus('Welcome sport bonus', { step })
  }
  await useBonusStore().fetchBonusWagers()
  const onWithdrawn = vi.fn()
  const { result, unmount } = mountKeptAlive(() => useBonusGrab(onWithdrawn))
  // Both grabs start before anything is awaited and the component goes right after, so the report
  // has to outlive it.
  const grabs = [1, 2].map(() => result.grab({ isSbc: true, amount: 100 }))
  unmount()
  await Promise.all(grabs)
  expect(onWithdrawn.mock.calls).toEqual(paid)
  expect(useDialogsStore().queue).toHaveLength(step ? 0 : 1)
})

test('a casino wallet that was played with elsewhere is told by what it paid', async () => {
  const { backend } = await setUpPayments()
  backend.grantBonus('Wagered', { kind: 'casino-money', amount: 40 })
  // The card still says 40 while the wallet holds 25; the report and the balance, up from 1000 to
  // 1025, must follow the wallet.
  backend.patchBonus('Wagered', { step: BonusStep.TRANSFER, availableBalance: 25 })
  const onWithdrawn = vi.fn()
  await mountKeptAlive(() => useBonusGrab(onWithdrawn)).result.grab({ isSbc: false, amount: 40 })
  expect([onWithdrawn.mock.calls, backend.balanceOf()]).toEqual([[['$\u00A025', 25]], 1025])
})

test('balances that are opened again during a collection start no second one', async () => {
  const { backend } = await setUpPayments()
  // A quarter of 40 is 10, which the spin below stakes in full.
  backend.grantBonus('Wagered', { kind: 'casino-money', amount: 40, wagerTimes: 0.25 })
  backend.settleSpin({ stake: 10, payout: 10 })
  const onWithdrawn = vi.fn()
  // Each round mounts and unmounts a component of its own, so the guard against a second
  // collection cannot live in one instance.
  const grabs = [1, 2].map(() => {
    const { result, unmount } = mountKeptAlive(() => useBonusGrab(onWithdrawn))
    const grab = result.grab({ isSbc: false, amount: 40 })
    unmount()
    return grab
  })
  await Promise.all(grabs)
  expect([onWithdrawn.mock.calls.length, useDialogsStore().queue]).toEqual([1, []])
})
