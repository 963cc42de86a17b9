/*
 * Mounts the debug tab and checks what each box writes to localStorage and whether it reloads the
 * page. reloadLocation is mocked throughout, so reloads are counted and not carried out.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import * as pageNavigation from '@/kernel/dom/pageNavigation'
import { setUpApp } from '@testing/setUpApp'
import DebugTab from './DebugTab.vue'

test.each([
  { box: '#debug-toggler', key: 'DEBUG', before: null, after: '1', reloads: 1 },
  { box: '#debug-toggler', key: 'DEBUG', before: '1', after: null, reloads: 1 },
  // A list of loggers is not "all", and is replaced by it.
  { box: '#debug-console-toggler', key: 'debug', before: 'i18n', after: '*', reloads: 0 },
  { box: '#automation-plugin-toggler', key: 'auto-id', before: null, after: '1', reloads: 1 },
  { box: '#validation-toggler', key: 'FORM_VALIDATION_DISABLED', before: null, after: '1', reloads: 1 },
])('$box turns "$key" from $before to $after', async ({ box, key, before, after, reloads }) => {
  await setUpApp()
  // Stored before the mount, so the tab starts out with this state.
  if (before) localStorage.setItem(key, before)
  const reload = vi.spyOn(pageNavigation, 'reloadLocation').mockReturnValue()

  // The event is fired without changing the box's checked state, and the stored value is still
  // expected to flip.
  await mount(DebugTab).get(box).trigger('change')
  expect(localStorage.getItem(key)).toBe(after)
  expect(reload).toHaveBeenCalledTimes(reloads)
})

test('test locators that another tab has switched on meanwhile need no reload', async () => {
  await setUpApp()
  const reload = vi.spyOn(pageNavigation, 'reloadLocation').mockReturnValue()
  const tab = mount(DebugTab)
  // Written after the mount, so the tab has not seen it. Switching on what is already on changes
  // nothing, hence no reload.
  localStorage.setItem('auto-id', '1')
  await tab.get('#automation-plugin-toggler').trigger('change')
  expect(reload).not.toHaveBeenCalled()
})
