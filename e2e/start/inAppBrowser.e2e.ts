/*
 * Opens two addresses, one served and one inline, through the page's inAppBrowser plugin, and
 * expects the same four events in the same order from both. It all happens inside one evaluated
 * promise, which the exit event resolves.
 */
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

test("the browser's stand-in reports a page, runs a script in it and passes its message on", async ({ page }) => {
  await openApp(page, '/403')
  for (const url of ['/sandbox.html', 'data:text/html;base64,']) {
    const events = await page.evaluate(
      (address) =>
        new Promise<unknown[]>((resolve) => {
          const seen: unknown[] = []
          const tab = globalThis.NativePlugins?.inAppBrowser?.open(address, '_blank')
          for (const type of ['loadstart', 'loadstop', 'message', 'exit'] as const) {
            tab?.addEventListener(type, (event) => seen.push(event.data ?? event.type))
          }
          const code = `NativeApp_Channel.postMessage('{"action": "close"}')`
          // The events drive each other: loadstop runs the script, the script's message closes the
          // tab, and closing it brings the exit that ends the wait.
          tab?.addEventListener('loadstop', () => tab.executeScript({ code }))
          tab?.addEventListener('message', () => tab.close())
          tab?.addEventListener('exit', () => resolve(seen))
        }),
      url,
    )
    expect(events).toEqual(['loadstart', 'loadstop', { action: 'close' }, 'exit'])
  }
})
