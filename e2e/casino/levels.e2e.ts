/*
 * Takes a logged-in customer from the profile to the casino level page, into the dialog of a
 * single level and back out. The backend's state is changed while the app runs, and the assertions
 * then wait for the page to follow. An open level is part of the address, PATH plus a number, so
 * dialog and address are checked together. The second test sets the onboarding flag before the app
 * opens and breaks the status request before a reload, because both must be in place when the app
 * asks.
 */
import { CustomerConfig } from '@/api/enums/customer'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { lobbyScreen } from './lobbyScreen'

const PATH = '/profile/casino-loyalty-program'

test.beforeEach(({ logIn }) => logIn())

test('the profile names the level, and its page describes each level and follows the points', async ({
  page,
  backend,
}) => {
  // A locator is looked up anew at each use, so it can be defined long before the dialog exists.
  const details = page.getByRole('dialog', { name: 'Crescent' })
  await openApp(page, '/profile')
  await page.getByRole('listitem').filter({ hasText: 'Casino level' }).getByText('Ember').tap()
  await expect(page.getByText(/^250.* to reach Lantern$/)).toBeVisible()
  await expect(lobbyScreen(page).game('Earn points in', GAMES.slot.name)).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  // No reload follows, so the open page has to take up the points by itself. The number in front
  // goes from 250 to 300: it counts the points gathered, not those still lacking.
  backend.addCasinoPoints(50)
  await expect(page.getByText(/^300.* to reach Lantern$/)).toBeVisible()

  await page.getByRole('button', { name: 'Points multiplier 1.1x' }).tap()
  await page.getByRole('dialog').filter({ hasText: 'It grows with every level' }).getByText('Got it').tap()

  await page.getByRole('button', { name: 'Crescent Locked' }).tap()
  await expect(page).toHaveURL(new RegExp(`${PATH}/4$`))
  await expect(details).toContainText('Crescent opens at 2,000 points')
  await page.evaluate(() => history.back())
  await expect(details).toBeHidden()
  await expect(page).toHaveURL(new RegExp(`${PATH}$`))

  await page.getByRole('link', { name: 'About casino levels' }).tap()
  await page.getByRole('heading', { name: 'The levels' }).tap()
  // The expression is passed as a string and evaluated in the page, so the global needs no type
  // here. Other events in the list, and further fields in this one, do not matter.
  expect(await page.evaluate('dataLayer')).toContainEqual(
    expect.objectContaining({ event: 'egsLoyaltyProgramDetails', kLProgram: 'Ember', click_text: 'The levels' }),
  )
})

test('the onboarding comes once, before the first visit; an address opens its level, also after a failed load', async ({
  page,
  backend,
}) => {
  backend.patchCustomerConfig({ [CustomerConfig.HIDE_EGS_LOYALTY_ON_BOARDING_PAGE]: false })
  await openApp(page, '/profile')
  await expect.poll(() => backend.inputsOf('getOnboarding')).not.toEqual([])
  await page.getByRole('listitem').filter({ hasText: 'Casino level' }).getByText('Ember').tap()
  await expect(page).toHaveURL(/#\/onboarding\/egs-loyalty-program$/)
  await page.getByRole('button', { name: 'Skip' }).tap()
  await expect(page.getByRole('heading', { name: 'My level' })).toBeVisible()

  // Without `times` the fault stays until `clearFaults`, which therefore has to come before the
  // tap on "Try again".
  backend.addFault({ operation: 'getCasinoLoyaltyStatus', error: { errorCode: 'TECH' } })
  // Going to an address that differs in its hash alone loads no new document; the reload makes the
  // app start at level 2.
  await page.goto(`/#${PATH}/2`)
  await page.reload()
  await expect(page.getByText('This could not be loaded')).toBeVisible()
  backend.clearFaults()
  await page.getByRole('button', { name: 'Try again' }).tap()

  const details = page.getByRole('dialog', { name: 'Ember' })
  await expect(details.getByRole('listitem').filter({ hasText: '10 free spins' })).toContainText('Received')
  await details.getByRole('button', { name: 'Close' }).tap()
  await expect(page).toHaveURL(new RegExp(`${PATH}$`))
})
