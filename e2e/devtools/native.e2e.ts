/*
 * Drives the developer tools for API paths, the VPN and the live update in a browser. Both tests
 * start from root settings with isNT on, then compare what the page says with stored values,
 * recorded requests or stubbed plugins. State carries over from step to step within a test: a path
 * saved early is expected after a reload, and plugins supplied halfway take effect on the pages
 * opened afterwards.
 */
import type { Page } from '@playwright/test'
import { closeDialog } from '../support/closeDialog'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const button = (page: Page, name: string) => page.getByRole('main').getByRole('button', { name, exact: true })

test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

test('another API path holds from the next request on, also after a reload, but never another host', async ({
  page,
}) => {
  const paths: string[] = []
  // Stands in for a server that knows the new path: a request for /other-1/x is noted under that
  // name, then sent on as /api-1/x and answered as usual. The route has to be in place before the
  // path is saved.
  await page.route('**/other-1**', async (route) => {
    paths.push(new URL(route.request().url()).pathname)
    await route.continue({ url: route.request().url().replace('other-1', 'api-1') })
  })
  const field = page.getByRole('textbox', { name: 'GQL-API URL' })
  // Reading localStorage by property gives undefined for a missing key, where getItem would give
  // null; the first comparison below relies on that.
  const readStored = () => page.evaluate(() => ['API_1_URL', 'API_2_URL', 'API_3_URL'].map((key) => localStorage[key]))

  await openApp(page, '/dev-tools/apk-actions')
  // In a URL, text before an @ is user info, so a host followed directly by this value would make
  // other.host the real host.
  await field.fill('@other.host')
  await button(page, 'Submit').click()
  await expect(page.getByText('Enter a path that begins with one "/"')).toBeVisible()
  expect(await readStored()).toEqual([undefined, undefined, undefined])

  await field.fill('/other-1')
  await button(page, 'Submit').click()
  // One submit stores three keys, including the two paths that were not edited.
  await expect.poll(readStored).toEqual(['/other-1', '/api-2', '/api-3'])
  // Changing the fragment alone does not load the document again, so the running application
  // itself must have taken up the new path.
  await page.goto('/#/rules')
  await expect.poll(() => paths.length).toBeGreaterThan(0)
  await expect(page.getByRole('heading', { name: 'General rules' })).toBeVisible()

  // With this key set, the same bad value gets past the field's message and ends in a dialog
  // instead; the stored paths must stay as they were even so.
  await page.evaluate(() => localStorage.setItem('FORM_VALIDATION_DISABLED', '1'))
  // Emptied in place because the route handler pushes to this same array. The later count then
  // covers just the requests from here on, the reload included.
  paths.length = 0
  await page.goto('/#/dev-tools/apk-actions')
  await expect(field).toBeVisible()
  await page.reload()
  await expect(field).toHaveValue('/other-1')
  expect(paths.length).toBeGreaterThan(0)
  await field.fill('@other.host')
  await button(page, 'Submit').click()
  await closeDialog(page, 'API URLs')
  expect(await readStored()).toEqual(['/other-1', '/api-2', '/api-3'])
})

test('a VPN and a live update claim no success without their plugins, and work with them', async ({
  page,
  backend,
  supplyPlugins,
}) => {
  await openApp(page, '/dev-tools/vpn')
  await button(page, 'Connect to Shadowsocks VPN').click()
  await closeDialog(page, 'Shadowsocks Connection Error')
  await page.goto('/#/dev-tools/appflow')
  await expect(page.getByText('NativePlugins.liveUpdate is not available')).toBeVisible()
  await button(page, 'Run sync').click()
  await closeDialog(page, 'Sync has failed')

  backend.patchStartupSettings({ MIRK_TEST_VPN_SHADOWSOCKS: btoa('{"host":"vpn.test","password":"hush"}') })
  await supplyPlugins(() => ({
    tunnelVpn: { connect: async () => {}, disconnect: async () => {} },
    liveUpdate: {
      getRuntimeServerBasePath: async () => '/bundles/1',
      getStoredServerBasePath: async () => '/bundles/2',
      getAppDetails: async () => ({ binaryVersion: '1.0.0' }),
      getConfiguration: async () => ({ appId: 'app', channel: 'stable' }),
      configure: async () => {},
      getCurrentVersion: async () => ({ versionId: '1' }),
      // An undefined result is what the page words as "No remote update" below.
      checkForUpdate: async () => undefined,
      getManifestsDiff: async () => [],
      sync: async () => {},
    },
  }))
  await page.goto('/#/dev-tools/vpn')
  // Starts the application again, now with the VPN setting and the plugins that were supplied
  // while it was already running.
  await page.reload()
  await button(page, 'Connect to Shadowsocks VPN').click()
  const dialog = page.getByRole('dialog').filter({ hasText: 'Shadowsocks Connection Success' })
  // The service gives the system three seconds to settle.
  await expect(dialog).toContainText('Host: vpn.test')
  // Checked after the host has appeared, since a dialog not yet filled in would pass too.
  await expect(dialog).not.toContainText('hush')
  await closeDialog(page, 'Shadowsocks Connection Success')

  await page.goto('/#/dev-tools/appflow')
  await expect(page.getByText('No remote update')).toBeVisible()
  await button(page, 'Run sync').click()
  await closeDialog(page, 'Sync is over')
})
