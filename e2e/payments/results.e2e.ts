/*
 * Checks the pages on which a payment ends, and the form that carries the customer over to a
 * provider. The result pages are opened by their address with no payment made. The form is written
 * into the page by a generated script, and the request it sends is caught and decoded.
 */
import { createRedirectDocument, createTemplateScript } from '@/payments/provider/redirectDocument'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

test('the pages on which a payment ends only tell, and close to the home page', async ({ page, logIn, backend }) => {
  await logIn()
  for (const [path, heading] of [
    ['/depositok', 'Payment completed'],
    ['/depositprocess', 'Payment in progress'],
    ['/withdrawalok', 'Withdrawal requested'],
  ] as const) {
    await test.step(path, async () => {
      await openApp(page, path)
      await expect(page.getByRole('heading', { name: heading })).toBeVisible()
      await expectAccessible(page, { isSeriousOnly: true })

      await page.getByRole('main').getByRole('button', { name: 'Close' }).last().tap()
      await expect(page).toHaveURL(/#\/$/)
      // No payment took place, so opening a page that reports success must leave the starting
      // 1,000 alone.
      expect(backend.balanceOf()).toBe(1000)
    })
  }
})

test('a result page starts no application in a frame', async ({ page, backend }) => {
  // Waiting for a quiet network gives the frame time to send something before the requests are
  // compared with an empty list.
  await page.setContent(`<iframe src="${backend.origin}/#/depositok"></iframe>`, { waitUntil: 'networkidle' })
  await expect(page.frameLocator('iframe').getByRole('progressbar')).toBeVisible()
  expect(backend.requests()).toEqual([])
})

test('the redirect form reaches the provider with every value as it was', async ({ page, backend }) => {
  // A field named submit hides the form's own submit method, and the quotes, backslash, markup,
  // entity and line break are all things that escaping can spoil.
  const fields = { submit: 'Pay', 'a"b': `it's "so" \\' <b>&amp;\r\nnext line` }
  const redirectUrl = `${backend.origin}/provider/checkout`
  await page.route(redirectUrl, (route) => route.fulfill({ body: 'Received' }))
  // Listens before the script runs, since the form may be sent at once.
  const request = page.waitForRequest(redirectUrl)
  await page.evaluate(createTemplateScript(createRedirectDocument({ redirectUrl, redirectFormParams: fields })))

  expect(Object.fromEntries(new URLSearchParams((await request).postData() ?? ''))).toEqual(fields)
})
