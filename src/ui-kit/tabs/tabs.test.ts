/*
 * Mounts the tab strip and the switcher on one shared list. The strip is checked for its clicks
 * and captions. The switcher is checked for how its own choice and the owner's `activeId` work
 * together.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { TabsType } from './tabsProps'
import VSwitcher from './VSwitcher.vue'
import VTabs from './VTabs.vue'

const items = [
  { id: 1, label: 'Live', href: '#/live', badge: { label: 7 } },
  { id: 2, label: 'Soon', href: '#/soon', disabled: true, icon: { name: CommonIconName.STAR } },
  { id: 3, label: 'Done' },
]

test('a navigation tab reports its click and does not follow its link; a disabled one does neither', () => {
  const tabs = mount(VTabs, { props: { items, isNavigation: true } })
  // The third item has no address, so two links are found; `dispatchEvent` returns false once the
  // default is prevented.
  for (const link of tabs.findAll('a[href]')) {
    expect(link.element.dispatchEvent(new MouseEvent('click', { cancelable: true }))).toBe(false)
  }
  expect(tabs.emitted('tab-click')).toEqual([[1]])
})

test.each([
  { type: TabsType.NORMAL, captions: ['Live 7', 'Soon', 'Done'] },
  { type: TabsType.SMALL, captions: ['Live', 'Soon', 'Done'] },
])('a $type strip whose first item has no icon shows $captions', ({ type, captions }) => {
  const tabs = mount(VTabs, { props: { items, type } })
  expect(tabs.findAll('[role=tab]').map((tab) => tab.text())).toEqual(captions)
})

test('a switcher starts on its first option, and draws no divider beside the chosen one', async () => {
  const switcher = mount(VSwitcher, { props: { options: items, activeId: 'none' } })
  const getDividers = () => switcher.findAll('.switcher__label--divider').map((label) => label.text())
  // No id matches, so index 0 is chosen; index 1 lies beside it, which leaves the line before
  // index 2.
  expect(getDividers()).toEqual(['Done'])

  await switcher.get('[aria-label=Soon]').trigger('click')
  expect(switcher.emitted('change')).toEqual([[2]])
  // The marker is on index 1 before `activeId` has changed, so neither 1 nor 2 gets a line.
  expect(getDividers()).toEqual([])

  await switcher.setProps({ activeId: 3 })
  expect(switcher.get('[aria-pressed=true]').attributes('aria-label')).toBe('Done')
})

test('a switcher stays on the chosen option when another is put before it', async () => {
  const switcher = mount(VSwitcher, { props: { options: items.slice(1), activeId: 3 } })
  // The id stays 3 while its index goes from 1 to 2; a marker kept by index would now stand on
  // Soon.
  await switcher.setProps({ options: items })
  expect(switcher.get('[aria-pressed=true]').attributes('aria-label')).toBe('Done')
})
