import type {
  InAppBrowserEvent,
  InAppBrowserEventType,
  InAppBrowserListener,
  InAppBrowserPlugin,
} from '@/platform/plugins/linkPlugins'

const CLOSE_CHECK_INTERVAL = 500

/** Opens a tab. Another origin's loading cannot be watched from here, so "loadstop" never fires. */
export function createInAppBrowserStandIn(): InAppBrowserPlugin {
  // The start sequence puts this plugin in the place of `window.open`.
  const openWindow = window.open.bind(window)

  return {
    open(url, target) {
      const listeners = new Map<InAppBrowserEventType, Set<InAppBrowserListener>>()
      const emit = (event: InAppBrowserEvent) => listeners.get(event.type)?.forEach((listener) => listener(event))

      const tab = openWindow(url, target === '_self' ? target : '_blank')
      if (tab && tab !== window) {
        tab.opener = null
        if (target !== '_system') whenClosed(tab, () => emit({ type: 'exit' }))
      }
      // The caller adds its listeners to the handle first.
      setTimeout(() => {
        emit(tab ? { type: 'loadstart', url } : { type: 'loaderror', url, message: 'The browser blocked the window' })
      })

      return {
        addEventListener: (type, listener) => listeners.set(type, (listeners.get(type) ?? new Set()).add(listener)),
        removeEventListener: (type, listener) => listeners.get(type)?.delete(listener),
        close: () => tab?.close(),
      }
    },
  }
}

function whenClosed(tab: Window, callback: () => void): void {
  const timer = setInterval(() => {
    if (!tab.closed) return
    clearInterval(timer)
    callback()
  }, CLOSE_CHECK_INTERVAL)
}
