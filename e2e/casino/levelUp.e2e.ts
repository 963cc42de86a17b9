/*
 * Checks that a new casino level is announced while the customer is on an ordinary page. Points
 * are added only after the page has subscribed to level events, as an earlier event would be lost.
 */
import { setTimeout } from 'node:timers/promises'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'

test('a new casino level is announced, also on a slow network, and the notice goes by itself', async ({
  page,
  backend,
  logIn,
}) => {
  backend.patchSiteConfig({ casino: { isEgsLoyaltyProgramLvlUpModelEnabled: true } })
  await logIn()
  await openApp(page, '/about')
  await expect
    .poll(() => backend.receivedFrames().some((frame) => JSON.stringify(frame).includes('onLoyaltyCustomerLevel')))
    .toBe(true)

  // The dialog's script is delayed by 3.5 seconds, and the notice must still be seen before it
  // hides itself.
  await page.route('**/CasinoLoyaltyProgramLevelDoneModal*.js', async (route) => {
    await setTimeout(3500)
    await route.continue()
  })
  backend.addCasinoPoints(300)
  const notice = page.getByRole('alert').filter({ hasText: 'You have reached Lantern!' })
  await expect(notice).toContainText('2/5 levels unlocked')
  await expect(notice).toBeHidden()
})
