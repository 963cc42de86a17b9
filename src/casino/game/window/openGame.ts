import {
  APP_FILES_URL,
  IN_APP_BROWSER_CHANNEL,
  type InAppBrowserEvent,
  type InAppBrowserEventType,
  type InAppBrowserListener,
} from '@/platform/plugins/linkPlugins'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useUnlockOrientationOnce } from '@/native/screen/orientation'
import { getUrl } from '@/kernel/values/getUrl'
import { isRecord, isString } from '@/kernel/guards/guards'
import { sleep } from '@/kernel/async/sleep'
import { watch } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { updateInappBrowserCookies } from '@/stores/cookies/shellCookies'
import { open } from '@/native/links/openAddress'

export const orientationLockReason = 'egs-new-window'
const REOPEN_PAUSE_MS = 1000
const NAVIGATION_RETRY_MS = 1500

/** Scripts for the pages of a provider, by its group id. */
const PROVIDER_HOOKS = new Map([
  [
    'playngo',
    `setTimeout(function () {
      document.addEventListener('touchstart', function (event) {
        if (event.target.id === 'lobbyButtonWrapper-hit-area') ${IN_APP_BROWSER_CHANNEL}.postMessage('{"action":"close"}');
      }, true);
    }, 1000);`,
  ],
])

export interface OpenGameRequest {
  url: string
  /** The page that a game leaves to. */
  redirectUrl: string
  providerName?: string
  theme: string
  /** A demo outlasts the login. */
  isDemo?: boolean
  /** The customer has closed the window by its own controls. */
  onSuccess(): void
  /** The window has gone, whichever way, and no other has taken its place. */
  onEnd(): void
  onGameError(message: string): void
}

const windowKey = defineScoped('casino-game/window', () => ({
  latest: createLatestGuard(),
  /** Closes the one open window. */
  close: undefined as (() => void) | undefined,
}))

/** Leaves the loader page for the game, and again if that did not take. */
const getSteeringScript = (loaderFile: string, url: string) => `(function steer() {
  if (!location.pathname.endsWith(${JSON.stringify(loaderFile)})) return;
  location.href = ${JSON.stringify(url)};
  setTimeout(steer, ${NAVIGATION_RETRY_MS});
})();`

function showWindow(request: OpenGameRequest) {
  const { url, redirectUrl, providerName = '', theme, isDemo, onSuccess, onEnd, onGameError } = request
  const state = useScoped(windowKey)
  const loaderFile = `loader-${theme === 'light' ? 'light' : 'dark'}.html`
  const lockAgain = useUnlockOrientationOnce(orientationLockReason)()
  const handle = open(APP_FILES_URL + loaderFile, '_blank', 'location=no,fullscreen=no')

  const listeners: [InAppBrowserEventType, InAppBrowserListener][] = [
    ['loadstart', onLoadStart],
    ['loaderror', end],
    ['exit', onExit],
    ['message', onMessage],
  ]

  const stopLogoutWatch = watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => isLoggedIn || isDemo || end())

  function forget() {
    stopLogoutWatch()
    for (const [type, listener] of listeners) handle.removeEventListener(type, listener)
    state.close = undefined
    lockAgain()
  }

  function closeWindow() {
    forget()
    handle.close()
  }

  function end() {
    closeWindow()
    onEnd()
  }

  function onExit() {
    forget()
    onEnd()
    onSuccess()
  }

  function onLoadStart({ url: address = '' }: InAppBrowserEvent) {
    const page = getUrl(address)
    if (!page) return
    if (address === APP_FILES_URL + loaderFile) handle.executeScript({ code: getSteeringScript(loaderFile, url) })
    // The path only: the start address names the exit page in its query.
    if ((redirectUrl && address.startsWith(redirectUrl)) || page.pathname.includes('closeWindow')) return end()
    const code = PROVIDER_HOOKS.get(providerName)
    if (code) handle.executeScript({ code })
  }

  function onMessage({ data }: InAppBrowserEvent) {
    if (!isRecord(data)) return
    if (data.action === 'game:error') onGameError(isString(data.message) ? data.message : '')
    else if (data.action === 'close') end()
  }

  for (const [type, listener] of listeners) handle.addEventListener(type, listener)
  state.close = closeWindow
}

/** Opens a game in the in-app browser, in place of the one that is open there. */
export async function openGame(request: OpenGameRequest): Promise<void> {
  const state = useScoped(windowKey)
  const isLatest = state.latest.start()
  if (state.close) {
    state.close()
    await sleep(REOPEN_PAUSE_MS)
  }
  await updateInappBrowserCookies(request.url)
  if (isLatest()) showWindow(request)
}
