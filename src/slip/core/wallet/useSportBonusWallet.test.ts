/*
 * Covers the bonus wallet at three points: when it must yield to the main balance, how it excludes
 * a free bet, and the notice that explains it. The wallet and payer stores are driven directly
 * with made-up wagers and free bets, without placing bets. Several checks depend on whether
 * watchers have run yet, which is why some steps wait for a tick and others deliberately do not.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { SportWager } from '@/api/types/bets/slip'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerFinanceStore } from '@/stores/balance/useCustomerFinanceStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { freeBet } from '@testing/slip/slipRecords'
import { useSlipPayerStore } from './useSlipPayerStore'
import { useSlipWalletStore } from './useSlipWalletStore'
import { useSportBonusWallet } from './useSportBonusWallet'

/**
 * No minimum stake is given, so the 40 is enough for the wallet to be available.
 */
const wager: SportWager = { bonusId: 3, oddsValid: true, availableBalance: 40, campaignName: 'Welcome' }
type Wallet = ReturnType<typeof useSlipWalletStore>

test.each([
  {
    name: 'unsuitable odds',
    spoil: (wallet: Wallet) => wallet.setWalletStoreWagerInfo({ ...wager, oddsValid: false }),
  },
  { name: 'an event after its end', spoil: (wallet: Wallet) => wallet.setHasEventAfterBonusExpiry(true) },
])('the bonus wallet gives way to the main balance on $name', async ({ spoil }) => {
  await setUpApp()
  useCustomerFinanceStore().setBalance(100, 1)
  const wallet = useSlipWalletStore()
  wallet.setWalletStoreWagerInfo(wager)
  wallet.setIsBonusWalletSelected(true)
  // Lets the store's watcher handle the arrival of the wager. The selection has to survive that,
  // or the balance below would be 100.
  await nextTick()
  expect(wallet.currentBalance).toBe(40)

  spoil(wallet)
  // Read before the tick on purpose: the balance is computed and falls back at once, whereas the
  // selection is cleared only when the watcher runs.
  expect(wallet.currentBalance).toBe(100)
  await nextTick()
  expect(wallet.isBonusWalletSelected).toBe(false)
})

test('switching the wallet on drops the freebet before the stake is fitted', async () => {
  await setUpApp()
  const freebets = useFreebetStore()
  freebets.updateFreeBets([freeBet(1)])
  freebets.activateFreebetMode()
  // Returns the current free bet at the moment of the call, so the recorded result shows whether
  // it was already gone when the stake was fitted.
  const autofixCurrentStakeValue = vi.fn<() => unknown>(() => freebets.currentFreeBet)
  const { onBonusWalletSwitch } = useSportBonusWallet({ autofixCurrentStakeValue })

  onBonusWalletSwitch(true)
  onBonusWalletSwitch(false)
  // Two switches but a single result: only switching on fits the stake. The null shows that the
  // free bet was dropped first.
  expect(autofixCurrentStakeValue.mock.results).toEqual([{ type: 'return', value: null }])
})

test('a free bet that the customer came to play pays for the bet, and the slip asks while its odds do not suit', async () => {
  await setUpApp()
  const freebets = useFreebetStore()
  const payer = useSlipPayerStore()
  useAuthStore().setLoggedIn(true)
  // Chosen before any free bet is offered, so the payer store has to act when the offer arrives.
  payer.choosePayer({ campaignId: 9 })
  const offer = async (oddsValid: boolean) => {
    // The first free bet is there to be passed over: the one with campaign id 9 must be picked,
    // not simply the first in the list.
    freebets.updateFreeBets([freeBet(1), freeBet(2, { campaignId: 9, oddsValid })])
    await nextTick()
    return [freebets.activeFreeBetId, payer.hasBonusLapsed]
  }
  // With unsuitable odds no free bet is active and the bonus counts as lapsed. Once the odds suit,
  // free bet 2 switches on and the lapse ends, without another choice by the customer.
  expect(await offer(false)).toEqual([null, true])
  expect(await offer(true)).toEqual([2, false])
})

test('the notice leads to the terms, or nowhere while their page is missing, and goes with the customer', async () => {
  const { app } = await setUpApp()
  await feedBootAnswers()
  useAuthStore().setLoggedIn(true)
  const router = await setUpRouter(app, () => {})
  // Stubbed so that accepting the notice records its target without really navigating.
  const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
  const snackbars = useSnackbarsStore()
  const links = { campaignTerms: 'terms', campaignId: 9, promoActionCategoryId: 'sport', promoActionUrl: 'welcome' }
  useSlipWalletStore().setWalletStoreWagerInfo({ ...wager, ...links })
  const { showBonusWalletInfo } = useSportBonusWallet({ autofixCurrentStakeValue() {} })

  showBonusWalletInfo('How it works')
  expect(snackbars.currentSnackbar).toMatchObject({ title: 'Welcome', text: 'How it works', accept: undefined })
  // Closes the first notice before the route is added, so that the next one is built with the
  // terms page known.
  snackbars.respond('slip-bonus-popup', 'cancel')

  router.addDefaultRoute({
    name: RouteName.CMS_PROMO_TERMS,
    path: '/terms/:cmsKey',
    component: async () => ({ default: {} }),
  })
  showBonusWalletInfo('How it works')
  expect(snackbars.currentSnackbar?.accept?.label).toBe('Learn more')
  snackbars.respond('slip-bonus-popup', 'accept')
  // A single recorded call also proves that cancelling the first notice led nowhere. The terms key
  // fills the path and the campaign id goes into the query.
  expect(push.mock.calls).toMatchObject([[{ params: { cmsKey: 'terms' }, query: { campaignId: 9 } }]])

  showBonusWalletInfo('How it works')
  // The notice is still open at this point, so it is the logout that removes it.
  useAuthStore().setLoggedIn(false)
  expect(snackbars.currentSnackbar).toBeUndefined()
})
