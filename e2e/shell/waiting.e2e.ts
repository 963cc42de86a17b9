/*
 * Checks what is shown between a tap and the arrival of the next page. In the first test two gates
 * hold back the casino page's script and the later style sheets, so that the waiting state lasts
 * until the test ends it, and navigation away from it can be tried at leisure. The second test
 * cannot stop the moment it is interested in, so it records what the main area shows at each
 * change and looks through the record afterwards.
 */
import type { Page } from '@playwright/test'
import { Deferred } from '@/kernel/async/Deferred'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * More than one link can bear the name, and the last in the document is taken.
 */
const tab = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).last()
const outline = (page: Page) => page.locator('.page-wait')

test('a tapped tab is marked and its page drawn in outline, until another tab or Back calls it off', async ({
  page,
}) => {
  const [code, laterStyles] = [new Deferred(), new Deferred()]
  await page.route('**/CasinoLobbyRoutePage-*.js', (route) => code.promise.then(() => route.continue()))
  // The first tap may come before anything that follows the start has arrived.
  let isStartStyled = false
  await page.route('**/*.css', async (route) => {
    // The flag is read before it is set: the first style sheet finds it false and passes, and
    // those after it wait for the gate.
    if (isStartStyled) await laterStyles.promise
    isStartStyled = true
    await route.continue()
  })
  await openApp(page)
  const odds = page.getByRole('main').locator('[data-sportline-runner]').first()
  await expect(odds).toBeVisible()
  await tab(page, 'Casino').tap()
  await expect(tab(page, 'Casino')).toHaveAttribute('aria-current', 'page')
  // Playwright regards an element with zero opacity as visible, so the opacity itself is checked.
  await expect(outline(page)).toHaveCSS('opacity', '1')
  laterStyles.resolve()
  // The tabs below the header stay until those of the next page take their place.
  await page.getByRole('link', { name: 'All sports' }).tap()
  await expect(page).toHaveURL(/#\/bets$/)

  await tab(page, 'Home').tap()
  await expect(page).toHaveURL(/#\/$/)
  await expect(odds).toBeVisible()
  await tab(page, 'Casino').tap()
  await expect(outline(page)).toHaveCSS('opacity', '1')
  // The casino script is still held here, so Back has to call off a navigation that has not
  // finished.
  await page.goBack()
  await expect(outline(page)).toHaveCount(0)
  await expect(tab(page, 'Home')).toHaveAttribute('aria-current', 'page')
  // The script arrives only after the visitor has gone back, and must not pull them over to the
  // casino.
  code.resolve()
  await page.waitForResponse(/CasinoLobbyRoutePage-/)
  // Gives the app time to act on the script; without the pause the checks below could pass merely
  // by being early.
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)))
  await expect(page).toHaveURL(/#\/$/)
  await expect(odds).toBeVisible()

  // With the gate open the same tap goes through, so the navigation called off earlier has left
  // nothing blocked.
  await tab(page, 'Casino').tap()
  await expect(page).toHaveURL(/#\/casino$/)
  await expect(outline(page)).toHaveCount(0)
})

test('on the way from the code to "Welcome", the login that lies beneath does not show', async ({ page, backend }) => {
  const phone = '4165550199'
  await openApp(page)
  await page.getByRole('banner').getByRole('button', { name: 'Log in' }).tap()
  await page.getByRole('button', { name: 'Create an account' }).tap()
  await page.locator('input[name="PHONE_INPUT"]').fill(phone)
  await page.getByRole('button', { name: 'Create account', exact: true }).tap()
  const code = page.locator('input[name="code-0"]')
  await expect(code).toBeVisible()
  // Notes the first line of the main area whenever nodes are added or removed. A title that shows
  // only briefly is kept in the set, where a check made from outside could miss it.
  await page.evaluate(() => {
    const titles = new Set<string>()
    new MutationObserver(() =>
      titles.add(document.querySelector('main')?.innerText.trim().split('\n')[0] ?? ''),
    ).observe(document.body, { subtree: true, childList: true })
    // The set lives on the window and would be lost in a full reload, so the rest of the flow has
    // to stay in the same document.
    Object.assign(window, { titles })
  })

  // The code is looked up under the number with its prefix: 4165550199 is stored as +14165550199.
  await code.pressSequentially(backend.lastSent(`+1${phone}`)?.secret ?? '')
  await page.getByRole('button', { name: 'Confirm', exact: true }).tap()
  await expect(page).toHaveURL(/#\/registration\/success$/)
  await expect(page.getByRole('heading', { name: 'Your password' })).toBeVisible()
  const titles = await page.evaluate(() => [...(window as unknown as { titles: Set<string> }).titles])
  expect(titles.filter((title) => /Welcome back/.test(title))).toEqual([])
  // Shows that the observer was recording, without which the empty result above would mean
  // nothing.
  expect(titles).toContain('Your password')
})
