import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { findPlugin } from '@/platform/shellPlugins'

const offlineTimeout = defineScoped('fetch-client/offline-timeout', () => ({ milliseconds: 0 }))

/** How long a repeatable request waits for the network to come back. With 0 it does not wait. */
export function setOfflineTimeout(milliseconds: number): void {
  useScoped(offlineTimeout).milliseconds = milliseconds
}

export function getOfflineTimeout(): number {
  return useScoped(offlineTimeout).milliseconds
}

export function isBrowserOnline(): boolean {
  return navigator.onLine
}

/** Also asks the shell, which notices a lost network where the web view does not. */
export function isOffline(): boolean {
  return findPlugin('networkInformation')?.type === 'none' || !isBrowserOnline()
}

/** Resolves as soon as the device is online; rejects when the signal ends the wait. */
export function waitForOnline(signal?: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    if (isBrowserOnline()) return resolve()
    signal?.throwIfAborted()
    const settle = () => {
      window.removeEventListener('online', settle)
      signal?.removeEventListener('abort', settle)
      if (signal?.aborted) reject(signal.reason)
      else resolve()
    }
    window.addEventListener('online', settle)
    signal?.addEventListener('abort', settle)
  })
}
