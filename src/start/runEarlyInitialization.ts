import { installEnvironmentPlugin } from '@/kernel/environment/installEnvironmentPlugin'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { waitForNativeDeviceReady } from '@/platform/waitForNativeDeviceReady'
import { onNativeDeviceReady } from './onNativeDeviceReady'
import { applyStoredThemeClass } from './storedTheme'

export interface EarlyInitializationOptions {
  /** Shows while the shell is late. */
  failurePage?: typeof __startFailure
  /** Called when the first requests are on their way, and the page has nothing else to do. */
  onProbing?: () => void
}

/** Everything that must hold before an API client exists. */
export async function runEarlyInitialization(options: EarlyInitializationOptions = {}): Promise<void> {
  const { failurePage, onProbing } = options
  await waitForNativeDeviceReady(failurePage?.show)
  failurePage?.hide()
  registerEnvironmentProviders()
  installEnvironmentPlugin()
  await onNativeDeviceReady(onProbing)
  applyStoredThemeClass()
}
