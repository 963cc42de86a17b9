import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VPopper from './VPopper.vue'

test('disabling closes a pop-over, which then stays closed also when it is enabled again', async () => {
  const popper = mount(VPopper, { slots: { reference: '<button>Open</button>', default: 'Content' } })
  await popper.get('button').trigger('click')
  await popper.setProps({ isDisabled: true })
  popper.vm.show()
  await popper.setProps({ isDisabled: false })
  await flushPromises()

  expect([popper.emitted('show'), popper.emitted('hide')]).toEqual([[[]], [[]]])
  expect(popper.get('.popper__content').attributes('style')).toContain('display: none')
})
