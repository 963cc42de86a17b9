/*
 * Reads the rules, the company page and the information pages as a visitor does, including their
 * addresses, accordions and links. The text comes from the backend, so the tests replace articles,
 * empty the rule books or make the content fail before a page is opened. Addresses matter as much
 * as text: an opened article is part of the address and has to survive a reload.
 */
import { openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { expectAccessible } from '../support/expectAccessible'

test('the rules complete their address, and an opened article is open again after a reload', async ({ page }) => {
  await openApp(page, '/rules')
  await expect(page).toHaveURL(/#\/rules\/general\/placing\/accepting-bets$/)
  await expect(page.getByText('A bet is accepted when it appears')).toBeVisible()

  await page.getByRole('button', { name: 'Void bets' }).tap()
  // The article is added behind a second "#", after the route, which is itself in the hash. That
  // is what lets the reload below open it again.
  await expect(page).toHaveURL(/#void-bets$/)
  await expect(page.getByText('A bet is accepted when it appears')).toBeHidden()
  await expect(page.getByText('the odds were plainly a mistake')).toBeInViewport()

  await page.reload()
  await expect(page.getByText('the odds were plainly a mistake')).toBeInViewport()
  // The article is already open after the reload, so one tap has to close it.
  await page.getByRole('button', { name: 'Void bets' }).tap()
  await expect(page.getByText('the odds were plainly a mistake')).toBeHidden()

  await page.getByRole('link', { name: 'Rules by sport' }).tap()
  await expect(page).toHaveURL(/#\/rules\/sports\/team\/football$/)
  await expect(page.getByText('Bets cover 90 minutes')).toBeVisible()

  await page.goto('/#/rules/general/nowhere')
  await expect(page).toHaveURL(/#\/404$/)
})

test('the company page loads again after a failure, its accordion toggles, and an in-app link keeps its query', async ({
  page,
  backend,
}) => {
  // The fault remains until it is cleared, so the page stays in its failed state until the test
  // taps the button.
  backend.addFault({ operation: 'getCmsContentTranslations', error: { errorCode: 'TECHNICAL_ERROR' } })
  await openApp(page, '/about')
  const retry = page.getByRole('button', { name: 'Try again' })
  await expect(retry).toBeVisible()
  // The failure is told on the page itself, without an alert on top of it.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  backend.clearFaults()
  await retry.tap()
  await expect(page.getByRole('heading', { name: 'A clear view of the game' })).toBeVisible()

  // The first answer is open from the beginning, and opening another closes it.
  await expect(page.getByText('Anyone aged 18 or over')).toBeVisible()
  await page.getByRole('button', { name: 'How soon are bets settled?' }).tap()
  await expect(page.getByText('Usually within minutes')).toBeVisible()
  await expect(page.getByText('Anyone aged 18 or over')).toBeHidden()
  await expectAccessible(page, { within: ['.cms-html'] })

  // This link leads to a place within the page and must not change the route, although the route
  // is in the hash too.
  await page.getByRole('link', { name: 'common questions' }).tap()
  await expect(page).toHaveURL(/#\/about$/)
  await page.getByRole('link', { name: 'how to place a bet' }).tap()
  await expect(page).toHaveURL(/#\/make-a-bet\?from=about$/)
  await expect(page.getByRole('heading', { name: 'Your first bet in four steps' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'A clear view of the game' })).toBeVisible()
})

test('every information page has a title and a text, whose own handlers can call $cmsUtils', async ({
  page,
  backend,
}) => {
  // Has its effect in the step on `/rules`, where the agreement has to stand in for the missing
  // books.
  backend.setRuleBooks([])
  // The article brings its own click handler and a block that starts out hidden. The step below
  // finds the span by the role of a button, which it does not have in this markup.
  backend.setArticles({
    OFFER: `<span class="button" onclick="$cmsUtils.toggleBlocksVisibility('.more')">Show</span>
      <p class="more" display-if="false">The small print</p>`,
  })
  // Splits at any run of white space, so the line breaks and the indentation of the list leave no
  // trace in the paths.
  const paths = `/terms /uslovija-bonusnoj-programmy /data-processing-agreement /betting-participation-agreement
    /agree-data-protection-policy /agree-personal-data-processing /agree-recieve-ads /cookie-consents /contacts
    /responsible-gambling /casino-rules /poker-rules /poker-tournament-rules /telegram-bot
    /promoterms/BONUS_PROGRAM_CONDITIONS_TOVU`.split(/\s+/)
  const article = page.locator('.cms__content')
  // The text of the page before. Requiring a different one makes sure that the article has changed
  // with the address before it is judged; pages that are not neighbours are not compared.
  let previousText = ''

  for (const path of paths) {
    await openApp(page, path)
    await expect(article, path).not.toHaveText(previousText)
    // The second argument names the path in a failure, which the loop would otherwise hide.
    await expect(page.getByRole('heading', { level: 1 }), path).toHaveText(/^[A-Z][a-z]+/)
    // The text can be selected on one page of the list and on none of the others.
    await expect(article).toHaveCSS('user-select', path === '/responsible-gambling' ? 'text' : 'none')
    previousText = (await article.textContent()) ?? ''
  }
  await test.step('without rule books, the betting agreement', async () => {
    await openApp(page, '/rules')
    await expect(page.getByRole('banner')).toContainText('Betting rules')
    await expect(page.getByRole('heading', { name: 'Our agreement with you' })).toBeVisible()
  })

  await test.step('an article with handlers', async () => {
    await openApp(page, '/infopage/OFFER')
    await expect(page.getByRole('button', { name: 'Show' })).toBeVisible()
    await expect(page.getByText('The small print')).toBeHidden()
    await page.getByRole('button', { name: 'Show' }).tap()
    await expect(page.getByText('The small print')).toBeVisible()
  })
})
