/*
 * Runs the switch into development mode with and without a feature build, replacing the
 * environment record, the browser's service worker and the page navigation. Both cases end in the
 * same reload, though the registration is made to fail.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import * as pageNavigation from '@/kernel/dom/pageNavigation'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { getEnvironmentRecord, setEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { setUpApp } from '@testing/setUpApp'
import { useUiDevMode } from './useUiDevMode'

const FEATURE_BUILD = { IS_FEATURE_BUILD: '1', SERVICE_WORKER_NAME: 'worker.js', SERVICE_WORKER_HASH: 'ab12' }

test.each([
  { build: {}, registered: [] },
  { build: FEATURE_BUILD, registered: [['/worker.js?cache=ab12']] },
])('the development mode of $build registers $registered and reloads the page', async ({ build, registered }) => {
  await setUpApp()
  const record = getEnvironmentRecord()
  // The record is shared by the module, so it is put back even if an expectation fails.
  onTestFinished(() => setEnvironmentRecord(record))
  setEnvironmentRecord({ ...record, ...build })
  // A registration that fails is no reason to stay.
  const register = vi.fn().mockRejectedValue(new Error('refused'))
  // Configurable, so that the second case can define the property again.
  Object.defineProperty(navigator, 'serviceWorker', { value: { register }, configurable: true })
  const assign = vi.spyOn(pageNavigation, 'assignLocation').mockReturnValue()

  await useUiDevMode().toggleUiDevMode()
  expect(assign).not.toHaveBeenCalled()

  // The permission is read when the composable is called, hence the fresh call after this change.
  getBuiltinConfig().isNT = true
  await useUiDevMode().toggleUiDevMode()
  expect(register.mock.calls).toEqual(registered)
  expect(assign.mock.calls).toEqual([[expect.stringContaining('?env=dev')]])
})
