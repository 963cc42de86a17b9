/*
 * Checks three small DOM helpers: key presses that act as clicks, conversion of CSS lengths, and
 * the test for slots that render something.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { createCommentVNode, Fragment, h } from 'vue'
import { pxToValue, valueToPx } from './cssValues'
import { getClickableAttributes } from './getClickableAttributes'
import { hasSlot } from './hasSlot'

test('Enter and space click a clickable element once; a held key, other keys and children do not', async () => {
  const onClick = vi.fn()
  const element = mount(() => h('div', { ...getClickableAttributes(true), onClick }, h('input')))
  // Only the first two presses count: the third is a repeat and the fourth another key.
  for (const press of [{ key: 'Enter' }, { key: ' ' }, { key: ' ', repeat: true }, { key: 'a' }]) {
    await element.trigger('keydown', press)
  }
  // The event bubbles from the input to the `div`, whose handler ignores it because the target is
  // not the `div` itself.
  await element.get('input').trigger('keydown', { key: 'Enter' })
  expect(onClick).toHaveBeenCalledTimes(2)
})

test('lengths go to and from pixels', () => {
  // The number 0 becomes the text "0", which is not empty, so it gives "0px" while '' gives
  // undefined.
  expect([10, 0, '50%', '3px', '', undefined].map(valueToPx)).toEqual([
    '10px',
    '0px',
    '50%',
    '3px',
    undefined,
    undefined,
  ])
  expect(['12px', '0px', 'auto', ''].map(pxToValue)).toEqual([12, 0, undefined, undefined])
})

test('a slot counts only when it renders something', () => {
  const slots = { filled: () => [h('b')], hidden: () => [createCommentVNode()], handedOn: () => [h(Fragment, [])] }
  expect(['filled', 'hidden', 'handedOn', 'absent'].filter((name) => hasSlot(slots, name))).toEqual(['filled'])
})
