/*
 * Plays both sides of an invitation in one browser: the customer who shares a link and the friend
 * who registers by it. Changing sides means leaving the app and clearing the cookies, while the
 * backend keeps the invitation, so what one side does is there for the other. Deposits and bets
 * are made directly at the backend, and the app is then looked at again. Further tests cover bad
 * links, an invited customer who already has an account, a failed load and a customer without an
 * invitation.
 */
import type { Page } from '@playwright/test'
import { ProgramRequirementType } from '@/api/enums/referral'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SELECTIONS } from '@backend/line/fixtures'
import { expectAccessible } from '../support/expectAccessible'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'

/**
 * Without the country prefix, as typed into the form; the backend knows the same phone by +1 and
 * these digits.
 */
const NUMBER = '4165550177'
const BEN = SECOND_CUSTOMER.login
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const popup = (page: Page) => page.getByRole('region', { name: 'Invitation bonus' })
const goTo = (page: Page, path: string) => page.evaluate((hash) => (location.hash = hash), path)

/**
 * Leaves the dialog open, so its caller has to close or leave it. The text is read after the code
 * has appeared in it, because innerText takes whatever is there at that moment.
 */
async function readSharedLink(page: Page): Promise<string> {
  await button(page, 'Share link').tap()
  const field = button(page, /^Copy the link/)
  await expect(field).toContainText(`/ref/friend-${BEN}`)
  return field.innerText()
}

test.beforeEach(({ context }) => context.grantPermissions(['clipboard-read', 'clipboard-write']))

test('a customer joins and invites a friend, who registers and meets the steps; both get a reward', async ({
  page,
  backend,
  logIn,
  context,
}) => {
  // Triples the time limit, as one test runs through two logins and a registration.
  test.slow()
  await logIn(BEN)
  await openApp(page, '/profile')
  await page.getByRole('main').getByText('Invite a friend').tap()
  await button(page, 'Skip').tap()
  await button(page, 'Join the programme').tap()
  const link = await readSharedLink(page)

  await test.step('the friend registers by the link', async () => {
    // Leaving the app and dropping the cookies ends the inviter's session, so the link is opened
    // by a guest.
    await page.goto('about:blank')
    await context.clearCookies()
    await page.goto(link)
    await expectStarted(page)
    await expect(page.getByRole('row', { name: /From.*50.*50 free spins/ })).toBeVisible()
    await expectAccessible(page, { within: ['#app'] })
    await button(page, 'Continue').tap()
    await page.locator('input[name="PHONE_INPUT"]').fill(NUMBER)
    await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
    await button(page, 'Create account').tap()
    const code = page.locator('input[name="code-0"]')
    await expect(code).toBeVisible()
    // Typed key by key, starting in the first box. If no message was sent, the empty string leaves
    // the boxes blank and the test stops further on.
    await code.pressSequentially(backend.lastSent(`+1${NUMBER}`)?.secret ?? '')
    await button(page, 'Confirm').tap()
    await button(page, 'Deposit').tap()
    await expect(page).toHaveURL(/#\/deposits$/)
  })

  await test.step('follows the pop-up', async () => {
    await goTo(page, '/')
    await button(page, /Step 2\/3/).tap()
    await button(page, /^Deposit at least/).tap()
    await expect(page).toHaveURL(/#\/deposits$/)
    // Fulfils the second step without going through a payment; the return to the home page then
    // shows step 3/3, which the bet for the same phone completes.
    backend.advanceInvitation(`+1${NUMBER}`, { deposit: 50 })
    await goTo(page, '/')
    await expect(popup(page)).toContainText('Step 3/3')
    backend.placeBet({ selections: [SELECTIONS.liveHome] }, `+1${NUMBER}`)
    await expect(popup(page)).toContainText('50 free spins')
    await button(page, 'Collect').tap()
    await expect(page).toHaveURL(/#\/bonuses/)
    await goTo(page, '/live')
    await expect(page.getByRole('main')).toContainText('Harbour City')
    await expect(popup(page)).toHaveCount(0)
  })

  await test.step('the inviter chooses a reward, once, and keeps the link', async () => {
    await page.goto('about:blank')
    await context.clearCookies()
    await logIn(BEN)
    await openApp(page, '/profile')
    await page.getByRole('main').getByText('Invite a friend').tap()
    await button(page, /^My rewards/).tap()
    await button(page, /Choose your reward/).tap()
    // The double click tries to choose twice; a single recorded doRewarding shows that the second
    // press sends nothing.
    await page
      .getByRole('group', { name: /^Free bets/ })
      .getByRole('button', { name: 'Choose' })
      .dblclick()
    await expect(page.getByRole('heading', { name: /You got 2 free bets/ })).toBeVisible()
    expect(backend.inputsOf('doRewarding')).toHaveLength(1)
    expect(backend.bonusesOf(BEN).map(({ campaignName }) => campaignName)).toContain('Reward for a friend')

    const back = page.getByRole('banner').getByRole('button').first()
    await back.tap()
    await expect(page.getByRole('heading', { name: 'Invited friends' })).toBeVisible()
    await page.goBack()
    await expectAccessible(page, { within: ['#app'] })
    expect(await readSharedLink(page)).toBe(link)
    await page.goBack()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(button(page, 'Share link')).toBeVisible()
  })
})

test('a link with a bad code ends at home; where invitations are not offered, it asks to register', async ({
  page,
  backend,
}) => {
  await openApp(page, '/ref/nobody')
  await expect(page).toHaveURL(/#\/$/)
  await goTo(page, '/ref/друг')
  await expect(page).toHaveURL(/#\/$/)
  // The second code, which is no ASCII, is not sent.
  expect(backend.inputsOf('getRewards')).toMatchObject([{ referralCode: 'nobody' }])

  backend.patchSiteConfig({ referral: { profileReferralNotAvailableModalEnabled: true } })
  // A new start lets the app take up the changed setting; with a change of hash alone it would go
  // on running.
  await page.goto('about:blank')
  await openApp(page, `/ref/friend-${BEN}`)
  await expect(page).toHaveURL(/#\/$/)
  await page.getByRole('dialog').getByRole('button', { name: 'Register' }).tap()
  await expect(page).toHaveURL(/#\/registration/)
})

test('an invited friend finds the offer in the profile and among the notifications', async ({
  page,
  backend,
  logIn,
}) => {
  backend.inviteCustomer(BEN)
  // The stake fulfils the third step ahead of the deposit, so the steps need not be completed in
  // the order shown. In this test the same customer is the one invited.
  backend.advanceInvitation(BEN, { stake: 5 })
  await logIn(BEN)
  await openApp(page, '/profile')
  await button(page, /Invitation bonus.*13 d 23 h/).tap()
  await expect(page.getByText('25 - 100 FS')).toBeVisible()
  // The third step is done before the second, which still has its button.
  await expect(button(page, 'Make a deposit')).toBeVisible()
  await expectAccessible(page, { within: ['#app'] })
  await button(page, 'Referral programme rules').tap()
  await expect(page.getByRole('heading', { name: 'Who can take part' })).toBeVisible()

  await goTo(page, '/notifications')
  await page.getByText('A friend has invited you').tap()
  await button(page, 'Continue').tap()
  await expect(page).toHaveURL(/#\/deposits$/)
})

test('the programme recovers by Retry, and shows the steps in place of the link while these are open', async ({
  page,
  backend,
  logIn,
}) => {
  await logIn()
  backend.addFault({ operation: 'getDetails', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, '/referral-program')
  await expect(button(page, 'Try again')).toBeVisible()
  backend.clearFaults()
  await button(page, 'Try again').tap()
  await expect(button(page, 'Share link')).toBeVisible()

  // Leaving and coming back makes the page ask again, now with an open requirement, so the steps
  // take the link's place.
  await goTo(page, '/live')
  await expect(button(page, 'Share link')).toHaveCount(0)
  backend.setReferralEntryRequirements([{ type: ProgramRequirementType.DEPOSIT, requiredValue: 20, satisfied: false }])
  await goTo(page, '/referral-program')
  await expect(button(page, /^Deposit at least/)).toBeVisible()
  await expect(button(page, 'Share link')).toHaveCount(0)
  await button(page, 'How it works').tap()
  await expect(page.getByRole('row', { name: /1 free bet or 25 free spins/ })).toBeVisible()
})

test('a customer whom nobody invited has no pop-up and no bonus page', async ({ page, backend, logIn }) => {
  // False rules out that the pop-up is missing just because it was clicked before; what is left as
  // the reason is the absent invitation.
  backend.patchCustomerConfig({ IS_REFERRAL_PROGRAM_NOTIFICATION_CLICKED: false })
  await logIn()
  await openApp(page)
  await expect(page.getByRole('main')).toContainText('Harbour City')
  await expect(popup(page)).toHaveCount(0)
  await goTo(page, '/referral-bonus')
  await expect(page.getByRole('heading', { name: /not found/i })).toBeVisible()
})
