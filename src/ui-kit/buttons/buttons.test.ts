/*
 * Checks how the two button components treat clicks, tags, icons, touches, focus and ARIA state.
 * Most cases mount `VButton`; `JButton` joins for the press after unmounting and for the
 * attributes that it leaves out. Native clicks are used where a cancelled default or an unmounted
 * element matters.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { Tag } from '@/vocabulary/Tag'
import JButton from './JButton.vue'
import VButton from './VButton.vue'

test.each([
  { tag: Tag.BUTTON, state: {}, clicks: 1 },
  { tag: Tag.DIV, state: {}, clicks: 1 },
  { tag: Tag.DIV, state: { disabled: true }, clicks: 0 },
  { tag: Tag.A, state: { isLoading: true }, clicks: 0 },
])('a $tag with $state reports $clicks clicks', ({ tag, state, clicks }) => {
  const onClick = vi.fn()
  const button = mount(VButton, { props: { tag, ...state, onClick }, slots: { default: '<b>Go</b>' } })
  // Made by hand so that `defaultPrevented` can be read afterwards, which stays false unless the
  // event is cancelable. It starts on the `<b>` inside, so it has to pass the button's root on the
  // way.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true })
  button.get('b').element.dispatchEvent(click)

  expect(onClick).toHaveBeenCalledTimes(clicks)
  // A blocked click must be cancelled too, or an `a` tag would still follow its address.
  expect(click.defaultPrevented).toBe(clicks === 0)
  expect('disabled' in button.attributes()).toBe(clicks === 0)
})

test.each([VButton, JButton])('a button that a leave transition still shows takes no press', (component) => {
  const onClick = vi.fn()
  const button = mount<typeof VButton | typeof JButton>(component, { props: { onClick } })
  const { element } = button
  element.click()
  button.unmount()
  // The element is still held here after its component has gone, as during a leave transition.
  element.click()

  expect(onClick).toHaveBeenCalledOnce()
})

// All five attributes are passed in, and those that mean nothing on the tag must be left out.
test.each([
  { tag: Tag.BUTTON, written: ['type', 'tabindex'] },
  { tag: Tag.A, written: ['href', 'target', 'tabindex'] },
  { tag: Tag.LABEL, written: ['tabindex', 'for'] },
  { tag: Tag.DIV, written: [] },
])('a $tag carries $written', ({ tag, written }) => {
  const attributes = mount(VButton, {
    props: { tag, href: '/a', target: '_blank', tabindex: 0, for: 'file' },
  }).attributes()
  // The filter keeps the order of its own list, so `written` has to follow that order.
  expect(['type', 'href', 'target', 'tabindex', 'for'].filter((name) => name in attributes)).toEqual(written)
})

test('a button is icon-only until it has a label, and a spinner replaces its icon while it loads', async () => {
  const button = mount(VButton, { props: { iconName: 'plus' } })
  expect(button.classes()).toContain('base-button--icon-only')

  await button.setProps({ label: 'Add', isLoading: true })
  expect(button.classes()).not.toContain('base-button--icon-only')
  expect(button.find('.v-icon').exists()).toBe(false)
  expect(button.find('.k-spinner--parent').exists()).toBe(true)
})

test.each(['touchend', 'touchcancel'])('a touch squeezes the button until %s', async (end) => {
  const onTouchstart = vi.fn()
  const button = mount(VButton, { props: { onTouchstart } })
  // The press listeners may be waiting for the element's reference to be filled, which takes a
  // flush.
  await nextTick()

  await button.trigger('touchstart')
  expect(button.element.style.transform).toBe('scale(0.99, 0.96)')
  // The squeeze comes on top of the caller's own listener and does not replace it.
  expect(onTouchstart).toHaveBeenCalledOnce()
  await button.trigger(end)
  expect(button.element.style.transform).toBe('')
})

test('an autofocused button takes the focus', () => {
  // An element takes the focus only while it is in the document, hence `attachTo`.
  const button = mount(VButton, { props: { isAutofocus: true }, attachTo: document.body })
  expect(document.activeElement).toBe(button.element)
  button.unmount()
})

test('JButton writes a type and "aria-expanded" only when given', async () => {
  const button = mount(JButton)
  expect(button.attributes()).not.toHaveProperty('type')
  expect(button.attributes()).not.toHaveProperty('aria-expanded')

  // False has to be written out: it says closed, while no attribute says that the button opens
  // nothing.
  await button.setProps({ ariaExpanded: false })
  expect(button.attributes('aria-expanded')).toBe('false')
})
