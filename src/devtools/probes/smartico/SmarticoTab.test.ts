/*
 * Drives the mounted tab with a stubbed widget function, a silenced console and fake timers, so
 * that each way out of the wait can be triggered by hand. One helper prepares all of this and
 * returns the handles that the tests press, advance and count with.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { setUpApp } from '@testing/setUpApp'
import SmarticoTab from './SmarticoTab.vue'

async function openTab() {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({ widgets: { smarticoWidget: { isEnabled: true, script: '0', loadingTimeout: 2 } } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const openWidget = vi.fn()
  vi.stubGlobal('_smartico', { dp: openWidget })
  // The spy has to stand before the tab is mounted: the tab keeps the console.error it finds at
  // setup and passes each call on to it.
  const writeError = vi.spyOn(console, 'error').mockImplementation(() => undefined)
  vi.useFakeTimers()

  const tab = mount(SmarticoTab)
  const press = () => tab.get('button').trigger('click')
  // Moves the fake clock, then reads the button. Zero milliseconds still lets pending promises and
  // the observer's callback run.
  const isBusy = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds)
    return tab.get('button').attributes('disabled') !== undefined
  }
  return { tab, press, isBusy, openWidget, writeError }
}

const dialogs = () => useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)

test("the button waits for the widget's frame, but not for ever", async () => {
  const { press, isBusy, openWidget } = await openTab()
  await press()
  expect(await isBusy(0)).toBe(true)
  const frame = Object.assign(document.createElement('iframe'), { id: 'x_sm_frame' })
  document.body.append(frame)
  expect(await isBusy(0)).toBe(false)
  frame.remove()

  await press()
  // The configured 2 seconds make 2000 ms: at 1999 the button still waits, and one more ends it.
  expect(await isBusy(1999)).toBe(true)
  expect(await isBusy(1)).toBe(false)
  expect(openWidget).toHaveBeenCalledTimes(2)
  expect(dialogs()).toEqual([])
})

test('an error of the widget ends the wait and shows once an attempt, as text', async () => {
  const { tab, press, isBusy, openWidget, writeError } = await openTab()
  openWidget.mockImplementation(() => console.error('Smartico:', '<b>refused</b>'))
  await press()
  console.error('Smartico:', '<b>refused</b>')
  console.error('Something else')
  expect(await isBusy(0)).toBe(false)
  expect(dialogs()).toEqual(['Smartico: &lt;b&gt;refused&lt;/b&gt;'])

  await press()
  expect(dialogs()).toHaveLength(2)
  // Two calls come from the widget, one a press, and two from the test itself; repeated and
  // unrelated errors are still printed.
  expect(writeError).toHaveBeenCalledTimes(4)

  // Unmounting puts the spy back in place of the wrapper, so a late error opens no dialog.
  tab.unmount()
  console.error('Smartico: late')
  expect(dialogs()).toHaveLength(2)
})
