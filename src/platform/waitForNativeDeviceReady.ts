import { findPlugin } from './shellPlugins'

/**
 * Resolves once the plugins can be used; without a shell it brings in the browser stand-ins first.
 * There is no time-out: on a slow phone the shell may take long, and nothing works without it.
 */
export async function waitForNativeDeviceReady(): Promise<void> {
  if (!findPlugin('lifecycle')) {
    const { installStandIns } = await import('./browser/installStandIns')
    installStandIns()
  }
  await new Promise((resolve) => document.addEventListener('deviceready', resolve, { once: true }))
}
