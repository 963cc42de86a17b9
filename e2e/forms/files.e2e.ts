/*
 * Attaches files to a form and views a picture on the whole screen. Small files made in memory go
 * in through the browser's file chooser, and the form's output, which lists each as name and size,
 * tells what it holds after every step. The second test needs a picture that can really be shown,
 * so it takes a screenshot of the form.
 */
import type { Locator } from '@playwright/test'
import { expect, test } from '../support/test'
import { FORMS_PAGE } from './formsPage'
import { expectAccessible } from '../support/expectAccessible'

/**
 * The content matters for its length only: the default "x" is listed as "id.pdf:1" and "xx" as
 * "id.pdf:2", which tells files of one name apart.
 */
const file = (name: string, content = 'x') => ({ name, mimeType: 'text/plain', buffer: Buffer.from(content) })

async function choose(button: Locator, ...files: ReturnType<typeof file>[]) {
  // Not awaited yet: the chooser opens only through the tap below, so waiting here would never
  // end, and starting after the tap could miss it.
  const chooser = button.page().waitForEvent('filechooser')
  await button.tap()
  await (await chooser).setFiles(files)
}

test.beforeEach(({ page }) => page.goto(`${FORMS_PAGE}#/files-form`))

test('wrong and repeated files are marked; files are removed, replaced, cleared and listed up to a limit', async ({
  page,
}) => {
  const output = page.getByLabel('Attached files')
  // The second file differs in size from the first but has its name, and that is enough to count
  // as repeated.
  await choose(page.getByRole('button', { name: 'Add a file' }), file('id.pdf'), file('id.pdf', 'xx'), file('run.exe'))
  await expect(page.getByText('This file has already been added: id.pdf')).toBeVisible()
  await expect(page.getByText('This file type is not accepted: run.exe')).toBeVisible()
  await expect(page.getByText('Could not add this file')).toHaveCount(2)

  await page.getByRole('button', { name: 'Delete' }).first().tap()
  await expect(page.getByText('Delete this file?')).toBeVisible()
  // The question alone removes nothing; all three files are still listed until the dialog's own
  // button is tapped.
  await expect(output).toContainText('"documents":["id.pdf:1","id.pdf:2","run.exe:1"]')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).tap()
  await expect(output).toContainText('"documents":["id.pdf:2","run.exe:1"]')
  // With the first file gone, the second of the same name is no longer a repeat.
  await expect(page.getByText('This file has already been added')).toBeHidden()

  const statement = page.getByRole('button', { name: 'Statement' })
  await choose(statement, file('march.pdf'))
  await expect(output).toContainText('"statement":["march.pdf:1"]')
  // This field holds a single file, so the new one takes the place of the old: "longer" has 6
  // bytes.
  await choose(statement, file('march.pdf', 'longer'))
  await expect(output).toContainText('"statement":["march.pdf:6"]')
  await page.getByRole('button', { name: 'Clear' }).tap()
  await expect(statement).toHaveText('Choose a file')
  await expect(output).not.toContainText('march.pdf')

  const add = page.getByRole('button', { name: 'Receipt, Add one' })
  await choose(add, file('a.pdf'))
  await choose(add, file('b.pdf'))
  // Two receipts are the limit, and the button to add goes away with the second.
  await expect(add).toBeHidden()
  await choose(page.getByRole('button', { name: 'Receipt, a.pdf' }), file('c.pdf'))
  // The replacement keeps the place of the file it replaces, so c.pdf comes first.
  await expect(output).toContainText('"receipts":["c.pdf:1","b.pdf:1"]')

  await page.getByLabel('Add a photo').setInputFiles(file('me.png'))
  await expect(page.getByRole('img', { name: 'photo' })).toBeVisible()
})

test('a picture opens over the whole screen, holds the focus, and closes by its cross or Escape', async ({ page }) => {
  // The name looks like markup and must appear letter for letter; read as HTML, its first three
  // characters would vanish from the text.
  const name = '<i>passport.png'
  await choose(page.getByRole('button', { name: 'Add a file' }), {
    name,
    mimeType: 'image/png',
    buffer: Buffer.from(await page.locator('form').screenshot()),
  })
  const zoom = page.getByRole('button', { name: 'View the picture' })
  const preview = page.getByRole('dialog', { name })
  const cross = preview.getByRole('button', { name: 'Close' })

  await zoom.tap()
  await expect(preview).toBeFocused()
  await expect(preview).toHaveText(name)
  expect(await preview.boundingBox()).toEqual({ x: 0, y: 0, ...page.viewportSize() })
  await expect(preview.getByRole('img', { name })).toBeInViewport({ ratio: 1 })
  // An image that could not be decoded has a natural width of 0, though its element may still be
  // visible.
  await expect(preview.getByRole('img', { name })).not.toHaveJSProperty('naturalWidth', 0)
  await expect(page.locator('html')).toHaveCSS('overflow', 'hidden')
  await expectAccessible(page, { within: ['[role="dialog"]'] })
  // Focus that escaped from the preview would by now be on something behind it.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Tab')
  await expect(cross).toBeFocused()
  await cross.tap()
  await expect(preview).toBeHidden()
  await expect(page.locator('html')).not.toHaveCSS('overflow', 'hidden')

  await zoom.press('Enter')
  await preview.press('Escape')
  await expect(preview).toBeHidden()
  // Closing gives the focus back to the button that opened the picture, so a keyboard user goes on
  // from there.
  await expect(zoom).toBeFocused()
})
