/*
 * Mounts the component with one slot and checks which names in braces give way to it.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import TextSlotPlaceholder from './TextSlotPlaceholder.vue'

test.each([
  ['Read {rules} first', 'Read LINK first'],
  ['{rules}{rules}', 'LINKLINK'],
  ['{two words} {missing} {toString} {_}', '{two words} {missing} {toString} {_}'],
  ['<i>{rules}</i>', '<i>LINK</i>'],
])('"%s" reads "%s"', (text, shown) => {
  // Tags of real elements are missing from text(), so typed ones show only if escaped.
  expect(mount(TextSlotPlaceholder, { props: { text }, slots: { rules: '<a>LINK</a>' } }).text()).toBe(shown)
})
