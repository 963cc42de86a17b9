/*
 * Mounts DropdownSelect inside a form and works it by keys sent to its button, then checks the
 * rows, the preselected row, the change calls and the form's submit. The last test sends scroll
 * events over the events bus instead and reads the list's transform. Timeouts and animation frames
 * are faked, so the typing pause and the scroll handling move on when a test advances the clock.
 */
import { DOMWrapper, flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { h } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpApp } from '@testing/setUpApp'
import DropdownSelect from './DropdownSelect.vue'
import type { DropdownSelectProps } from './dropdownSelectProps'

const toOptions = (...labels: string[]) => labels.map((label) => ({ label, value: label }))
const fruit = toOptions('Apple', 'Banana', 'Berry', 'Cherry')
const page = () => new DOMWrapper(document.body)
const rows = () => page().findAll('[role=option]')
const preselected = () => page().get('.option-row--preselected').text()

beforeEach(async () => {
  await setUpApp()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'requestAnimationFrame'] })
  return () => vi.useRealTimers()
})

function mountSelect(props: DropdownSelectProps) {
  const onChange = vi.fn<() => void>()
  // Preventing the default keeps the test environment from trying to carry out the submission
  // itself.
  const onSubmit = vi.fn<(event: Event) => void>((event) => event.preventDefault())
  const form = mount(() => h('form', { onSubmit }, h(DropdownSelect, { ...props, onChange })), {
    attachTo: document.body,
  })
  onTestFinished(() => form.unmount())

  async function press(...keys: string[]) {
    for (const key of keys) {
      await form.get('button').trigger('keydown', { key })
      await flushPromises()
    }
  }
  return { onChange, onSubmit, press }
}

// "Berry" is the chosen value: left out by default, kept in its place when hiding is off, and
// moved to the front when search is enabled.
test.each([
  { props: {}, labels: ['Apple', 'Banana', 'Cherry'] },
  { props: { hideSelectedOption: false }, labels: ['Apple', 'Banana', 'Berry', 'Cherry'] },
  { props: { enableSearch: true }, labels: ['Berry', 'Apple', 'Banana', 'Cherry'] },
])('with $props the list holds $labels', async ({ props, labels }) => {
  await mountSelect({ options: fruit, selectedValue: 'Berry', ...props }).press('ArrowDown')
  expect(rows().map((row) => row.text())).toEqual(labels)
})

test('a long list grows as the keys need it, and starts short again', async () => {
  const { press } = mountSelect({ options: toOptions(...Array.from({ length: 41 }, (_, index) => `n${index}`)) })
  await press('Enter')
  expect(rows()).toHaveLength(20)
  // Nothing is preselected yet, so up wraps to the last row, index 40, and all 41 rows have to be
  // rendered for it.
  await press('ArrowUp')
  expect([rows().length, preselected()]).toEqual([41, 'n40'])
  // Down from the last row wraps to the first.
  await press('ArrowDown')
  expect(preselected()).toBe('n0')
  await press('Escape', 'ArrowDown')
  expect(rows()).toHaveLength(20)
})

test('typing finds an option, and starts anew after a miss or a pause', async () => {
  const { press, onChange } = mountSelect({ name: 'fruit', options: fruit })
  // Enter opens the list; "b" finds "Banana", then "be" finds "Berry".
  await press('Enter', 'B', 'e')
  expect(preselected()).toBe('Berry')
  // No label starts with "bex", so the typed text is dropped and "a" counts as a new beginning.
  await press('x', 'a')
  expect(preselected()).toBe('Apple')
  // Lets the typed "a" expire. Otherwise "c" would make "ac", which matches nothing.
  vi.advanceTimersByTime(1000)
  await press('c', 'Enter')
  expect(onChange).toHaveBeenCalledExactlyOnceWith({ target: { name: 'fruit', value: 'Cherry' } })
})

test('choosing the same value says nothing, and Enter then submits the form', async () => {
  const { press, onChange, onSubmit } = mountSelect({
    options: fruit,
    selectedValue: 'Berry',
    hideSelectedOption: false,
  })
  // Down opens the list on "Berry", the first Enter picks it again and closes, and the second
  // meets a closed select that has a value.
  await press('ArrowDown', 'Enter', 'Enter')
  expect([rows().length, onChange.mock.calls.length, onSubmit.mock.calls.length]).toEqual([0, 0, 1])
})

test('the open list moves with the page, and is placed afresh when that stops', async () => {
  await mountSelect({ options: fruit }).press('Enter')
  const transform = () => page().get<HTMLElement>('.core-dropdown').element.style.transform
  const bus = useEventsBus()
  bus.initialize()
  // The first event gives the starting position and the second the distance: 60 - 10 moves the
  // list up by 50 pixels.
  for (const scrollTop of [10, 60]) {
    bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL, { scrollTop, offsetHeight: 800, scrollHeight: 2000 })
  }
  // Long enough for one animation frame, but too short for the scrolling to count as over.
  await vi.advanceTimersByTimeAsync(20)
  expect(transform()).toBe('translate3d(0px, -50px, 0)')
  await vi.advanceTimersByTimeAsync(100)
  expect(transform()).toBe('translate3d(0px, 0px, 0)')
})
