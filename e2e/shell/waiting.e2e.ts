import type { Page } from '@playwright/test'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

const tab = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).last()
const outline = (page: Page) => page.locator('.page-wait')

test('a tapped tab is marked and its page drawn in outline, and Back calls it off', async ({ page, backend }) => {
  await openApp(page, '/live')
  await tab(page, 'Home').tap()
  await expect(page).toHaveURL(/#\/$/)
  const odds = page.getByRole('main').locator('[data-sportline-runner]').first()
  await expect(odds).toBeVisible()
  // What the layout brings once it has been painted.
  await page.waitForLoadState('networkidle')

  backend.addFault({ operation: 'getLobbyPhone', hold: true })
  await tab(page, 'Casino').tap()
  await expect(tab(page, 'Casino')).toHaveAttribute('aria-current', 'page')
  await expect(outline(page)).toHaveCSS('opacity', '1')

  await page.goBack()
  await expect(outline(page)).toHaveCount(0)
  await expect(tab(page, 'Home')).toHaveAttribute('aria-current', 'page')
  backend.release()
  await page.waitForLoadState('networkidle')
  await expect(page).toHaveURL(/#\/$/)
  await expect(odds).toBeVisible()

  backend.clearFaults()
  await tab(page, 'Casino').tap()
  await expect(page).toHaveURL(/#\/casino$/)
  await expect(outline(page)).toHaveCount(0)
})

test('the tabs below the header stay, and can be tapped, until those of the next page take their place', async ({
  page,
}) => {
  await page.route('**/CasinoLobbyRoutePage-*.js', () => undefined)
  await openApp(page)
  await tab(page, 'Casino').tap()
  await expect(outline(page)).toHaveCSS('opacity', '1')
  await page.getByRole('link', { name: 'All sports' }).tap()
  await expect(page).toHaveURL(/#\/bets$/)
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
  await page.evaluate(() => {
    const titles = new Set<string>()
    new MutationObserver(() =>
      titles.add(document.querySelector('main')?.innerText.trim().split('\n')[0] ?? ''),
    ).observe(document.body, { subtree: true, childList: true })
    Object.assign(window, { titles })
  })

  await code.pressSequentially(backend.lastSent(`+1${phone}`)?.secret ?? '')
  await page.getByRole('button', { name: 'Confirm', exact: true }).tap()
  await expect(page).toHaveURL(/#\/registration\/success$/)
  await expect(page.getByRole('heading', { name: 'Your password' })).toBeVisible()
  const titles = await page.evaluate(() => [...(window as unknown as { titles: Set<string> }).titles])
  expect(titles.filter((title) => /Welcome back/.test(title))).toEqual([])
  expect(titles).toContain('Your password')
})
