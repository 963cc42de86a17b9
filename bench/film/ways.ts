/*
 * Names the page changes to film, each with the address it begins on, the steps to do off camera
 * and the one tap that ends it. `prepare` has to finish before `tap`, as the form taps send what
 * it typed. Locators are lazy, so building this table looks nothing up in a page.
 */
import type { Locator, Page } from '@playwright/test'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { EVENTS } from '@backend/line/fixtures'
import { PROMOS, promoPathOf } from '@backend/promotions/catalogue'
import type { Backend } from '@backend/startBackend'

/** A way from one page to the next, which ends with one tap. */
export interface Way {
  /** The address on which it begins. */
  from: string
  isForCustomers?: boolean
  /** What is done before the camera runs. */
  prepare?(page: Page, backend: Backend): Promise<unknown>
  /** Where to tap. Without it, the start of the app is filmed. */
  tap?(page: Page): Locator
}

const link = (name: string | RegExp) => (page: Page) => page.getByRole('link', { name }).first()
/**
 * `exact` keeps "Deposit" from matching a longer label that contains it, which `link` above allows
 * for its string names.
 */
const button = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name, exact: true }).first()

const PHONE_NUMBER = '4165550199'

export const WAYS: Record<string, Way> = {
  start: { from: '/', isForCustomers: true },
  live: { from: '/', tap: link('Live') },
  casino: { from: '/', tap: link('Casino') },
  event: { from: '/live', tap: (page) => page.locator(`a[href*="${EVENTS.live.path}"]`).first() },
  login: { from: '/', tap: button('Log in') },
  deposits: { from: '/profile', isForCustomers: true, tap: button('Deposit') },
  game: {
    from: '/casino',
    isForCustomers: true,
    tap: (page) => page.locator(`a[href*="${gamePathOf(GAMES.slot)}"]`).first(),
  },
  tournament: {
    from: promoPathOf(PROMOS.casinoTournament),
    isForCustomers: true,
    tap: button('Take part'),
  },
  loggingIn: {
    from: '/login',
    async prepare(page) {
      await button('E-mail')(page).click()
      await page.locator('input[name="login"]').fill(DEMO_CUSTOMER.email)
      await page.locator('input[name="password"]').fill(DEMO_CUSTOMER.password)
    },
    // Takes the last match within `main`, whereas `button` would take the first on the whole page.
    tap: (page) => page.locator('main').getByRole('button', { name: 'Log in', exact: true }).last(),
  },
  code: {
    from: '/registration',
    prepare: (page) => page.locator('input[name="PHONE_INPUT"]').fill(PHONE_NUMBER),
    tap: button('Create account'),
  },
  welcome: {
    from: '/registration',
    async prepare(page, backend) {
      await page.locator('input[name="PHONE_INPUT"]').fill(PHONE_NUMBER)
      await button('Create account')(page).click()
      // This field appears after the tap, so waiting for it keeps the back end from being asked
      // for the code too early.
      const code = page.locator('input[name="code-0"]')
      await code.waitFor()
      // Messages are looked up by the number with its prefix, here +14165550199, while the form
      // takes it without. The code is typed key by key, beginning in the first field.
      await code.pressSequentially(backend.lastSent(`+1${PHONE_NUMBER}`)?.secret ?? '')
    },
    tap: button('Confirm'),
  },
}
