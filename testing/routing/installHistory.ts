/*
 * Replaces `window.history` with a list of entries and an index, while the native history merely
 * shows the current address.
 */
import { onTestFinished, vi } from 'vitest'

/**
 * A session history that moves as a browser's does; happy-dom's sends no "popstate". It starts on the last of the
 * given addresses, such as `'/#/live'`.
 */
export function installHistory(...addresses: string[]): void {
  const native = window.history
  const entries = addresses.map((address): { href: string; state: unknown } => ({
    href: new URL(address, location.origin).href,
    state: null,
  }))
  let index = entries.length - 1

  const showAddress = () => native.replaceState(null, '', entries[index]?.href)

  function replaceState(state: unknown, _title: string, url = location.href) {
    entries[index] = { href: new URL(url, location.href).href, state: structuredClone(state) }
    showAddress()
  }

  function go(delta: number) {
    // Deferred as in a browser: `go` returns before the address changes or "popstate" is sent.
    setTimeout(() => {
      const entry = entries[index + delta]
      // A step beyond either end does nothing.
      if (!entry) return
      index += delta
      showAddress()
      window.dispatchEvent(Object.assign(new Event('popstate'), { state: entry.state }))
    })
  }

  showAddress()
  onTestFinished(() => native.replaceState(null, '', '/'))
  vi.stubGlobal('history', {
    get length() {
      return entries.length
    },
    get state() {
      return entries[index]?.state
    },
    replaceState,
    pushState(state: unknown, title: string, url?: string) {
      // Pushing drops the entries ahead: from index 0 of three, the index becomes 1, the list is
      // cut to one, and `replaceState` writes the second.
      index += 1
      entries.length = index
      replaceState(state, title, url)
    },
    go,
    back: () => go(-1),
    forward: () => go(1),
  })
}
