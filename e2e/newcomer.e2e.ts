import { PLAY_MONEY } from '@backend/auth/registration/registration'
import { EVENTS } from '@backend/line/fixtures'
import { HARBOUR, KESTREL, money, slipSheet } from './slip/slipSheet'
import { openApp } from './support/openApp'
import { openSideMenu } from './support/sideMenu'
import { expect, test } from './support/test'

const NUMBER = '4165550199'

test.use({ isFirstLaunch: true })

test('a newcomer registers, bets, cashes out, changes the settings and logs out', async ({ page, backend }) => {
  test.slow()
  const complaints: string[] = []
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) complaints.push(`${message.text()} (${message.location().url})`)
  })

  const slip = slipSheet(page)
  const header = page.getByRole('banner')
  const main = page.getByRole('main')
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
  const tab = (name: string) =>
    page.getByRole('navigation').getByRole('list').getByRole('link', { name, exact: true }).last()

  async function placeBet(stake: string) {
    await slip.stake.tap()
    for (const key of stake) await slip.button(key).tap()
    await expect(slip.stake).toHaveValue(stake)
    await slip.placeButton.tap()
    await expect(slip.sheet).toContainText('Bet accepted')
  }

  await test.step('registers, and is given play money', async () => {
    await openApp(page)
    await button('Register').tap()
    await page.locator('input[name="PHONE_INPUT"]').fill(NUMBER)
    await expect(page.locator('select[name="CURRENCY_SELECT"]')).toHaveValue('CAD')
    await button('Create account').tap()
    const code = page.locator('input[name="code-0"]')
    await expect(code).toBeVisible()
    await code.pressSequentially(backend.lastSent(`+1${NUMBER}`)?.secret ?? '')
    await button('Confirm').tap()
    await button('Deposit').tap()
    await expect(page).toHaveURL(/#\/deposits$/)
    await header.getByRole('button').tap()
    await expect(header).toContainText(money(String(PLAY_MONEY)))
  })

  await test.step('searches for a team and opens its event', async () => {
    const menu = await openSideMenu(page)
    await menu.getByRole('button', { name: 'Search events' }).tap()
    await page.getByRole('textbox', { name: 'Search events' }).fill('Harbour')
    await main.getByRole('listitem').filter({ hasText: EVENTS.live.name }).first().tap()
    await expect(page).toHaveURL(new RegExp(`${EVENTS.live.path}$`))
  })

  await test.step('places a single', async () => {
    await main
      .getByRole('button', { name: /, 1\.42$/ })
      .first()
      .tap()
    await expect(slip.rows).toHaveText([new RegExp(HARBOUR)])
    await placeBet('20')
    await slip.button('Done').tap()
    await expect(slip.sheet).toHaveCount(0)
  })

  await test.step('places an accumulator', async () => {
    await tab('Live').tap()
    await expect(page).toHaveURL(/#\/live$/)
    await slip.runner(KESTREL).tap()
    await expect(slip.rows).toHaveCount(1)
    await slip.button('Close the bet slip').tap()
    await expect(slip.sheet).toHaveCount(0)
    await slip.runner(HARBOUR).tap()
    await slip.tab.tap()
    await expect(slip.button('Accumulator')).toHaveAttribute('aria-pressed', 'true')
    await placeBet('5')
    await expect(header).toContainText(money(String(PLAY_MONEY - 25)))
  })

  await test.step('cashes the single out', async () => {
    await slip.button('My bets').tap()
    await expect(slip.button(/^Cash out \$/)).toHaveCount(2)
    await slip.button(/^Cash out \$\s19/).tap()
    await slip.button('Cash out').tap()
    await expect(slip.sheet).toContainText('Bet cashed out')
    await slip.button('Close').tap()
    await expect(header).toContainText(money(String(PLAY_MONEY - 6)))
  })

  await test.step('reads the history', async () => {
    await slip.sheet.getByRole('link', { name: 'Go to history' }).tap()
    await expect(main.getByRole('listitem').filter({ hasText: 'Accumulator' })).toContainText(money('5'))
    await main.getByRole('tab', { name: 'All', exact: true }).tap()
    await main.getByRole('listitem').filter({ hasText: 'Cashed out' }).getByText(HARBOUR).first().tap()
    await expect(page).toHaveURL(/\/transaction\/bet\//)
    await expect(main).toContainText(money('19'))
    await header.getByRole('button', { name: 'Back' }).tap()
    await header.getByRole('button', { name: 'Close' }).tap()
  })

  await test.step('changes the odds format and the theme', async () => {
    await tab('Profile').tap()
    await main.getByRole('button', { name: 'Settings' }).tap()
    await main.getByRole('button', { name: 'Odds format' }).tap()
    await page.getByRole('radio', { name: 'American' }).tap()
    await main.getByRole('button', { name: /^Theme/ }).tap()
    await page.getByRole('radio', { name: 'Light' }).tap()
    await expect(page.locator('html')).toContainClass('app__theme--light')
    await header.getByRole('button', { name: 'Back' }).tap()
    await tab('Live').tap()
    await expect(button(`${HARBOUR}, -238`)).toBeVisible()
  })

  await test.step('logs out', async () => {
    await tab('Profile').tap()
    await main.getByRole('button', { name: 'Log out' }).tap()
    await expect(header.getByRole('button', { name: 'Log in' })).toBeVisible()
    await expect(header).not.toContainText('$')
  })

  expect(complaints).toEqual([])
})
