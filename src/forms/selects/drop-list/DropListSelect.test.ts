/*
 * Mounts DropListSelect, and in one test FormDropListSelect, in the real document and drives them
 * with clicks, key events and document events. The checks read the rendered rows, the focused
 * element and the emitted events. Rows are looked up through the whole body, so each mounted
 * component is unmounted when its test ends; otherwise its rows would be counted in the next test.
 * Timeouts are faked, which lets a test step over the short delay after closing.
 */
import { DOMWrapper, flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { h } from 'vue'
import FormDropListSelect from '@/forms/widgets/choice/FormDropListSelect'
import { setUpApp } from '@testing/setUpApp'
import type { DropListSelectProps } from './dropListProps'
import DropListSelect from './DropListSelect.vue'

const toOptions = (...labels: string[]) => labels.map((label) => ({ label, value: label }))
/**
 * Searched from the body, so that a list rendered outside the mounted component is found too.
 */
const page = () => new DOMWrapper(document.body)
const rows = () => page().findAll('[role=option]')
const footer = { primaryButtonLabel: 'Apply', secondaryButtonLabel: 'Cancel' }

beforeEach(async () => {
  await setUpApp()
  // With just the timeouts faked, promises still settle normally. The function returned below runs
  // as the cleanup after each test.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  return () => vi.useRealTimers()
})

async function open(props: DropListSelectProps) {
  const select = mount(DropListSelect, { props, attachTo: document.body })
  onTestFinished(() => select.unmount())
  // A dispatched click does not move the focus as a real one does, so the button is focused by
  // hand.
  select.get('button').element.focus()
  await select.get('button').trigger('click')
  return select
}

/**
 * Reads the focused element anew for each key, because the key before may have moved the focus.
 */
async function press(...keys: string[]) {
  for (const key of keys) {
    document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }))
    await flushPromises()
  }
}

test('a search leaves only the groups that hold a match, but not the button empty', async () => {
  const options = [
    { caption: 'Cards', options: toOptions('Debit') },
    { caption: 'Coins', options: toOptions('Token (old)', 'Token') },
  ]
  const select = await open({ options, selected: 'Debit', searchEnabled: true })
  await page().get('input').setValue('(')
  // The text is the caption and the one matching label run together; "Cards" has no match and is
  // gone.
  expect(page().get('[role=listbox]').text()).toBe('CoinsToken (old)')
  expect(select.get('button').text()).toBe('Debit')
})

test('a search by the owner filters nothing and is cleared on closing', async () => {
  const select = await open({ options: toOptions('x', 'y'), searchEnabled: true, isSearchByApiQuery: true })
  await page().get('input').setValue('z')
  expect(rows()).toHaveLength(2)
  await press('Escape')
  // The second event comes from closing, which resets the search text.
  expect(select.emitted('search-input')).toEqual([['z'], ['']])
})

test('the keys lead through search, rows and footer without a focus or blur', async () => {
  const select = await open({ options: toOptions('x', 'y'), searchEnabled: true, ...footer })
  await press('ArrowDown', 'ArrowUp')
  expect(document.activeElement?.tagName).toBe('INPUT')
  // "x" is still preselected, so the three downs reach "y", "Apply" and "Cancel"; the right arrow
  // finds no further button and stays.
  await press('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowRight')
  expect(document.activeElement?.textContent).toContain('Cancel')
  await press('ArrowLeft', 'ArrowUp')
  expect(page().get('.option-row--preselected').text()).toBe('y')
  await press('Escape')
  expect([rows().length, select.emitted('focus')?.length, select.emitted('blur')]).toEqual([0, 1, undefined])
})

test('the keys bring the next page, also from a choice that is not rendered yet', async () => {
  await open({ options: toOptions(...'abcdefghij'), itemsToRender: 3, selected: 'e' })
  expect(rows()).toHaveLength(3)
  await press('ArrowDown')
  // From "e" at index 4 the key goes to index 5 and asks for index 6 as well. That takes seven
  // rows, which pages of three round up to nine.
  expect([rows().length, page().get('.option-row--preselected').text()]).toEqual([9, 'f'])
})

test('the second button reports the values at opening, and the list does not reopen at once', async () => {
  const select = await open({ options: toOptions('x', 'y'), selected: ['x'], isMultiselectMode: true, ...footer })
  await rows()[1]?.trigger('click')
  expect(select.get('button').text()).toBe('x, y')
  await page().findAll('.drop-list__footer button')[1]?.trigger('click')
  // One event with one argument: the list as it was before "y" was added.
  expect(select.emitted('secondary-button-click')).toEqual([[['x']]])

  await select.get('button').trigger('click')
  // Still within the 300 ms after closing, so this click is ignored.
  expect(rows()).toHaveLength(0)
  await vi.advanceTimersByTimeAsync(300)
  await select.get('button').trigger('click')
  expect(rows()).toHaveLength(2)
})

// The field value is one comma-separated string, read with or without a blank after the comma. Row
// 1 takes "y" out of "x,y"; row 2 adds "z" to "x, y".
test.each([
  { value: 'x,y', row: 1, next: 'x' },
  { value: 'x, y', row: 2, next: 'x, y, z' },
  { value: '', row: 0, next: 'x' },
])('as a multiple field with "$value", row $row gives "$next"', async ({ value, row, next }) => {
  const props = { name: 'f', value, options: { isMultiselectMode: true }, extraProperties: { enum: ['x', 'y', 'z'] } }
  const widget = mount(FormDropListSelect, { props, attachTo: document.body })
  onTestFinished(() => widget.unmount())
  await widget.get('button').trigger('click')
  await rows()[row]?.trigger('click')
  expect(widget.emitted('change')).toEqual([[{ name: 'f', value: next }]])
})

test('a press beside the open list only closes it, and the next one counts', async () => {
  await open({ options: toOptions('x', 'y') })
  const onClick = vi.fn()
  const other = mount(() => h('button', { onClick }), { attachTo: document.body })
  onTestFinished(() => other.unmount())

  // The round number stands on both sides of the comparison, so a failure shows which press went
  // wrong.
  for (const [count, clicks] of [0, 1].entries()) {
    for (const type of ['pointerdown', 'mousedown', 'click']) await other.trigger(type)
    await flushPromises()
    expect([count, rows().length, onClick.mock.calls.length]).toEqual([count, 0, clicks])
  }
})

test('Back closes the open list', async () => {
  await open({ options: toOptions('x', 'y') })
  document.dispatchEvent(new Event('backbutton'))
  await flushPromises()
  expect(rows()).toHaveLength(0)
})
