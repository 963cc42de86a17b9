/*
 * Puts whole forms through their paces: what they mark as missing or wrong, where they send the
 * focus, and what they hand over. Most tests open a form on the forms page, fill it by role and
 * name, and read the submitted data as JSON from a labelled output. The last one looks at the
 * registration of the app itself.
 */
import type { Page } from '@playwright/test'
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { FORMS_PAGE, paste } from './formsPage'

const REQUIRED = 'This field is required'

const getField = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })

async function readOutput(page: Page, label: string): Promise<unknown> {
  return JSON.parse(await page.getByLabel(label).innerText())
}

async function fillSignUp(page: Page, email: string) {
  await getField(page, 'Your e-mail').fill(email)
  await getField(page, 'Your password').fill('lantern77')
  await getField(page, 'Birthday').clear()
  // A birthday typed earlier must go first. The digits are day, month and year, so this one is
  // handed over as 1990-03-05.
  await getField(page, 'Birthday').pressSequentially('05031990')
  await page.getByRole('checkbox', { name: /accept the terms/ }).check()
}

test('an empty form shows what is missing and goes to the first gap; filled, Enter sends it once', async ({ page }) => {
  // The window is so low that the button and the first field hardly fit in together; the e-mail
  // being fully in view later shows that the form scrolled to it.
  await page.setViewportSize({ width: 390, height: 300 })
  await page.goto(`${FORMS_PAGE}#/sign-up-form`)
  await test.step('the terms unfold to their full text without being ticked', async () => {
    await page.getByRole('button', { name: 'Show more' }).tap()
    await expect(
      page.getByRole('checkbox', { name: /the data processing agreement and the betting rules/ }),
    ).not.toBeChecked()
    await page.getByRole('button', { name: 'Show less' }).tap()
    await expect(page.getByText('betting rules')).toBeHidden()
  })

  const email = getField(page, 'Your e-mail')
  await page.getByRole('button', { name: 'Sign up' }).tap()
  // One each for the e-mail, the password, the birthday and the terms.
  await expect(page.getByText(REQUIRED)).toHaveCount(4)
  await expect(email).toBeFocused()
  await expect(email).toBeInViewport({ ratio: 1 })
  await expect(email).toHaveAccessibleDescription(REQUIRED)

  await fillSignUp(page, 'ada@example.com')
  await email.press('Enter')
  const formData = { email: 'ada@example.com', password: 'lantern77', birthday: '1990-03-05', terms: true }
  // The list must be equal as a whole, so an extra entry, such as one for the empty attempt, would
  // not match.
  await expect
    .poll(() => readOutput(page, 'Accepted sign-ups'))
    .toEqual([{ formData, errors: null, customErrors: null, field: '' }])
})

test("a form tells which rules a password or a birthday breaks, and a server's error returns with its value", async ({
  page,
}) => {
  await page.goto(`${FORMS_PAGE}#/sign-up-form`)
  const password = getField(page, 'Your password')
  await password.pressSequentially('lanterns')
  await expect(password).toHaveAccessibleDescription('At least 8 characters A letter and a digit')
  await page.keyboard.type('7')
  await expect(password).toHaveAccessibleDescription('Strong password')

  const birthday = getField(page, 'Birthday')
  // Someone born on 1 January 17 years ago turns 17 this year, so the date is too young on
  // whatever day the test runs. 31 February does not exist, while 28 February 1990 passes and
  // leaves no message.
  for (const [digits, message] of [
    [`0101${new Date().getFullYear() - 17}`, 'You must be at least 18 years old'],
    ['31021990', 'Enter a valid date of birth'],
    ['28021990', ''],
  ] as const) {
    await birthday.clear()
    await birthday.pressSequentially(digits)
    await birthday.blur()
    await expect(birthday).toHaveAccessibleDescription(message)
  }

  const email = getField(page, 'Your e-mail')
  await fillSignUp(page, 'taken@example.com')
  await page.getByRole('button', { name: 'Sign up' }).tap()
  await expect(email).toHaveAccessibleDescription('This address is taken')
  await expect(email).toBeFocused()

  // The server's error belongs to the value it refused. One more letter makes another address and
  // lifts the error; taking the letter away brings back both, without sending again.
  await email.press('End')
  await email.press('x')
  await expect(email).toHaveAccessibleDescription('')
  await email.press('Backspace')
  await expect(email).toHaveAccessibleDescription('This address is taken')

  // The standing error must not pull the focus out of another field.
  await getField(page, 'Daily limit').tap()
  // The pauses give a late jump of the focus time to happen between two digits. The rest would
  // then land in the other field and the limit would be short of 12345.
  await page.keyboard.type('12345', { delay: 50 })
  await expect(getField(page, 'Daily limit')).toHaveValue('12345')
})

test('a form without a button is sent by Enter and by a whole code, with the phone in its parts', async ({ page }) => {
  await page.goto(`${FORMS_PAGE}#/phone-check-form`)
  const phone = getField(page, 'Mobile')
  await phone.pressSequentially('900')
  await phone.press('Enter')
  await expect(phone).toHaveAccessibleDescription('Enter a valid phone number of the chosen country')

  // The phone still has the focus with the caret after 900, so the pasted digits complete it to
  // 9001234567.
  await paste(page, '123-45-67')
  await getField(page, 'Digit 1 of 6').tap()
  // Nothing is pressed after this: the sixth digit sends the form.
  await paste(page, '123456')
  await expect
    .poll(() => readOutput(page, 'Phone checks'))
    .toMatchObject([
      { errors: { phone: { suffix: 'Enter a valid phone number of the chosen country' } } },
      { formData: { phone: { prefix: '7', suffix: '9001234567', countryCode: 'RU' }, code: '123456' }, errors: null },
    ])
})

test('in the app, a document named in the terms opens from them', async ({ page }) => {
  await openApp(page, '/registration')
  await page.getByRole('link', { name: 'betting rules' }).tap()
  await expect(page).toHaveURL(/#\/betting-participation-agreement/)
})
