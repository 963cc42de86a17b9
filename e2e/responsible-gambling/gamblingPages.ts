/*
 * Gives the journeys one set of locators and steps for the responsible gambling pages; the steps
 * build on `button` and `field`, which look inside `main` only.
 */
import type { Page } from '@playwright/test'
import { openApp } from '../support/openApp'

/**
 * Ends without a slash, as some paths go on with a hyphen: `-self-exclusion`.
 */
export const PREFIX = '/profile/settings/responsible-gambling'

export function gamblingPages(page: Page) {
  const main = page.getByRole('main')
  const button = (name: string | RegExp) => main.getByRole('button', { name, exact: true })
  const field = (name: string) => main.getByRole('textbox', { name })

  async function type(name: string, text: string) {
    await field(name).tap()
    await field(name).fill(text)
  }

  async function saveDailyLimit(amount: string) {
    await button(/^(Set a limit|Change limits)$/).tap()
    await type('Daily limit', amount)
    await button('Save').tap()
  }

  async function confirmExclusion() {
    await button('Exclude me').tap()
    // The second button of this name is in the dialog, which is looked up in the whole page and
    // not in `main`.
    await page.getByRole('dialog').getByRole('button', { name: 'Exclude me' }).tap()
  }

  return {
    main,
    button,
    field,
    type,
    saveDailyLimit,
    confirmExclusion,
    card: (name: string) => main.getByRole('region', { name }),
    /** The rest of the path, after the common prefix. */
    open: (rest: string) => openApp(page, PREFIX + rest),
  }
}
