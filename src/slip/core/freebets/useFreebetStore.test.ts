/*
 * Tests the free bet store with lists of sample free bets: which are offered as options, which one
 * the switch picks, and when the choice or the switch itself is dropped. The offer helper sets up
 * an app and fills the store through updateFreeBets, and later calls of the same method play a
 * newer answer of the server.
 */
import { expect, test } from 'vitest'
import { SlipTypeId } from '@/api/enums/bets'
import type { FreeBet } from '@/api/types/bets/slip'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { setUpApp } from '@testing/setUpApp'
import { freeBet, idOf } from '@testing/slip/slipRecords'
import { useFreebetStore } from './useFreebetStore'

const invalid = (id: number) => freeBet(id, { oddsValid: false })

async function offer(...freeBets: FreeBet[]) {
  // Has to come before the store is requested, since a Pinia store used outside a component needs
  // an active Pinia.
  await setUpApp()
  const store = useFreebetStore()
  store.updateFreeBets(freeBets)
  return store
}

// A lone free bet is listed although its odds are invalid. Of an invalid and a valid one only 2 is
// listed, so the switch picks it at once, while two valid ones leave the choice open and the
// active id null.
test.each([
  { name: 'one invalid', offered: [invalid(1)], options: ['1'], disabled: true, active: 1 },
  { name: 'one valid of two', offered: [invalid(1), freeBet(2)], options: ['2'], disabled: false, active: 2 },
  { name: 'two valid', offered: [freeBet(1), freeBet(2)], options: ['1', '2'], disabled: false, active: null },
])('$name: lists $options, and the switch chooses $active', async ({ offered, options, disabled, active }) => {
  const store = await offer(...offered)
  expect(store.freeBetOptions.map(({ value }) => value)).toEqual(options)
  expect(store.disabledFreeBetSwitch).toBe(disabled)
  store.onChangeFreeBetSwitch(true)
  // Once on, the switch is enabled even with the lone invalid free bet, so that it can be switched
  // off again.
  expect([store.activeFreeBetId, store.disabledFreeBetSwitch]).toEqual([active, false])
})

// Two entries make one accumulator but several singles, so only EXPRESS can keep the free bet. In
// the last case free bet 1 no longer suits the odds: the choice is emptied and the switch stays
// on, but 2 is not picked in its place.
test.each([
  { mode: SlipTypeId.EXPRESS, offered: [freeBet(1)], isOn: true, active: 1 },
  { mode: SlipTypeId.SINGLE, offered: [freeBet(1)], isOn: false, active: null },
  { mode: SlipTypeId.SYSTEM, offered: [freeBet(1)], isOn: false, active: null },
  { mode: SlipTypeId.EXPRESS, offered: [invalid(1)], isOn: false, active: null },
  { mode: SlipTypeId.EXPRESS, offered: [invalid(1), freeBet(2)], isOn: true, active: null },
])('$mode of two entries leaves the switch $isOn and the freebet $active', async ({ mode, offered, isOn, active }) => {
  const store = await offer(freeBet(1))
  useSlipSelectedEntriesStore().setSelectedEntriesIds([idOf(1), idOf(2)])
  store.activateFreebetMode()
  // Id 1 is in each of these lists, so updateFreeBets keeps the choice, and what gets dropped is
  // dropped by the check that follows.
  store.updateFreeBets(offered)
  store.checkIfNeedToCancelFreebet(mode)
  expect([store.freeBetSwitchChecked, store.activeFreeBetId]).toEqual([isOn, active])
})

test('an expired freebet is no longer the one to bet with, and the last one takes the switch along', async () => {
  const store = await offer(freeBet(1, { expiredAt: 1 }), freeBet(2, { expiredAt: Number.MAX_SAFE_INTEGER }))
  store.activateFreebetMode()
  store.setSelectedFreeBet('1')
  store.onFreebetExpired()
  expect([store.freeBetSwitchChecked, store.activeFreeBetId]).toEqual([true, null])

  store.updateFreeBets([freeBet(2, { expiredAt: 1 })])
  // Filtering leaves an empty list, which updateFreeBets passes to clearFreeBet, and that turns
  // the switch off.
  store.onFreebetExpired()
  expect([store.freeBetSwitchChecked, store.showFreeBet]).toEqual([false, false])
})

test('a lone freebet shows its amount and end before it is chosen only beside the bonus wallet', async () => {
  const store = await offer(freeBet(1, { expiredAt: 5, promoActionTermsPage: 'terms' }))
  // The terms key needs neither a choice nor the bonus wallet, unlike the amount and the end.
  expect([store.currentFreeBetAmount, store.freeBetEndAt, store.selectedFreeBetTermKey]).toEqual([null, null, 'terms'])
  await useSiteConfigStore().updateSiteConfigSettings()
  expect([store.currentFreeBetAmount, store.freeBetEndAt]).toEqual([expect.stringContaining('10'), 5])
})
