/*
 * Mounts the fullscreen menu already open and checks which events outside its own content make it
 * emit `update:is-open` with false. The `isOpen` prop stays true throughout, so the emitted list
 * alone tells whether the menu asked to close.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import SportlineDropdownMenuFullscreen from './SportlineDropdownMenuFullscreen.vue'

test('only a later tap outside closes the menu, and only once', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const menu = mount(SportlineDropdownMenuFullscreen, {
    props: { isOpen: true },
    slots: { default: '<button>Totals</button>' },
    attachTo: document.body,
  })

  document.body.click()
  // The click above comes in the same tick as the mount and must not count; running the timers out
  // makes the next one a later tap.
  await vi.runAllTimersAsync()
  await menu.get('button').trigger('click')
  expect(menu.emitted('update:is-open')).toBeUndefined()

  document.body.click()
  document.body.click()
  expect(menu.emitted('update:is-open')).toEqual([[false]])
  menu.unmount()
})

test('Back closes the menu, and not the page under it', () => {
  const menu = mount(SportlineDropdownMenuFullscreen, { props: { isOpen: true } })
  document.dispatchEvent(new Event('backbutton'))
  expect(menu.emitted('update:is-open')).toEqual([[false]])
  menu.unmount()
})
