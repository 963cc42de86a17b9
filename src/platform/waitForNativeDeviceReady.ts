import { answerInTime } from './answerInTime'
import { findPlugin } from './shellPlugins'

/**
 * Resolves once the plugins can be used; without a shell it brings in the browser stand-ins first. Nothing works without
 * the shell, so the wait does not end with its time: `onLate` tells the customer, and a shell that answers still counts.
 */
export async function waitForNativeDeviceReady(onLate: (error: unknown) => void = console.warn): Promise<void> {
  if (!findPlugin('lifecycle')) {
    const { installStandIns } = await import('./browser/installStandIns')
    installStandIns()
  }
  const ready = new Promise((resolve) => document.addEventListener('deviceready', resolve, { once: true }))
  await answerInTime('device', ready).catch(onLate)
  await ready
}
