/*
 * Mounts the checkbox in the real document and checks that it keeps its own ticked state after a
 * click, though the owner's `checked` stays true.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VCheckbox from './VCheckbox.vue'

test('a tap changes the box without its owner, and the error shows only while it is not ticked', async () => {
  const wrapper = mount(VCheckbox, { props: { checked: true, error: 'Required' }, attachTo: document.body })
  expect(wrapper.text()).toBe('')
  await wrapper.get('input').trigger('click')
  expect([wrapper.text(), wrapper.emitted('update:checked')]).toEqual(['Required', [[false]]])
  // Disabling hides the error although the box is still unticked.
  await wrapper.setProps({ disabled: true })
  expect(wrapper.text()).toBe('')
  wrapper.unmount()
})
