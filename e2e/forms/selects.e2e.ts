/*
 * Drives the drop lists, the phone field and the country and city pickers of the forms page by
 * touch and keyboard. Each test loads its page first, so it needs nothing from the others. A
 * choice is checked in the control that shows it, and often also in the labelled output where the
 * form prints its values as JSON. The residence tests use the `backend` fixture as well, to read
 * the queries the page sent or to hold an answer back.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from '../support/test'
import { FORMS_PAGE } from './formsPage'

/** The pixels from the bottom edge of `upper` to the top edge of `lower`. */
async function gapBetween(upper: Locator, lower: Locator): Promise<number> {
  // Both edges are measured from the top of the viewport, in two separate calls, so the page must
  // not scroll in between. With a bottom at 300 and a top at 312 the gap is 12; it is negative
  // when `lower` begins above that bottom.
  const bottom = await upper.evaluate((element) => element.getBoundingClientRect().bottom)
  return (await lower.evaluate((element) => element.getBoundingClientRect().top)) - bottom
}

/**
 * The button's name is matched as a part of its text, so `name` must fit a single country left
 * after the search, or the tap fails.
 */
async function chooseCountry(page: Page, name: string) {
  await page.getByRole('combobox', { name: 'Country of residence' }).tap()
  await page.getByRole('textbox', { name: 'Search' }).fill(name)
  await page.getByRole('dialog').getByRole('button', { name }).tap()
}

test('drop lists open where there is room, and are searched and used by keyboard', async ({ page }) => {
  await page.goto(`${FORMS_PAGE}#/selects`)
  const bank = page.getByRole('combobox', { name: 'Your bank' })
  const rows = page.getByRole('option')
  await bank.tap()
  await expect(rows).toHaveCount(20)
  // Positive only if the first row ends above the button, which means that the list has opened
  // upwards.
  expect(await gapBetween(rows.first(), bank)).toBeGreaterThan(0)
  await rows.last().scrollIntoViewIfNeeded()
  await expect(rows).toHaveCount(40)

  // A lone bracket is an invalid regular expression, so the search has to take it literally.
  // Tapping the empty result brings the first 20 rows back.
  await page.getByRole('textbox', { name: 'Search' }).fill('(')
  await page.getByRole('option', { name: 'Nothing found' }).tap()
  await expect(rows).toHaveCount(20)

  await page.getByRole('textbox', { name: 'Search' }).fill('7')
  // These keys go to whatever has the focus, so the field must have kept it: 7 and 7 make 77.
  await page.keyboard.type('7')
  await expect(rows).toHaveText(['Bank 77'])
  // The shrunken list still hangs on its button.
  await expect.poll(() => gapBetween(rows.last(), bank)).toBeLessThan(20)

  await page.keyboard.press('Backspace')
  // The search is back to "7" here. Going down three times and up once tries both directions
  // before Enter picks the row.
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp', 'Enter']) await page.keyboard.press(key)
  await expect(rows).toHaveCount(0)
  await expect(bank).toHaveText('Bank 70')
  await expect(bank).toBeFocused()

  await test.step('one in a modal collects several values', async () => {
    await page.getByRole('combobox', { name: 'Show payments by' }).tap()
    await page.getByRole('option', { name: 'Transfer' }).tap()
    await page.getByRole('button', { name: 'Apply' }).tap()
    await expect(page.getByRole('dialog')).toBeHidden()
    // Only Transfer was tapped, so "card" was chosen beforehand and the new value joins it instead
    // of replacing it.
    await expect(page.getByLabel('Chosen values')).toContainText('"wallets":["card","transfer"]')
  })

  const country = page.getByRole('combobox', { name: 'Home country' })
  await country.tap()
  await expect(page.getByRole('option').first()).toHaveText('Germany')
  await page.getByRole('button', { name: 'Close' }).tap()
  await expect(page.getByRole('listbox')).toBeHidden()

  // Nothing focuses the button here: Space reopens the list only if closing it gave the focus
  // back. Enter then takes the match without an arrow key.
  await page.keyboard.press('Space')
  await page.keyboard.type('ind')
  await page.keyboard.press('Enter')
  await expect(country).toHaveText('India')

  await country.tap()
  await page.getByRole('heading', { name: 'selects' }).tap()
  await expect(page.getByRole('listbox')).toBeHidden()
})

test('a country is found in the list of a phone field, a city in its modal, and the street in that city', async ({
  page,
  backend,
}) => {
  await page.goto(`${FORMS_PAGE}#/residence-form`)
  await page.getByRole('textbox', { name: 'Contact number' }).fill('7011234567')
  await page.getByRole('button', { name: 'Country code +1' }).tap()
  const rows = page.getByRole('dialog').getByRole('listitem')
  await expect(rows).toHaveCount(3)
  await page.getByRole('button', { name: 'Show more' }).tap()
  await expect(rows).toHaveCount(33)
  await rows.last().evaluate((row) => row.scrollIntoView())
  await expect(page.getByRole('button', { name: 'United States' })).toBeVisible()

  await page.getByRole('textbox', { name: 'Search' }).fill('+7')
  // Two countries share the prefix 7, which is why the value below carries a `countryCode` too.
  await expect(rows).toHaveText([/Kazakhstan/, /Russia/])
  await page.getByRole('button', { name: 'Kazakhstan' }).tap()
  await expect(page.getByRole('dialog')).toBeHidden()
  // Without `exact`, the label would also match "Country of residence". The text is read once,
  // without retries, hence the wait for the dialog to close.
  expect(JSON.parse(await page.getByLabel('Residence', { exact: true }).innerText()).contact).toEqual({
    prefix: '7',
    suffix: '7011234567',
    countryCode: 'KZ',
  })

  await page.getByRole('button', { name: 'City' }).tap()
  await expect(page.getByRole('button', { name: 'Toronto' })).toBeVisible()
  await page.getByRole('textbox', { name: 'Search' }).fill('<b>monc</b>')
  await page.getByRole('button', { name: 'Moncton' }).tap()
  await expect(page.getByRole('button', { name: 'City, Moncton' })).toBeFocused()

  await page.getByRole('textbox', { name: 'Street' }).fill('harb')
  await page.getByRole('option', { name: '48 Harbour Road, Moncton' }).tap()
  await expect(page.getByLabel('Residence', { exact: true })).toContainText('"street":"48 Harbour Road"')
  // Order and further queries don't matter here. The tags typed into the search are gone from
  // "monc", the street query is preceded by the chosen city, and the country is "ca" although the
  // phone is from KZ.
  expect(backend.inputsOf('autocompleteAddress')).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ address: 'monc', countryCode: 'ca', types: '(cities)' }),
      expect.objectContaining({ address: 'Moncton, harb', countryCode: 'ca', types: 'address' }),
    ]),
  )
})

test('a slow answer about the first country leaves the currency of the second', async ({ page, backend }) => {
  await page.goto(`${FORMS_PAGE}#/residence-form`)
  const currency = page.getByRole('combobox', { name: 'Account currency' })
  await expect(currency).toBeDisabled()
  await expect(currency).toContainText('Choose your country first')

  backend.addFault({ operation: 'getCurrenciesByCountry', hold: true, times: 1 })
  await chooseCountry(page, 'Germany')
  // The first request must be held before the second country is chosen, or the single fault could
  // catch the wrong one.
  await expect.poll(() => backend.heldCount()).toBe(1)
  await chooseCountry(page, 'Kazakhstan')
  // Listening starts before the release, so that the answer for "DE" can't slip by. It is awaited
  // to its end below, and only then is the currency checked again.
  const lateAnswer = page.waitForResponse((response) => !!response.request().postData()?.includes('"DE"'))
  await expect(currency).toHaveValue('KZT')
  backend.release()
  await (await lateAnswer).finished()

  await currency.selectOption('USD')
  await expect(page.getByLabel('Residence', { exact: true })).toContainText('"currency":"USD"')
  await expect(currency.getByRole('option')).toHaveText(['Kazakhstani tenge', '—', 'US dollar'])
})
