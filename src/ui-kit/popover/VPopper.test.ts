/*
 * Drives `VPopper` through its button, its exposed `show`, a tap outside and Back, and reads the
 * result from its events, its style and the focus.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import VPopper from './VPopper.vue'

test('disabling closes a pop-over, which then stays closed also when it is enabled again', async () => {
  const popper = mount(VPopper, { slots: { reference: '<button>Open</button>', default: 'Content' } })
  await popper.get('button').trigger('click')
  await popper.setProps({ isDisabled: true })
  // Called while disabled, this must leave no request behind that would open the content later.
  popper.vm.show()
  await popper.setProps({ isDisabled: false })
  await flushPromises()

  // One `show` and one `hide`, both without arguments: neither the call while disabled nor the
  // enabling adds an event.
  expect([popper.emitted('show'), popper.emitted('hide')]).toEqual([[[]], [[]]])
  expect(popper.get('.popper__content').attributes('style')).toContain('display: none')
})

test('a tap beside an open pop-over only closes it', async () => {
  const onTap = vi.fn()
  const link = mount(() => h('a', { href: '#/live', onClick: onTap }), { attachTo: document.body })
  const popper = mount(VPopper, { slots: { reference: '<button>Open</button>' }, attachTo: document.body })
  await popper.get('button').trigger('click')

  // `dispatchEvent` returns false once the click's default is prevented. A `detail` of 1 marks a
  // pointer's click; with 0 the click would pass through.
  const tap = () => link.element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 }))
  expect([tap(), onTap.mock.calls.length]).toEqual([false, 0])
  await flushPromises()
  expect(popper.emitted('hide')).toHaveLength(1)
  // The pop-over is closed by now, so the same tap reaches the link.
  expect([tap(), onTap.mock.calls.length]).toEqual([true, 1])
})

test('Back closes an open pop-over, and gives the focus to its button', async () => {
  // Attached to the document, as a detached button cannot take the focus.
  const popper = mount(VPopper, { slots: { reference: '<button>Open</button>' }, attachTo: document.body })
  await popper.get('button').trigger('click')
  document.dispatchEvent(new Event('backbutton'))
  await flushPromises()
  expect(popper.emitted('hide')).toHaveLength(1)
  expect(document.activeElement).toBe(popper.get('button').element)
})
