/*
 * Drives a refused withdrawal through the mounted container. A bonus is granted and wagered on the
 * test backend, the two button presses of a customer are played, and the refusal has to appear as
 * a dialog, with no amount and no `withdraw-bonus` event.
 */
import { expect, onTestFinished, test } from 'vitest'
import { setUpGamePage } from '@testing/casino/setUpGamePage'
import { eventually } from '@testing/eventually'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { mount } from '@vue/test-utils'
import CasinoGameBonusContainer from './CasinoGameBonusContainer.vue'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'

test('a refused withdrawal shows no amount, and leaves the bonus to be collected', async () => {
  const { backend, refuse } = await setUpGamePage()
  backend.grantBonus('Lantern bonus', { kind: 'casino-money', amount: 10, wagerTimes: 1, releaseLimit: 30 })
  // The stake of 10 matches the bonus of 10 at `wagerTimes` 1. The spin comes before the fetch, so
  // the store reads the wallet as it is afterwards.
  backend.settleSpin({ stake: 10, payout: 50 })
  await useBonusStore().fetchBonusWagers()
  const wrapper = mount(CasinoGameBonusContainer, {
    props: { bonus: useBonusStore().bonusCbc },
    attachTo: document.body,
  })
  onTestFinished(() => wrapper.unmount())

  async function press(label: string) {
    // Searches the whole document and not the wrapper, and looks again at each try, since a button
    // may appear late.
    const find = () => [...document.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === label)
    await eventually(() => expect(find()).toBeDefined())
    find()?.click()
  }

  refuse('withdrawBonusCBC')
  await press('Collect')
  await press('Confirm')
  await eventually(() => expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe('REFUSED'))
  expect(document.querySelector('.bonus-modal-money')).toBeNull()
  expect(wrapper.emitted('withdraw-bonus')).toBeUndefined()
})
