import { noop } from '@/kernel/values/functions'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import './fullscreenFallback.css'

export const fullscreenFallbackClass = 'fullscreen-fallback'
const SCROLL_LOCK_ID = 'fullscreen'

export interface FullscreenVariant {
  requestFullscreen(element: Element): Promise<void>
  exitFullscreen(): Promise<void>
  getFullscreenElement(): Element | undefined
}

export interface CloseOnEsc {
  onRequestFullscreen(exit: () => unknown): void
  onExitFullscreen(): void
}

export function getIsFullscreenAPISupported(): boolean {
  return document.fullscreenEnabled === true
}

export function getDocumentFullscreenElement(): Element | undefined {
  return document.fullscreenElement ?? undefined
}

export function createFullscreenApi(): FullscreenVariant {
  return {
    requestFullscreen: (element) => element.requestFullscreen(),
    async exitFullscreen() {
      // The browser rejects an exit when nothing is in full screen, and callers leave without asking first.
      if (getDocumentFullscreenElement()) await document.exitFullscreen()
    },
    getFullscreenElement: getDocumentFullscreenElement,
  }
}

/** Imitates full screen: the element covers the viewport, and the page under it stands still. */
export function createUnsupportedFullscreenApiFallback(): FullscreenVariant {
  let current: Element | undefined
  return {
    async requestFullscreen(element) {
      current?.classList.remove(fullscreenFallbackClass)
      current = element
      element.classList.add(fullscreenFallbackClass)
      scrollLockService.lock(SCROLL_LOCK_ID)
    },
    async exitFullscreen() {
      current?.classList.remove(fullscreenFallbackClass)
      current = undefined
      scrollLockService.unlock(SCROLL_LOCK_ID)
    },
    getFullscreenElement: () => current,
  }
}

/** For the browser's own full screen, which it leaves on Escape by itself. */
export function createEmptyCloseOnEsc(): CloseOnEsc {
  return { onRequestFullscreen: noop, onExitFullscreen: noop }
}

export function createCloseOnEsc(): CloseOnEsc {
  let leave: (() => unknown) | undefined
  function onKeydown({ key }: KeyboardEvent) {
    if (key === 'Escape') leave?.()
  }
  return {
    onRequestFullscreen(exit) {
      leave = exit
      document.addEventListener('keydown', onKeydown)
    },
    onExitFullscreen: () => document.removeEventListener('keydown', onKeydown),
  }
}
