import { expect, type Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { openApp } from './openApp'

export type LoginPage = ReturnType<typeof createLoginPage>

/** Exactly one of the three logins. A phone number is given by its national digits. */
export type Credentials = { password: string } & ({ email: string } | { nationalNumber: string } | { account: string })

/** An init script. Frames of other origins have no storage to write to. */
export function enableTestLocators(): void {
  if (window === window.top && location.protocol === 'http:') localStorage.setItem('auto-id', '1')
}

function chooseLogin(credentials: Credentials) {
  if ('email' in credentials) return { tab: 'EMAIL', login: credentials.email }
  if ('account' in credentials) return { tab: 'ACCOUNT', login: credentials.account }
  return { tab: 'PHONE', login: credentials.nationalNumber }
}

export function createLoginPage(page: Page) {
  const root = page.locator('[data-test-el="login-page"]')
  const login = root.locator('input[name="login"]')
  const password = root.locator('input[name="password"]')
  const submitButton = root.locator('[data-test-el="modal-button"]').first()
  const tab = (id: string) => root.locator(`[data-test-el="tab"][data-test-attr-id="${id}"]`)

  async function open() {
    await openApp(page, '/login')
    await expect(password).toBeVisible()
  }

  /** Fills the form that is shown, and sends it. */
  async function submit(credentials: Credentials = DEMO_CUSTOMER) {
    const chosen = chooseLogin(credentials)
    await expect(password).toBeVisible()
    // A site with one login type shows no tabs.
    if (await tab(chosen.tab).count()) await tab(chosen.tab).click()
    await login.fill(chosen.login)
    await password.fill(credentials.password)
    await submitButton.click()
  }

  /** Ends when the page has been left: for the next page, or for the PIN or the two-factor code. */
  async function logIn(credentials?: Credentials) {
    await open()
    await submit(credentials)
    await expect(root).toHaveCount(0)
  }

  async function enterPin(pin: string) {
    for (const digit of pin) await page.locator(`[data-test-el="pin-button-${digit}"]`).click()
  }

  async function enterTwoFactorCode(code: string) {
    const field = page.locator('input[name="code"]')
    await field.fill(code)
    await field.press('Enter')
  }

  return { root, login, password, submitButton, tab, open, submit, logIn, enterPin, enterTwoFactorCode }
}
