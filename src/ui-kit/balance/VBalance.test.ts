/*
 * Checks what taps on the balance chip emit, and what is left when the balance is hidden.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import VBalance from './VBalance.vue'

test('each tap reports one thing, and a hidden balance leaves only the button', async () => {
  await setUpApp()
  const chip = mount(VBalance, {
    props: { formattedValue: '$ 5', buttonLabel: 'Add', giftLabel: 'Bonuses', isSumOfBalancesEnabled: true },
  })
  await chip.get('[aria-label=Bonuses]').trigger('click')
  await chip.get('button').trigger('click')
  await chip.trigger('click')
  // Of the three clicks, the one on the gift must not top up as well, and the one on the button
  // must not count twice.
  expect(chip.emitted('click-button-gift')).toHaveLength(1)
  expect(chip.emitted('top-up')).toHaveLength(2)

  await chip.setProps({ isBalanceHidden: true })
  expect(chip.text()).toBe('Add')
  expect(chip.find('[aria-label=Bonuses]').exists()).toBe(false)
})
