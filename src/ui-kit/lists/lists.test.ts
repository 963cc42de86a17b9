/*
 * Mounts the list components and checks what they render and emit. The accordion cases cover rows
 * that share one open item, rows that act alone and rows driven by their owner. The others cover
 * which suffix wins, the texts of a disabled row, a cover that stays loaded and the sentinel that
 * asks for more. That last test replaces the timers and a global, which `afterEach` puts back.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { setUpApp } from '@testing/setUpApp'
import { ListItemExtendedKind } from './listOptions'
import VCover from './VCover.vue'
import VList from './VList.vue'
import VListItem from './VListItem.vue'
import VListItemAccordion from './VListItemAccordion.vue'
import VListItemExtended from './VListItemExtended.vue'
import VLoadMoreObserver from './VLoadMoreObserver.vue'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

// With "ab" preset, no shared open item is set, so both rows follow their `open` prop. Tapping c
// makes it the shared item and closes them; a second tap clears the item, and a and b show as open
// again. Independent rows flip their own flags, so "bcb" on a preset a leaves a and c.
test.each([
  { independentItems: false, preset: '', taps: 'ab', open: 'b' },
  { independentItems: false, preset: '', taps: 'aa', open: '' },
  { independentItems: false, preset: 'ab', taps: '', open: 'ab' },
  { independentItems: false, preset: 'ab', taps: 'c', open: 'c' },
  { independentItems: false, preset: 'ab', taps: 'cc', open: 'ab' },
  { independentItems: true, preset: 'a', taps: 'bcb', open: 'ac' },
])('rows "$preset" preset and "$taps" tapped leave "$open" open (independent: $independentItems)', async (row) => {
  const list = mount(VList, {
    props: { independentItems: row.independentItems },
    slots: {
      default: () =>
        ['a', 'b', 'c'].map((id) => h(VListItemAccordion, { id, title: id, open: row.preset.includes(id) })),
    },
  })
  for (const id of row.taps) await list.get(`#${id} [role=button]`).trigger('click')
  // Each title equals its id, so the joined texts name the open rows in document order.
  expect(
    list
      .findAll('[aria-expanded=true]')
      .map((body) => body.text())
      .join(''),
  ).toBe(row.open)
})

// Under `isDynamicOpen` the watcher is not immediate, so mounting reports nothing; each later
// change flips the row without passing through `toggle`, which emits the click.
test('a row that its owner opens and closes reports the changes but no click', async () => {
  const row = mount(VListItemAccordion, { props: { isDynamicOpen: true } })
  await row.setProps({ open: true })
  await row.setProps({ open: false })
  expect(row.emitted('change')).toEqual([[true], [false]])
  expect(row.emitted('click')).toBeUndefined()
})

// The tap ends in `toggle` before any flip. The owner's change goes through `followOpen`, which
// for a switch row outside a list sets the flag directly.
test('a row with a disabled switch refuses a tap but follows its owner', async () => {
  const row = mount(VListItemAccordion, { props: { haveSwitcher: true, isSwitchDisabled: true } })
  await row.get('.list-row').trigger('click')
  expect(row.emitted('click-disabled')).toEqual([[true]])
  expect(row.emitted('change')).toBeUndefined()
  await row.setProps({ open: true })
  expect(row.get('input').element.checked).toBe(true)
})

// A counter beats the suffix text, a reward row drops its ring so the badge comes first, and a
// button precedes the switch. `haveProgress` at zero with nothing else gives no suffix at all.
test.each([
  { props: { counter: 3, suffixText: 'text' }, suffix: '3' },
  { props: { isRewardCenter: true, badgeLabel: 'New', progressValue: 40 }, suffix: 'New' },
  { props: { haveSwitcher: true, buttonLabel: 'Set', suffixText: 'text', badgeLabel: 'New' }, suffix: 'Set' },
  { props: { haveProgress: true }, suffix: undefined },
])('a row with $props has the suffix $suffix', ({ props, suffix }) => {
  expect(mount(VListItem, { props }).findAll('.list-row__suffix')[0]?.text()).toBe(suffix)
})

test.each([
  { hideUnavailableMessage: false, text: 'Closed' },
  { hideUnavailableMessage: true, text: 'First' },
])('a disabled logo row shows only "$text"', ({ hideUnavailableMessage, text }) => {
  const texts = { subTitleFirst: 'First', subTitleSecond: 'Second', unavailableMessage: 'Closed' }
  const row = mount(VListItemExtended, {
    props: { ...texts, kind: ListItemExtendedKind.LOGO, isDisabled: true, hideUnavailableMessage },
  })
  expect(row.text()).toBe(text)
})

test('a cover stays loaded once it has been open', async () => {
  const cover = mount(VCover, { slots: { default: '<template #default="{ isLoaded }">{{ isLoaded }}</template>' } })
  expect(cover.text()).toBe('false')
  await cover.setProps({ opened: true })
  await cover.setProps({ opened: false })
  expect(cover.text()).toBe('true')
  // The leading false is reported on mounting, before `opened` has changed.
  expect(cover.emitted('change')).toEqual([[false], [true], [false]])
})

test('the sentinel asks for more each time it is seen, and offers a button when it stays in view', async () => {
  await setUpApp()
  vi.useFakeTimers()
  let report: (entries: object[]) => void = () => {}
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(callback: typeof report) {
        // Keeping the callback lets the test play the browser and report visibility itself.
        report = callback
      }
      observe() {}
      unobserve() {}
    },
  )
  const sentinel = mount(VLoadMoreObserver)
  for (const isIntersecting of [true, false, true])
    report([{ target: sentinel.element, isIntersecting, intersectionRatio: 1 }])
  // Three reports give two requests, because the false one in between emits nothing.
  expect(sentinel.emitted('load-more')).toHaveLength(2)

  // Matches `STALLED_AFTER_MS`, counted from the last visible report; the button appears then, and
  // its click makes the third request.
  await vi.advanceTimersByTimeAsync(2000)
  await sentinel.get('button').trigger('click')
  expect(sentinel.emitted('load-more')).toHaveLength(3)
  sentinel.unmount()
})
