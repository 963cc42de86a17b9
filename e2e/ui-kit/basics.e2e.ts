/*
 * Drives the gallery in a browser to check icons, themes, link buttons, switches and rendered
 * HTML. Each test opens the gallery itself, with the section in the hash where it needs one, so
 * none relies on another. The shared `test` also brings an automatic fixture that can fail a test
 * after its last line, for problems met on the way.
 */
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

const GALLERY = '/__pages/gallery/'

for (const theme of ['dark', 'light']) {
  test(`the gallery draws every icon and is accessible in the ${theme} theme`, async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' })
    await page.goto(GALLERY)
    // `setChecked` clicks only if the state differs, so it does not matter which theme the gallery
    // starts in.
    await page.getByRole('switch', { name: 'Dark theme' }).setChecked(theme === 'dark')
    await expect(page.locator('html')).toHaveClass(new RegExp(`app__theme--${theme}`))

    const icons = page.locator('.v-icon[title]')
    // Without a lower bound, a gallery with no icons would pass the search for blank ones.
    expect(await icons.count()).toBeGreaterThan(580)
    // An icon counts as blank if its `use` is missing or has a box of width 0. Titles are returned
    // so that a failure names the icons.
    const findBlankIcons = () =>
      icons.evaluateAll((elements) =>
        elements
          .filter((icon) => !icon.querySelector('use')?.getBBox().width)
          .map((icon) => icon.getAttribute('title')),
      )
    await expect.poll(findBlankIcons).toEqual([])
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(page.viewportSize()?.width)

    await expectAccessible(page, { isSeriousOnly: true })
  })
}

test('disabled and loading link buttons go nowhere, and a switch shows only what its owner accepts', async ({
  page,
}) => {
  await page.goto(`${GALLERY}#/buttons`)
  for (const name of ['Busy link', 'Disabled link']) {
    // `force` skips the wait for an enabled button, which a disabled one would never end.
    await page.getByRole('button', { name }).click({ force: true })
    await expect(page).toHaveURL(/#\/buttons$/)
  }
  await page.getByRole('button', { name: 'See the loaders' }).click()
  await expect(page).toHaveURL(/#\/loaders$/)

  await page.goto(`${GALLERY}#/switches`)
  const toggle = (name: string) => page.getByRole('switch', { name })

  await page.getByText('Quick bets').tap()
  await expect(toggle('Quick bets')).toBeChecked()
  await toggle('Quick bets').press('Space')
  await expect(toggle('Quick bets')).not.toBeChecked()

  await page.getByText('Refused by its owner').tap()
  await expect(toggle('Refused by its owner')).not.toBeChecked()

  await page.getByText('Read only').tap()
  await expect(toggle('Read only')).toBeChecked()
  // Four presses came before: two on Quick bets, one refused, one on the read-only switch. The
  // count includes those that changed nothing.
  await expect(page.getByText('Clicks: 4')).toBeVisible()
})

test('hostile HTML keeps its formatting and runs nothing, on the page and in a dialog', async ({ page }) => {
  await page.goto(`${GALLERY}#/text`)

  await expect(page.locator('p.lead[data-id="7"] b')).toBeVisible()
  await expect(page.getByRole('link', { name: 'its terms' })).toHaveAttribute('target', '_blank')
  await expect(page.getByText('Second condition')).not.toHaveAttribute('href')
  await expect(page.locator('.html-content').locator('[onerror], style')).toHaveCount(0)
  await expect(page).toHaveTitle('Mirk UI kit')

  await page.goto(`${GALLERY}#/modals`)
  await page.getByRole('button', { name: 'Hostile text', exact: true }).tap()
  const dialog = page.getByRole('dialog')
  await expect(dialog.locator('b')).toHaveText('Bold')
  await expect(dialog).toContainText('Bold type')
  await expect(dialog.locator('img')).toHaveCount(4)
  // The four images are still there, so this cannot pass just because they were dropped.
  await expect(dialog.locator('[onerror]')).toHaveCount(0)
  await expect(page).toHaveTitle('Mirk UI kit')
})
