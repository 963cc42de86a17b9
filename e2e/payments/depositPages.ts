/*
 * Gives the payment tests shared locators for the deposit pages and the short sequences built on
 * them. depositPages binds these to one page and returns a plain object, so a test can take out
 * just the parts it needs. Locators are looked up when used, so the object can be made before the
 * page is opened.
 */
import { expect, type Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { openApp } from '../support/openApp'

export const CVC = '737'

export const depositedAmounts = (backend: Backend, username?: string) =>
  backend
    .paymentLedger(username)
    .filter(({ kind }) => kind === 'deposit')
    .map(({ amount }) => amount)

export function depositPages(page: Page) {
  const main = page.getByRole('main')
  const field = (name: string) => main.getByRole('textbox', { name })
  const amount = field('Amount')
  const cardNumber = field('Card number')
  const cvc = field('CVC')
  // The name goes on with the amount, so only its start is matched; the dollar sign keeps plain
  // "Deposit" buttons out.
  const payButton = main.getByRole('button', { name: /^Deposit \$/ })
  const success = page.getByRole('dialog').filter({ hasText: 'Added to your balance' })

  /** From the list of methods to a method's form. */
  async function choose(method: string) {
    await main.getByText(method, { exact: true }).tap()
    await expect(amount).toBeVisible()
  }

  /** Opens the list of methods, and the method from there. */
  async function open(method: string) {
    await openApp(page, '/deposits')
    await choose(method)
  }

  async function typeAmount(text: string) {
    await amount.tap()
    await amount.fill(text)
  }

  async function fillCard(number: string) {
    await cardNumber.pressSequentially(number)
    await field('Name on the card').fill('Ada Lindqvist')
    // December three years from now, so the card is valid whenever the tests run: in 2030 this
    // types 1233.
    await field('Expiry date').pressSequentially(`12${(new Date().getFullYear() % 100) + 3}`)
    await cvc.pressSequentially(CVC)
  }

  /** From the card method's first step, with no saved card chosen. */
  async function payByNewCard(number: string) {
    await payButton.tap()
    await fillCard(number)
    // The same button serves both steps: the first tap led from the amount to the card fields,
    // this one pays.
    await payButton.tap()
  }

  async function closeSuccess(money: RegExp) {
    await expect(success).toContainText(money)
    await success.getByRole('button', { name: 'Close' }).last().tap()
    // Checks both fields because either step of the form could have been left behind the dialog.
    await expect(amount.or(cvc)).toHaveCount(0)
  }

  return {
    main,
    field,
    amount,
    cardNumber,
    cvc,
    payButton,
    success,
    choose,
    open,
    typeAmount,
    fillCard,
    payByNewCard,
    closeSuccess,
  }
}
