import type { Page } from '@playwright/test'
import { EVENTS } from '@backend/line/fixtures'
import { createRandom } from '@backend/line/random'
import { SESSION_RECORD_KEY } from '@/native/sessions/sessions'
import { breakFields, SEED } from '@testing/brokenData'
import { HARBOUR, KESTREL, slipSheet, THIRD } from '../slip/slipSheet'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectSettledPage } from './pageHealth'

const RUBBISH = {
  'a text that is no JSON': '{"v": %E0%A4%A ☃',
  null: 'null',
  'a list': '[null,7,{}]',
  'a record of another shape': '{"v":[],"data":7,"activeKickoffPeriod":{},"prevStep":[],"betsInfo":null}',
  'a huge number': '1e21',
  'the name of a built-in member': 'constructor',
}

/** A key of Vue's tools, which only the journeys' build holds, and one whose rubbish would clear the customer's others. */
const SPARED_KEYS = ['__VUE_DEVTOOLS_KIT_TIMELINE_LAYERS_STATE__', SESSION_RECORD_KEY]

/** Keys that the tour has to come by, lest it pass by reading nothing. */
const GUEST_KEYS = ['theme', 'lang', 'odd-type', 'slip_snapshot', 'sport-element-expand-state', 'tovu_login_active-tab']
const CUSTOMER_KEYS = ['customerDateTimeFilter', 'customerTimezoneOffset', 'sport-event-group-state-soccer']

/**
 * Runs in the page. Every key of the local and the session storage holds the rubbish when it is first read, so a key
 * that is added to the app is covered without being listed here.
 */
function plantRubbish({ rubbish, spared }: { rubbish: string; spared: string[] }): void {
  const { getItem, setItem, removeItem } = Storage.prototype
  const touched = new Set(spared)
  Storage.prototype.getItem = function (key) {
    if (!touched.has(key)) {
      setItem.call(this, key, rubbish)
      console.debug(`Planted: ${key}`)
    }
    touched.add(key)
    return getItem.call(this, key)
  }
  Storage.prototype.setItem = function (key, value) {
    touched.add(key)
    setItem.call(this, key, value)
  }
  Storage.prototype.removeItem = function (key) {
    // A new customer's login clears keys that nobody has read yet.
    if (getItem.call(this, key) !== null) touched.add(key)
    removeItem.call(this, key)
  }
}

/** Runs in the page: overwrites every record of every indexed database, and counts them. */
async function spoilDatabases(rubbish: string): Promise<number> {
  const settle = <Result>(request: IDBRequest<Result>) =>
    new Promise<Result>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })
  let count = 0
  for (const { name = '' } of await indexedDB.databases()) {
    const database = await settle(indexedDB.open(name))
    for (const storeName of database.objectStoreNames) {
      const store = database.transaction(storeName, 'readwrite').objectStore(storeName)
      const keyPath = store.keyPath?.toString()
      for (const key of await settle(store.getAllKeys())) {
        await settle(keyPath ? store.put({ [keyPath]: key, value: rubbish }) : store.put(rubbish, key))
        count += 1
      }
    }
    database.close()
  }
  return count
}

/** By data and not by wording: one of the stored switches puts the keys of the texts in their place. */
async function expectWorkingLine(page: Page) {
  for (const [path, text] of [
    ['/', HARBOUR],
    ['/bets/soccer', EVENTS.live.league.name],
    ['/live', KESTREL],
    [EVENTS.live.path, 'Correct score'],
  ] as const) {
    await page.goto(`/#${path}`)
    await expect(page.getByRole('main').getByText(text).filter({ visible: true }).first()).toBeVisible()
    await expectSettledPage(page)
  }
  await expect(page.locator('html')).toHaveClass(/app__theme--(dark|light)\b/)
}

for (const [kind, rubbish] of Object.entries(RUBBISH)) {
  test(`every stored key and cookie holds ${kind}`, async ({ page, context, backend, logIn }) => {
    // Switches on the developer's toggles and the fraud shield, which have keys of their own.
    backend.patchRootSettings({ isNT: true })
    backend.patchSiteConfig({ login: { isShieldEnabled: true } })
    const planted = new Set<string>()
    page.on('console', (message) => planted.add(message.text().replace('Planted: ', '')))
    await page.addInitScript(plantRubbish, { rubbish, spared: SPARED_KEYS })
    const names = [backend.createSession().name, 'theme', 'firstTheme', 'isAutoTheme', 'qtag']
    await context.addCookies(names.map((name) => ({ name, value: rubbish, url: backend.origin })))

    await expectWorkingLine(page)
    for (const path of ['/login', '/registration']) {
      await page.goto(`/#${path}`)
      await expect(page.locator('input[name="password"]')).toBeVisible()
      await expectSettledPage(page)
    }

    await logIn()
    await page.goto('about:blank')
    await expectWorkingLine(page)
    await page.goto('/#/profile/settings')
    await expectSettledPage(page)
    await expect.poll(() => [...planted]).toEqual(expect.arrayContaining([...GUEST_KEYS, ...CUSTOMER_KEYS]))
  })
}

test('a saved slip with broken fields is restored or dropped, and the slip works on', async ({ page }) => {
  const slip = slipSheet(page)
  const readSnapshot = () => page.evaluate(() => localStorage.getItem('slip_snapshot') ?? '')
  await slip.openLivePage()
  await slip.fill(HARBOUR, KESTREL)
  await expect.poll(readSnapshot).toContain(KESTREL)
  const snapshot: unknown = JSON.parse(await readSnapshot())

  const random = createRandom(SEED)
  for (let round = 0; round < 4; round++) {
    // From a page without the app, which would save its own slip on leaving.
    await page.goto('/scripts/config')
    const broken = JSON.stringify(breakFields(snapshot, random, 8))
    await page.evaluate((text) => localStorage.setItem('slip_snapshot', text), broken)
    await slip.openLivePage()
    await slip.tab.click()
    await expect(slip.sheet).toBeVisible()
    await expectSettledPage(page)

    await slip.close()
    await slip.runner(THIRD).click()
    await expect.poll(readSnapshot).toContain(THIRD)
  }
})

test.describe('on the real key store', () => {
  test.use({ isFirstLaunch: true })

  test('rubbish in the indexed databases stops neither the start nor a login', async ({ page, context, loginPage }) => {
    await loginPage.logIn()
    await expect.poll(() => page.evaluate(spoilDatabases, 'rubbish')).toBeGreaterThan(2)
    await context.clearCookies()
    await page.reload()
    await expectStarted(page)

    await loginPage.logIn()
    await openApp(page, '/profile')
    await expect(page.getByTitle(/^Balance/)).toBeVisible()
    await expectWorkingLine(page)
  })
})
