import { expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { installFakeShell } from '@testing/installFakeShell'
import { createFakeLiveUpdate } from '@testing/native/fakePlugins'
import { getAppflowAppDetails, sync, updateDeviceConfig } from './liveUpdate'

test.each([
  { site: { channel: 'stable', updateMethod: 'AUTO' }, isApplied: false },
  { site: { channel: 'stable', host: 'https://updates.test' }, isApplied: false },
  { site: { channel: 'beta', updateMethod: 'AUTO' }, isApplied: true },
])('the settings $site are applied: $isApplied', async ({ site, isApplied }) => {
  const liveUpdate = createFakeLiveUpdate({ channel: 'stable', updateMethod: 'auto' })
  installFakeShell({ plugins: { liveUpdate } })
  expect(await updateDeviceConfig(site)).toBe(true)
  expect(liveUpdate.configure.mock.calls).toEqual(isApplied ? [[{ channel: 'beta', updateMethod: 'auto' }]] : [])
})

test('without the plugin nothing reads as a success', async () => {
  installFakeShell()
  vi.spyOn(logger, 'error').mockReturnValue()
  await expect(getAppflowAppDetails()).rejects.toThrow('liveUpdate')
  expect([await sync({ debug: true }), await updateDeviceConfig({ channel: 'beta' })]).toEqual([false, false])
})
