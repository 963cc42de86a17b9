/*
 * Checks the gallery's dialogs, sheets, pop-overs, framed pages and share window. Much of it
 * concerns state outside the window itself: the scroll lock on `html`, the focus, and frame
 * heights that follow messages. Where a round trip from the test would be too slow, the code acts
 * and reads within the page, or gives a tap its own time through `tapAsOf`. Each test loads its
 * own section first, and any fake plugin has to be supplied before that.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'
import { getMiddle, tapAsOf } from '../support/secondTap'

const GALLERY = '/__pages/gallery/'

/**
 * Exact, because a name otherwise matches any longer one that contains it, whatever the case.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test('a dialog locks the page and gives way to a more urgent one; a sheet holds the lock until it has left', async ({
  page,
}) => {
  await page.goto(`${GALLERY}#/modals`)
  const html = page.locator('html')
  const question = page.getByRole('dialog', { name: 'Cash out now?' })

  await button(page, 'Confirm').click()
  await expect(question).toBeFocused()
  await expect(html).toHaveCSS('overflow', 'hidden')

  await button(page, 'Cash out').click()
  // One dialog must match here, so the question has to be out of the page while the urgent one is
  // open.
  await expect(page.getByRole('dialog')).toHaveText(/The odds have changed/)
  await page.keyboard.press('Escape')
  await expect(question).toBeVisible()
  // Closing the urgent dialog must not free the page, since the question still needs the lock.
  await expect(html).toHaveCSS('overflow', 'hidden')

  await button(page, 'Cancel').press('Tab')
  // Tab from Cancel comes to Close, so the focus stays within the dialog. Enter then presses
  // Close.
  await expect(question.getByRole('button', { name: 'Close' })).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(html).toHaveCSS('overflow', 'visible')
  // The focus returns to the button that opened the dialog.
  await expect(button(page, 'Confirm')).toBeFocused()

  await button(page, 'Sliding sheet').tap()
  await expect(page.getByRole('dialog', { name: 'Terms of the offer' })).toBeVisible()

  // Click and reading share one call, because the sheet could be gone before a second call
  // arrived. The awaited promise lets queued microtasks run first, so a lock released too early
  // would show.
  const whileLeaving = await page.locator('.overlay').evaluate(async (overlay) => {
    overlay.dispatchEvent(new MouseEvent('click'))
    await Promise.resolve()
    return { isShown: overlay.isConnected, overflow: document.documentElement.style.overflow }
  })
  expect(whileLeaving).toEqual({ isShown: true, overflow: 'hidden' })
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(html).toHaveCSS('overflow', 'visible')
})

test('the second of a double tap does not answer the dialog that the first one opened', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.goto(`${GALLERY}#/modals`)
  // Noted before the first tap, so the second is stamped at most 200 ms after it. If the dialog
  // takes 900 ms to appear, the second tap still says 200.
  const tappedAt = Date.now()
  await button(page, 'Confirm').tap()
  const answer = button(page, 'Cash out')
  await tapAsOf(page, await answer.evaluate(getMiddle), tappedAt + 200)
  await expect(page.getByRole('dialog')).toHaveText(/Cash out now/)

  // A later tap on the same button does answer, so the first was not ignored because the button is
  // dead.
  await answer.tap()
  await expect(page.getByRole('dialog')).toHaveText(/The odds have changed/)
})

test('the windows are accessible', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  for (const [section, name] of [
    ['modals', 'Confirm'],
    ['modals', 'Full page'],
    ['sharing', 'Share a link'],
  ] as const) {
    await test.step(name, async () => {
      await page.goto(`${GALLERY}#/${section}`)
      await button(page, name).tap()
      // Waits for full opacity, so that the check sees the dialog in its final look.
      await expect(page.getByRole('dialog')).toHaveCSS('opacity', '1')

      await expectAccessible(page, { within: ['[role="dialog"]'] })
      await page.keyboard.press('Escape')
      await expect(page.getByRole('dialog')).toHaveCount(0)
    })
  }
})

test('a pop-over opens by its anchor and closes on a tap outside', async ({ page }) => {
  await page.goto(`${GALLERY}#/popovers`)
  const anchor = button(page, 'Choose a round')
  const list = page.getByRole('region', { name: 'Rounds' })

  await anchor.tap()
  // A `DOMRect` does not come out of the page as a plain object by itself, hence `toJSON`.
  const box = await anchor.evaluate((element) => element.getBoundingClientRect().toJSON())
  // The list hangs 4 px below its anchor and is as wide: an anchor that ends at 200 puts it at
  // 204. Its height is not compared.
  await expect.poll(() => list.boundingBox()).toMatchObject({ x: box.x, y: box.bottom + 4, width: box.width })

  // A tap inside must leave the list open; only then does the tap on the heading show what closes
  // it.
  await list.getByText('Round 2', { exact: true }).tap()
  await expect(list).toBeVisible()
  await page.getByRole('heading', { name: 'Mirk UI kit' }).tap()
  await expect(list).toBeHidden()
})

test('a framed page sets its own height, and no other window can', async ({ page }) => {
  await page.goto(`${GALLERY}#/frames`)
  const frame = page.getByTitle('growing')
  const content = frame.contentFrame()
  // A string, because it is compared with the `height` attribute.
  const getContentHeight = () => content.locator('body').evaluate((body) => String(body.getBoundingClientRect().height))

  await expect(frame).toHaveAttribute('height', await getContentHeight())
  await content.getByRole('button', { name: 'Add a line' }).click()
  // The new line must be there before the height is measured, or the old height would be read.
  await expect(content.getByRole('paragraph')).toHaveCount(2)
  const height = await getContentHeight()
  await expect(frame).toHaveAttribute('height', height)

  // The lazy frame's mount hook and reference both work.
  await expect(page.getByText('Sized by its owner')).toBeVisible()
  await expect(page.getByTitle('fixed')).toHaveAttribute('height', '120')

  const stranger = page.getByTitle('fixed').contentFrame()
  await expect(stranger.getByRole('button')).toBeVisible()
  // Listens before the message is sent, so it cannot be missed. The promise is wrapped in an
  // object because `evaluateHandle` would wait for a bare one, and the test would never reach the
  // sending.
  const arrival = await page.evaluateHandle(() => ({
    done: new Promise((resolve) => addEventListener('message', ({ data }) => data.clientId === 'x' && resolve(true))),
  }))
  // Sent from inside the other frame, so the browser names that frame as its source, whatever the
  // data claims.
  await stranger.locator('body').evaluate(() => {
    const sender = { isSendWithPostMessageBus: true, initiator: 'test-widget', clientId: 'x' }
    parent.postMessage({ ...sender, eventName: 'iframe-document-resize', payload: { height: 999 } }, '*')
  })
  // Without this wait, the height could be unchanged merely because the message had not arrived.
  await arrival.evaluate(({ done }) => done)
  await expect(frame).toHaveAttribute('height', height)
})

test('copying a link shows a tooltip that goes by itself', async ({ page, context }) => {
  // The test itself reads the clipboard below, which needs the permission too.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto(`${GALLERY}#/sharing`)
  await button(page, 'Share a link').tap()
  await page.getByRole('button', { name: /Copy the link/ }).tap()

  await expect(page.getByText('Link copied')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('https://example.com/invite/ada')
  await expect(page.getByText('Link copied')).toBeHidden()
})

test('a copy that the phone refuses is told of', async ({ page, supplyPlugins }) => {
  // Refuses at once by calling the failure callback. Supplied before `goto`, since an init script
  // reaches only pages loaded after it.
  await supplyPlugins(() => ({ clipboard: { copy: (_text, _onSuccess, onFailure) => onFailure('Denied') } }))
  await page.goto(`${GALLERY}#/sharing`)
  await button(page, 'Share a link').tap()
  await page.getByRole('button', { name: /Copy the link/ }).tap()

  await expect(page.getByText('Your phone did not allow the copy')).toBeVisible()
})
