import { installEnvironmentPlugin } from '@/kernel/environment/installEnvironmentPlugin'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { waitForNativeDeviceReady } from '@/platform/waitForNativeDeviceReady'
import { onNativeDeviceReady } from './onNativeDeviceReady'
import { applyStoredThemeClass } from './storedTheme'

/** Everything that must hold before an API client exists. `failurePage` shows while the shell is late. */
export async function runEarlyInitialization(failurePage?: typeof __startFailure): Promise<void> {
  await waitForNativeDeviceReady(failurePage?.show)
  failurePage?.hide()
  registerEnvironmentProviders()
  installEnvironmentPlugin()
  await onNativeDeviceReady()
  applyStoredThemeClass()
}
