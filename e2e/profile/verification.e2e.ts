/*
 * Tests of how a customer proves who they are: by uploaded documents, by a video call or through
 * an outside service. The backend is first told which way applies, and this must happen before the
 * login and the opening of the app. The page is then taken through the steps, with refusals and
 * failures on the way, and the recorded uploads and inputs are compared with what was entered.
 */
import type { Page } from '@playwright/test'
import { CustomerVerificationType } from '@/api/enums/verification'
import { closeDialog } from '../support/closeDialog'
import { expectAccessible } from '../support/expectAccessible'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { attach, attachLarge, button, dialog, goTo, VERIFICATION } from './profilePages'

const UPLOAD = '/api-2/account/upload/doc'

/**
 * The wording on the profile depends on how far the verification has come. One pattern covers the
 * variants, so a count of 0 means that none of them is left.
 */
const hint = (page: Page) => page.getByRole('button', { name: /Send us your documents|checking your|video call/ })
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name })
const slots = (page: Page) => page.getByRole('group', { name: 'Choose a time' }).getByRole('button')

test('a wrong file is refused before it is sent; three good ones, of which one is sent twice, make the customer verified', async ({
  page,
  backend,
  logIn,
}) => {
  backend.requestVerification()
  // The long delay keeps the review open, so that "We are checking your documents" can be seen
  // until `finishReview()` ends it.
  backend.setReviewRules({ failingFiles: ['back.pdf'], delay: 600_000 })
  await logIn()
  await openApp(page, '/profile')
  await hint(page).click()
  await button(page, 'Send documents').click()
  await expect(page.getByRole('main')).toContainText(/required|fill/i)
  // 10.1 MB comes to 10,590,618 bytes, just over the 10,485,760 of 10 MB. The path lies in this
  // test's own output folder, so parallel tests do not share the file.
  await attachLarge(page, test.info().outputPath('scan.pdf'), 10.1)
  await expect(page.getByText('This file is larger than 10 MB: scan.pdf')).toBeVisible()
  await button(page, 'Send documents').click()
  // `attach` declares each file as a PDF, so this one is refused for the ending of its name and
  // not for its declared type.
  await attach(page, 'notes.txt')
  await expect(page.getByText('This file type is not accepted: notes.txt')).toBeVisible()
  await button(page, 'Send documents').click()
  await page.getByRole('link', { name: 'Document requirements' }).click()
  await expect(heading(page, 'Which documents we accept')).toBeVisible()
  await page.goBack()
  // The chosen files and their messages must outlast a visit to the requirements page.
  await expect(page.getByText('This file type is not accepted: notes.txt')).toBeVisible()
  expect(backend.requests(UPLOAD)).toEqual([])

  // Refused files stay in the list until they are deleted, and each deletion is confirmed in a
  // dialog. The second click therefore looks inside the dialog, where the button has the same
  // name.
  for (const name of ['scan.pdf', 'notes.txt']) {
    await page.getByRole('group', { name }).getByRole('button', { name: 'Delete' }).click()
    await dialog(page).getByRole('button', { name: 'Delete' }).click()
  }
  await attach(page, 'front.pdf', 'back.pdf', 'bill.pdf')
  await page.getByLabel('Comment (optional)').fill('Both sides')
  await expectAccessible(page, { within: ['body'] })
  await button(page, 'Send documents').click()

  const results = page.getByRole('main').getByRole('listitem')
  await expect(results).toHaveText([/front.pdf\s*Sent/, /back.pdf\s*The file could not be stored/, /bill.pdf\s*Sent/])
  await button(page, 'Send again').click()
  await expect(results).toHaveText([/Sent/, /Sent/, /Sent/])
  // `back.pdf` comes last because it was stored only at the second attempt. Three entries, and not
  // five, show that "Send again" left the two stored files alone; the comment went along again.
  expect(backend.documentsOf()).toEqual(
    ['front.pdf', 'bill.pdf', 'back.pdf'].map((name) => ({ name, reason: '1', comment: 'Both sides' })),
  )

  await button(page, 'Done').click()
  await expect(heading(page, 'We are checking your documents')).toBeVisible()
  backend.finishReview()
  await expect(heading(page, 'You are verified')).toBeVisible()
  await page.goBack()
  // Waits until the profile is drawn, since a missing hint on a half-loaded page would prove
  // nothing.
  await expect(button(page, 'Settings')).toBeVisible()
  await expect(hint(page)).toHaveCount(0)
})

test('a video call is booked, moved, joined when it is soon, and declined', async ({ page, backend, logIn }) => {
  backend.inviteToVideoCall()
  await logIn()
  await openApp(page, '/profile')
  await hint(page).click()
  await button(page, 'Choose a time').click()
  // A slot under the third tab is too far off for "Join the call" to appear. The change below
  // takes the first slot without choosing a tab, and that one is near enough to join.
  await page.getByRole('tab').nth(2).click()
  await slots(page).first().click()
  await expectAccessible(page, { within: ['body'] })
  await button(page, 'Confirm').click()
  await expect(heading(page, /^Your call is on/)).toBeVisible()
  await expect(button(page, 'Join the call')).toHaveCount(0)

  await button(page, 'Change the time').click()
  await slots(page).first().click()
  await button(page, 'Confirm').click()
  await button(page, 'Join the call').click()
  await expect(page.locator('iframe')).toHaveAttribute('allow', /camera; microphone/)
  await expect(page.frameLocator('iframe').getByText('Waiting room')).toBeVisible()
  // The inputs come in the order of the calls: first the booking, then the move, which has to name
  // the slot it gives up. `Object()` returns `any`, so the field can be read without a cast.
  const [booking, move] = backend.inputsOf('doScheduleMeeting')
  expect(move).toMatchObject({ rescheduledMeetingSlotId: Object(booking).meetingSlotId })

  await page.goBack()
  await button(page, 'Decline the call').click()
  await dialog(page).getByRole('button', { name: 'Decline the call' }).click()
  await expect(heading(page, 'The call will not take place')).toBeVisible()
  await expect(button(page, 'Contact support')).toBeVisible()
  // After the refusal the address of the call leads back to the verification page, even when it is
  // entered directly.
  await goTo(page, `${VERIFICATION}/call`)
  await expect(page).toHaveURL(/verify$/)
})

test('a slot that was taken meanwhile says so, and leaves the list', async ({ page, backend, logIn }) => {
  backend.inviteToVideoCall()
  await logIn()
  await openApp(page, `${VERIFICATION}/select-time`)
  await slots(page).first().click()
  // Read before the slot is taken, to compare with whatever stands first afterwards. The chosen
  // slot takes the selection with it, hence the disabled "Confirm" at the end.
  const taken = await slots(page).first().innerText()
  backend.occupyMeetingSlot(0)
  await button(page, 'Confirm').click()
  await closeDialog(page, 'This time has just been taken')
  await expect(slots(page).first()).not.toHaveText(taken)
  await expect(button(page, 'Confirm')).toBeDisabled()
})

test('the outside service gets the token; when it cannot open, documents are asked for', async ({
  page,
  backend,
  logIn,
  supplyPlugins,
}) => {
  // The plugin is supplied before the app opens. Its memory is `sessionStorage`: the first launch
  // leaves the token there for the test to read, and finding it makes the next launch throw.
  await supplyPlugins(() => ({
    identityVerification: {
      async launch(token) {
        if (sessionStorage.getItem('launched')) throw new Error('No camera')
        sessionStorage.setItem('launched', token)
      },
    },
  }))
  backend.patchCustomerData({ verificationType: CustomerVerificationType.CUSTOMER_VERIFICATION_SERVICE })
  await logIn()
  await openApp(page, VERIFICATION)
  await button(page, 'Start verification').click()
  // The entry is null until the launch has run, so it is polled.
  await expect.poll(() => page.evaluate(() => sessionStorage.getItem('launched'))).toMatch(/^[\w-]{36}$/)
  expect(backend.inputsOf('makeCustomerVerification')).toEqual([{ reasonId: '1' }])

  await goTo(page, '/profile')
  await expect(hint(page)).toBeVisible()
  // The second start goes through another operation, `makeVipFastTrackVerification`, and meets the
  // failing launch. The page must then offer documents instead.
  await goTo(page, `${VERIFICATION}/vip`)
  await button(page, 'Start verification').click()
  await expect(button(page, 'Send documents')).toBeVisible()
  expect(backend.inputsOf('makeVipFastTrackVerification')).toHaveLength(1)
})
