import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { createCommentVNode, Fragment, h } from 'vue'
import { pxToValue, translate3dReplace, valueToPx } from './cssValues'
import { getClickableAttributes } from './getClickableAttributes'
import { hasSlot } from './hasSlot'
import { openUrl } from './pageNavigation'

test('Enter and space click a clickable element once; a held key, other keys and children do not', async () => {
  const onClick = vi.fn()
  const element = mount(() => h('div', { ...getClickableAttributes(true), onClick }, h('input')))
  for (const press of [{ key: 'Enter' }, { key: ' ' }, { key: ' ', repeat: true }, { key: 'a' }]) {
    await element.trigger('keydown', press)
  }
  await element.get('input').trigger('keydown', { key: 'Enter' })
  expect(onClick).toHaveBeenCalledTimes(2)
})

test('lengths go to and from pixels', () => {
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

test.each([
  { transform: 'translate3d(-10px, 20px, 0px)', y: 0, result: 'translate3d(-10px, 0px, 0px)' },
  { transform: 'translate3d(-10.5px, 20px, 3px)', y: '5%', result: 'translate3d(-10.5px, 5%, 3px)' },
  { transform: 'none', y: 1, result: 'none' },
  { transform: undefined, y: 1, result: '' },
])('$transform with y = $y becomes "$result"', ({ transform, y, result }) => {
  expect(translate3dReplace(transform, undefined, y)).toBe(result)
})

test('a slot counts only when it renders something', () => {
  const slots = { filled: () => [h('b')], hidden: () => [createCommentVNode()], handedOn: () => [h(Fragment, [])] }
  expect(['filled', 'hidden', 'handedOn', 'absent'].filter((name) => hasSlot(slots, name))).toEqual(['filled'])
})

test('openUrl adds encoded parameters to the query that is there', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  openUrl('https://a.test/?a=1', undefined, { text: 'x & y' })
  openUrl('https://a.test/', '_system', { b: '2' })
  expect(open.mock.calls).toEqual([
    ['https://a.test/?a=1&text=x+%26+y', '_blank'],
    ['https://a.test/?b=2', '_system'],
  ])
})
