/*
 * Stands in for a phone's native plugins inside the browser page, and lets a test act as its
 * owner. The test side and the page side meet in two places: `sessionStorage.push` holds the
 * answer to the permission prompt, and window events carry tapped messages and followed links to
 * the listeners that the app has registered. An event sent before its listener exists is lost.
 */
import type { Page } from '@playwright/test'
import type { LinkIntent } from '@/platform/plugins/linkPlugins'
import type { PushMessage } from '@/platform/plugins/pushPlugin'
import type { SuppliedPlugins } from '@/platform/shellPlugins'

/** Runs in the page. The phone's owner allows push messages when asked, unless `refusePush` was called. */
export const createPhone = (): SuppliedPlugins => ({
  biometrics: { isAvailable: async () => true, prompt: async () => {} },
  pushMessaging: {
    getInstallationId: async () => 'id',
    getToken: async () => 'phone-token',
    hasPermission: async () => sessionStorage.push === 'allowed',
    // The answer is stored only if there is none yet. With nothing stored it becomes 'allowed' and
    // the result is true; a stored 'refused' stays and gives false.
    requestPermission: async () => (sessionStorage.push ??= 'allowed') === 'allowed',
    onTokenRefresh() {},
    onMessageReceived() {},
    onMessageTapped: (listener) => addEventListener('push-tap', (event) => listener(Object(event).detail)),
  },
  links: {
    subscribe(name, listener) {
      if (name === 'webIntentAction') addEventListener('app-link', (event) => listener(Object(event).detail))
    },
  },
})

/**
 * The one object serves twice: its `type` names the event, and as the event's options it supplies
 * `detail`.
 */
const send = (page: Page, type: string, detail: unknown) =>
  page.evaluate((event) => void dispatchEvent(new CustomEvent(event.type, event)), { type, detail })

export const tapPush = (page: Page, message: PushMessage) => send(page, 'push-tap', message)
export const followLink = (page: Page, intent: LinkIntent) => send(page, 'app-link', intent)

/**
 * Passing false removes the answer instead of storing 'allowed', so the phone is back to not
 * having been asked.
 */
export const refusePush = (page: Page, isRefused = true) =>
  page.evaluate(
    (refuses) => (refuses ? sessionStorage.setItem('push', 'refused') : sessionStorage.removeItem('push')),
    isRefused,
  )

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
