import { installEnvironmentPlugin } from '@/kernel/environment/installEnvironmentPlugin'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { waitForNativeDeviceReady } from '@/platform/waitForNativeDeviceReady'
import { onNativeDeviceReady } from './onNativeDeviceReady'
import { applyStoredThemeClass } from './storedTheme'

/** Everything that must hold before an API client exists. */
export async function runEarlyInitialization(): Promise<void> {
  await waitForNativeDeviceReady()
  registerEnvironmentProviders()
  installEnvironmentPlugin()
  await onNativeDeviceReady()
  applyStoredThemeClass()
}
