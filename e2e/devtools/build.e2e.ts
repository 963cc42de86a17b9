/*
 * Checks the results of the build through the developer pages: values written into the code, flags
 * removed from it, and the names of its chunks. The chunk table is read twice, with the real map
 * and with one of an unexpected version, to show that it still works without.
 */
import type { Page } from '@playwright/test'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

// The developer pages open only while the server sets this, so it has to come before any page is
// loaded.
test.beforeEach(({ backend }) => backend.patchRootSettings({ isNT: true }))

const rowOf = (page: Page, file: string) => page.getByRole('row').filter({ hasText: file })

test('the build has written its values into the code, and named its chunks in a map, without which their files name them', async ({
  page,
  allowProblems,
}) => {
  await openApp(page, '/dev-tools/templates')
  for (const value of ['CORDOVA', 'QX', 'MIRK', 'PHONE'])
    await expect(page.getByText(value, { exact: true })).toHaveCount(2)

  await page.goto('/#/dev-tools/dce')
  await expect(page.getByText('Flags substituted and output minified.')).toBeVisible()
  await expect(page.getByRole('cell', { name: 'survived', exact: true })).toHaveCount(6)
  await expect(rowOf(page, '__DCE_TSUPIS_CONST_ENABLED__')).toContainText('eliminated')

  await page.goto('/#/dev-tools/chunks')
  await expect(page.getByRole('link', { name: 'chunk map' })).toBeVisible()
  // The page itself, which its module loads on demand.
  await expect(rowOf(page, 'DevtoolsRoutePage-')).toContainText('dynamic: DevToolsModule')
  // A file name of seven characters tells nothing by itself, so what the row says of such a chunk
  // comes from the map.
  const nameless = page.getByRole('row').filter({ has: page.getByText(/^[\w-]{7}\.js$/) })
  await expect(nameless.first()).toContainText('static:')

  await page.getByRole('button', { name: 'Chunk', exact: true }).tap()
  await expect(page.getByRole('columnheader', { name: 'Chunk' })).toHaveAttribute('aria-sort', 'ascending')

  // The problem is allowed before the reload that causes it.
  allowProblems(/chunk-map/)
  await page.route('**/chunk-map.json*', (route) => route.fulfill({ json: { version: 2 } }))
  await page.reload()
  await expect(page.getByText(/chunk-map\.json: version 2, expected 1/)).toBeVisible()
  await expect(rowOf(page, 'DevtoolsRoutePage-')).not.toContainText('dynamic:')
})
