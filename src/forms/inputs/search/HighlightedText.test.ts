/*
 * Checks which pieces of a text get marked, and that marking leaves the text itself unchanged.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import HighlightedText from './HighlightedText.vue'

// The doubled and trailing spaces in "new  york " must not yield empty words to mark.
test.each([
  { text: 'Germany', query: 'MAN', marked: ['man'] },
  { text: 'a.b axb (a.b', query: '(a.b', marked: ['(a.b'] },
  { text: 'New York City', query: 'new  york ', exploded: true, marked: ['New', 'York'] },
  { text: '<b>Spain</b>', query: '', marked: [] },
])('"$query" marks $marked in "$text"', ({ marked, ...props }) => {
  const wrapper = mount(HighlightedText, { props })
  expect(wrapper.findAll('.highlight').map((piece) => piece.text())).toEqual(marked)
  expect(wrapper.text()).toBe(props.text)
})
