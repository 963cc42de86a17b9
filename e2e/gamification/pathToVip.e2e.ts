/*
 * Checks the loyalty page with its levels, questions and promotions, for a guest and for a
 * customer, and the pop-up for a new level. Points and site settings are set at the backend,
 * mostly before the app starts; a later change reaches the page by a reload or, after a bet, by a
 * notification. The recorded calls then tell what was asked for and how often a notification was
 * marked.
 */
import type { Page } from '@playwright/test'
import { SELECTIONS } from '@backend/line/fixtures'
import { expectAccessible } from '../support/expectAccessible'
import { expectStarted, openApp } from '../support/openApp'
import { openSideMenu } from '../support/sideMenu'
import { expect, test } from '../support/test'

/**
 * Exact matters here: 'Ember' is also part of 'Spark and Ember', and both groups are looked up.
 */
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true })
const status = (page: Page) => page.getByRole('region', { name: 'Your level' })
const popup = (page: Page) => page.getByRole('dialog', { name: /^Welcome to/ })

test('with the club on, a guest finds and reads about the programme, and is led to the registration', async ({
  page,
  backend,
}) => {
  backend.patchSiteConfig({ vip: { pathToVipClubIsEnabled: false } })
  await openApp(page, '/loyalty')
  await expect(page).toHaveURL(/#\/$/)
  const menu = await openSideMenu(page)
  // 'Today' proves that the menu has been filled, without which the missing entry would prove
  // nothing.
  await expect(menu).toContainText('Today')
  await expect(menu).not.toContainText('Path to VIP')

  backend.patchSiteConfig({ vip: { pathToVipClubIsEnabled: true } })
  await page.reload()
  await expectStarted(page)
  await (await openSideMenu(page)).getByText('Path to VIP').tap()
  await expect(card(page, 'Spark and Ember')).toContainText(/Level 0\/2.*Sign up.*Spark/s)
  await expect(card(page, 'Aurora').getByRole('button')).toHaveCount(0)
  await expectAccessible(page, { within: ['#app'] })
  expect(backend.inputsOf('getLoyaltyProgramCampaigns')).toEqual([])

  await page.getByRole('button', { name: 'Register and start' }).tap()
  await expect(page).toHaveURL(/#\/registration/)
})

test('a customer sees the status, the level details, a promotion and the questions', async ({
  page,
  backend,
  logIn,
}) => {
  // descriptionVIZPage wins over description where both are given; the second question has
  // description alone and shows that. The onclick must be gone from the element that holds the
  // text.
  const answer = {
    title: 'Is it safe?',
    description: 'Unused',
    descriptionVIZPage: '<b onclick="alert(1)">Quite safe</b>',
  }
  backend.patchSiteConfig({ vip: { pathToVipFaqItems: [answer, { title: 'Is it free?', description: 'It is free' }] } })
  await logIn()
  await openApp(page, '/live')
  await page.goto('/#/loyalty')
  await expect(status(page)).toContainText(/Ember.*250 \/ 500.*Lantern/s)
  await expectAccessible(page, { within: ['#app'] })

  await page.getByRole('button', { name: 'See all levels' }).tap()
  await expect(card(page, 'Spark and Ember')).toBeInViewport()
  await expect(card(page, 'Spark and Ember')).toContainText(/Your level 2\/2.*500 points in total\s*to unlock Lantern/s)
  await card(page, 'Spark and Ember').getByRole('button', { name: 'Level details' }).tap()
  const details = page.getByRole('dialog', { name: 'Spark and Ember levels' })
  await expect(card(page, 'Ember')).toContainText('Your level')
  await expect(details).not.toContainText('Personal manager')
  await page.goBack()
  await expect(details).toHaveCount(0)

  await page.getByRole('button', { name: 'Is it safe?' }).tap()
  await expect(page.getByText('Quite safe')).not.toHaveAttribute('onclick')
  await page.getByRole('button', { name: 'Is it free?' }).tap()
  await expect(page.getByText('It is free')).toBeVisible()
  await expect(page.getByText('Quite safe')).toHaveCount(0)

  await expect(card(page, 'Match day free bet')).toContainText('From Spark')
  await expect(card(page, 'Forge of champions')).toContainText('From Crescent')
  await card(page, 'Match day free bet').getByRole('button', { name: 'See the promotion' }).tap()
  await expect(page.getByRole('heading', { name: 'Match day free bet', level: 1 })).toBeVisible()
})

test('a bet across a threshold shows the pop-up once, and the page names the new next level', async ({
  page,
  backend,
  logIn,
}) => {
  // One point short of the 500 that Lantern needs, so a single bet crosses the threshold: 499 /
  // 500 becomes 500 / 2000, with Crescent next.
  backend.setVipPoints(499)
  await logIn()
  await openApp(page, '/loyalty')
  await expect(status(page)).toContainText('499 / 500')
  // The bet must wait until the app has asked for these notifications, or the one for the new
  // level could be sent with nobody listening.
  await expect.poll(() => JSON.stringify(backend.receivedFrames())).toContain('onFrontNotification')

  backend.placeBet({ selections: [SELECTIONS.prematchHome] })
  await expect(popup(page)).toContainText(/Welcome to Lantern.*Weekly cashback\s*10%.*Level-up bonus\s*\$\s25/s)
  await popup(page).getByRole('button', { name: 'Close' }).tap()
  await expect(status(page)).toContainText(/Lantern.*500 \/ 2000.*Crescent/s)
  await expect(card(page, 'Spark and Ember')).toContainText('Completed')
  await expect.poll(() => backend.inputsOf('doMarkAsClicked')).toHaveLength(1)

  await page.goto('/#/notifications')
  // Starting the app again gives the pop-up a chance to come back, which it must not do once
  // marked; the notification itself still opens the benefits in the page.
  await page.reload()
  await expectStarted(page)
  await page.getByText('You have reached Lantern').tap()
  await expect(page.getByRole('main')).toContainText(/these benefits.*Weekly cashback/s)
  await expect(popup(page)).toHaveCount(0)
})

test('of the levels that were reached meanwhile only the last pops up, and answering it marks them all', async ({
  page,
  backend,
  logIn,
}) => {
  // Two calls pass two thresholds, Lantern at 500 and Crescent at 2000, before the app is opened.
  // Hence one pop-up, for the higher, but two marks once its button is tapped.
  backend.setVipPoints(500)
  backend.setVipPoints(2000)
  await logIn()
  await openApp(page)
  await expect(popup(page)).toContainText('Crescent')
  await popup(page).getByRole('button', { name: 'Go to my bonuses' }).tap()

  await expect(page).toHaveURL(/#\/bonuses$/)
  await expect.poll(() => backend.inputsOf('doMarkAsClicked')).toHaveLength(2)
  await expect(popup(page)).toHaveCount(0)
})
