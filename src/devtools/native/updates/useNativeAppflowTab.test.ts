/*
 * Checks the live-update tab in an app without the plugin, and with a fake plugin of which some
 * calls fail. Both tests read the tab's refs after awaited loads, and the first also reads the
 * dialog titles in the order in which they were queued.
 */
import { expect, test, vi } from 'vitest'
import type { LiveUpdatePlugin } from '@/platform/plugins/updatePlugins'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { createFakeLiveUpdate } from '@testing/native/fakePlugins'
import { setUpApp } from '@testing/setUpApp'
import { useNativeAppflowTab } from './useNativeAppflowTab'

const shownTitles = () => useDialogsStore().queue.map(({ dialog }) => dialog.title)

test('without the plugin each load says so, and neither action claims a success', async () => {
  await setUpApp()
  const tab = useNativeAppflowTab()
  await tab.loadAppflowData()
  await tab.loadAppflowData()
  // A load adds its text to the list instead of replacing it, so two loads leave two equal
  // entries.
  expect(tab.appflowErrors.value).toEqual(Array(2).fill('NativePlugins.liveUpdate is not available'))
  // The early return leaves the values unread: the details stay undefined, while the diff falls
  // back to an empty list.
  expect([tab.appDetails.value, tab.manifestDiff.value]).toEqual([undefined, []])

  await tab.enableAppflow()
  await tab.runSync()
  expect(shownTitles()).toEqual(['Config is not updated', 'Sync has failed'])
})

test('each value loads by itself, and without a channel no update is looked for', async () => {
  const checkForUpdate = vi.fn<LiveUpdatePlugin['checkForUpdate']>(async () => ({ versionId: '2' }))
  // The channel is the text 'undefined', which the tab counts as missing. The overrides follow the
  // spread, or the fake's own methods would win.
  const liveUpdate = {
    ...createFakeLiveUpdate({ appId: 'app', channel: 'undefined' }),
    getAppDetails: () => Promise.reject(new Error('broken')),
    getManifestsDiff: () => Promise.reject(new Error('offline')),
    checkForUpdate,
  }
  await setUpApp({ plugins: { liveUpdate } })
  // The tab logs a warning for each failed read; the spy keeps those out of the test output.
  vi.spyOn(console, 'warn').mockReturnValue()
  const tab = useNativeAppflowTab()
  await tab.loadAppflowData()
  expect(tab.appDetails.value).toBe('Unable to load app details: error=broken')
  expect(tab.currentSnapshot.value).toEqual({ versionId: '1' })
  expect(tab.manifestDiff.value).toBe('Unable to load appflow manifest diffs: error=offline')
  expect(tab.availableRemoteUpdate.value).toBe('Unable to load remote updates, missing appId or channel')
  expect(checkForUpdate).not.toHaveBeenCalled()

  await liveUpdate.configure({ appId: 'app', channel: 'stable' })
  await tab.loadAppflowData()
  expect(tab.availableRemoteUpdate.value).toEqual({ versionId: '2' })
  // An answer of undefined is still a finished load, so it shows the text for an empty result and
  // no error.
  checkForUpdate.mockImplementation(async () => undefined)
  await tab.loadAppflowData()
  expect(tab.availableRemoteUpdate.value).toBe('No remote update')
})
