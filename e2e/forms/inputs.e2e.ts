/*
 * Types, pastes and taps into single controls on the forms page and compares what they show with
 * the values they report. The caret is checked along with the text, since a mask that rewrites its
 * field can easily misplace it. Besides code, phone, amount, password, date and message fields,
 * the tests cover a checkbox and radio buttons, and finally the accessibility of the controls in
 * both themes.
 */
import { expect, test } from '../support/test'
import { FORMS_PAGE, paste, readWithCaret } from './formsPage'
import { expectAccessible } from '../support/expectAccessible'

test('a pasted code fills the cells once; a masked phone is typed, edited in the middle and pasted into', async ({
  page,
}) => {
  await page.goto(`${FORMS_PAGE}#/digit-fields`)
  const cell = (number: number) => page.getByRole('textbox', { name: `Digit ${number} of 6` })
  const output = page.getByLabel('Digit values')
  await cell(4).tap()
  // A tap on a later cell of an empty code leads to the first, so no gap can arise at the start.
  await expect(cell(1)).toBeFocused()
  await paste(page, '123456')
  // Six cells were filled by one paste, yet the code is reported as full once and not six times.
  await expect(output).toHaveText('{"code":"123456","filledCount":1}')

  for (let presses = 0; presses < 3; presses++) await page.keyboard.press('Backspace')
  await expect(cell(4)).toBeFocused()
  // Three digits are gone, but spaces hold their places, so the code keeps its length of six.
  await expect(output).toContainText('"code":"123   "')
  // The letter is ignored, and 7, 8 and 9 fill the three free cells. That makes the code full for
  // the second time.
  await page.keyboard.type('7x89')
  await expect(output).toHaveText('{"code":"123789","filledCount":2}')

  const phone = page.getByRole('textbox', { name: 'Phone number' })
  await page.getByText('Phone number').tap()
  await page.keyboard.type('900x123')
  expect(await readWithCaret(phone)).toBe('(900) 123|')

  // From the end, two steps left put the caret between 1 and 2. The 5 goes in there, and the mask
  // sets its dash anew after the third digit: 152-3.
  for (const key of ['ArrowLeft', 'ArrowLeft', '5']) await page.keyboard.press(key)
  expect(await readWithCaret(phone)).toBe('(900) 15|2-3')
  await page.keyboard.press('Backspace')
  expect(await readWithCaret(phone)).toBe('(900) 1|23')
  // The digits 7788 go in after the 1, which makes 9001778823. The caret stays behind the last
  // pasted digit, not at the end of the field.
  await paste(page, '77-88')
  expect(await readWithCaret(phone)).toBe('(900) 177-88|-23')
  await expect(page.getByLabel('Digit values')).toContainText('"phone/suffix":"9001778823"')

  await page.getByRole('button', { name: 'Clear' }).tap()
  await expect(phone).toHaveValue('')
  await expect(phone).toBeFocused()
})

test('a pasted amount keeps its magnitude, the security code explains itself, and a flag is a file', async ({
  page,
}) => {
  // The wait begins before the page is opened, since the flag is fetched while it loads.
  const flag = page.waitForResponse(/\/flags\/kz\.svg$/)
  await page.goto(`${FORMS_PAGE}#/digit-fields`)
  expect((await flag).headers()['content-type']).toContain('image/svg+xml')

  const deposit = page.getByRole('textbox', { name: 'Deposit' })
  await deposit.tap()
  // The comma parts thousands and the fraction is dropped. Were only the signs removed, 123456
  // would remain, a hundred times the amount. The typed ".50" likewise leaves no more than its
  // point.
  await paste(page, '$1,234.56')
  await page.keyboard.type('.50')
  await expect(deposit).toHaveValue('1234.')
  await deposit.blur()
  // `\s` also takes a no-break space, should the currency sign be followed by one.
  await expect(deposit).toHaveValue(/^\$\s1,234$/)
  // The tap falls near the left edge, yet the caret must come to the end, and the sign and the
  // comma are gone for editing.
  await deposit.tap({ position: { x: 20, y: 10 } })
  await expect.poll(() => readWithCaret(deposit)).toBe('1234|')

  await page.getByRole('button', { name: 'What is CVV/CVC?' }).tap()
  await expect(page.getByText('on the back of your card')).toBeVisible()
})

test('password rules tick off while typing, a birthday becomes a date, and a message grows', async ({ page }) => {
  await page.goto(`${FORMS_PAGE}#/text-fields`)
  const password = page.getByRole('textbox', { name: 'New password', exact: true })
  await expect(password).toHaveAccessibleDescription('Keep it to yourself')
  // Seven letters break both rules; the digit typed next is the eighth character and settles both
  // at once.
  await password.pressSequentially('lantern')
  await expect(password).toHaveAccessibleDescription('At least 8 characters At least one digit')
  await page.keyboard.type('7')
  await expect(password).toHaveAccessibleDescription('Strong password')
  await page.getByRole('button', { name: 'Show password' }).last().tap()
  await expect(password).toHaveAttribute('type', 'text')
  // Typed without tapping the field again, so the button must have left the focus, and the caret
  // at the end, in place.
  await page.keyboard.type('!')
  await expect(password).toHaveValue('lantern7!')

  const birthday = page.getByRole('textbox', { name: 'Date of birth' })
  await birthday.pressSequentially('05031990')
  await expect(birthday).toHaveValue('05.03.1990')
  await expect(page.getByLabel('Text values')).toContainText('"birthday":"1990-03-05"')

  const message = page.getByRole('textbox', { name: 'Message' })
  // The height follows the lines within bounds: three lines give 3 rows, six stop at 4, and an
  // empty field keeps 2.
  for (const [text, rows] of [
    ['a\nb\nc', '3'],
    ['a\nb\nc\nd\ne\nf', '4'],
    ['', '2'],
  ] as const) {
    await message.fill(text)
    await expect(message).toHaveAttribute('rows', rows)
  }
})

test('a checkbox and radio buttons are chosen by their text', async ({ page }) => {
  await page.goto(`${FORMS_PAGE}#/text-fields`)
  const box = page.getByRole('checkbox', { name: 'I am over 18' })
  await expect(box).toHaveAccessibleDescription('Accept the rules to go on')
  await page.getByText('I am over 18').tap()
  await expect(box).toBeChecked()
  await expect(page.getByText('Accept the rules to go on')).toBeHidden()

  await page.goto(`${FORMS_PAGE}#/radio-buttons`)
  await page.getByText('American').tap()
  await expect(page.getByRole('radio', { name: 'American' })).toBeChecked()
  // In a group of radio buttons an arrow key moves the focus and the choice together.
  await page.keyboard.press('ArrowUp')
  await expect(page.getByRole('radio', { name: 'Decimal' })).toBeChecked()
})

test('every control is accessible in either theme', async ({ page }) => {
  for (const theme of ['dark', 'light']) {
    await test.step(theme, async () => {
      // The theme must be in the storage before the page's own scripts run, so it is set by an
      // init script ahead of opening the page. It is stored in capitals, while the class on the
      // root element is in small letters.
      await page.addInitScript((name) => localStorage.setItem('theme', name), theme.toUpperCase())
      await page.goto(FORMS_PAGE)
      await expect(page.getByRole('button', { name: 'I have a bonus code' }).first()).toBeVisible()
      await expect(page.locator('html')).toHaveClass(new RegExp(`app__theme--${theme}`))

      await expectAccessible(page, { isSeriousOnly: true })
    })
  }
})
