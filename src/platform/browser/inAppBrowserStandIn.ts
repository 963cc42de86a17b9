import {
  APP_FILES_URL,
  IN_APP_BROWSER_CHANNEL,
  type InAppBrowserEvent,
  type InAppBrowserEventType,
  type InAppBrowserListener,
  type InAppBrowserPlugin,
} from '@/platform/plugins/linkPlugins'

const WATCH_INTERVAL = 100
const EMPTY_PAGE = 'about:blank'

type Emit = (event: InAppBrowserEvent) => void

/** Nothing while the tab shows another origin. */
function readPage(tab: Window): Document | undefined {
  try {
    return tab.document
  } catch {
    return undefined
  }
}

function runScript(page: Document, code: string): void {
  page.documentElement.append(Object.assign(page.createElement('script'), { textContent: code }))
}

function openChannel(tab: Window, emit: Emit): void {
  const postMessage = (text: string) => emit({ type: 'message', data: JSON.parse(text) })
  Object.assign(tab, { [IN_APP_BROWSER_CHANNEL]: { postMessage } })
}

/** Reports the pages of a tab until it is closed, and gives the way to run a script in the current one. */
function watchTab(tab: Window, openedUrl: string, isEmptyOnPurpose: boolean, emit: Emit): (code: string) => void {
  // A new tab shows an empty page until its address has answered.
  const isArriving = (page: Document) => page.URL === EMPTY_PAGE && !isEmptyOnPurpose
  const waitingScripts: string[] = []
  let announcedUrl: string | undefined = new URL(openedUrl, location.href).href
  let current: { page: Document; isLoaded: boolean } | undefined

  function check() {
    if (tab.closed) {
      clearInterval(timer)
      return emit({ type: 'exit' })
    }
    const page = readPage(tab)
    if (!page) return void (waitingScripts.length = 0)
    if (isArriving(page) || !page.documentElement) return

    const url = page.URL === EMPTY_PAGE ? openedUrl : page.URL
    if (page !== current?.page) {
      current = { page, isLoaded: false }
      openChannel(tab, emit)
      for (const code of waitingScripts.splice(0)) runScript(page, code)
      if (url !== announcedUrl) emit({ type: 'loadstart', url })
      announcedUrl = undefined
    }
    if (current.isLoaded || page.readyState !== 'complete' || tab.closed) return
    current.isLoaded = true
    emit({ type: 'loadstop', url })
  }
  const timer = setInterval(check, WATCH_INTERVAL)

  return (code) => {
    const page = readPage(tab)
    if (page && page === current?.page) runScript(page, code)
    else if (page) waitingScripts.push(code)
  }
}

/** Opens a tab. Only pages of this origin can be watched and scripted from here, and "customscheme" never fires. */
export function createInAppBrowserStandIn(): InAppBrowserPlugin {
  // The start sequence puts this plugin in the place of `window.open`.
  const openWindow = window.open.bind(window)

  return {
    open(address, target) {
      const url = address.startsWith(APP_FILES_URL)
        ? new URL(address.slice(APP_FILES_URL.length), location.href).href
        : address
      const listeners = new Map<InAppBrowserEventType, Set<InAppBrowserListener>>()
      const emit: Emit = (event) => listeners.get(event.type)?.forEach((listener) => listener(event))

      // Browsers open no tab on a "data:" page. Such a page only waits for a script, which an empty one can do too.
      const isTemplate = url.startsWith('data:text/html')
      const tab = openWindow(isTemplate ? EMPTY_PAGE : url, target === '_self' ? target : '_blank')
      const isOwnTab = tab !== null && tab !== window
      if (isOwnTab) tab.opener = null
      const execute = isOwnTab && target !== '_system' ? watchTab(tab, url, isTemplate, emit) : undefined
      // The caller adds its listeners to the handle first.
      setTimeout(() => {
        emit(
          tab
            ? { type: 'loadstart', url: address }
            : { type: 'loaderror', url, message: 'The browser blocked the window' },
        )
      })

      return {
        addEventListener: (type, listener) => listeners.set(type, (listeners.get(type) ?? new Set()).add(listener)),
        removeEventListener: (type, listener) => listeners.get(type)?.delete(listener),
        executeScript: ({ code }) => execute?.(code),
        close: () => tab?.close(),
      }
    },
  }
}
