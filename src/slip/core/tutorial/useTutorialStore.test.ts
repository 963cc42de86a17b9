/*
 * Checks which theme's picture a slide gets, and then follows one customer from logged out to
 * having seen the tutorial. The second test runs against a faked backend, so it can also count
 * what was sent.
 */
import { expect, test } from 'vitest'
import { CustomerConfig } from '@/api/enums/customer'
import { Theme } from '@/kernel/enums/Theme'
import { logIn } from '@testing/customerApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { getTutorialSteps } from './getTutorialSteps'
import { useOpenTutorialBeforeSlip, useTutorialStore } from './useTutorialStore'

const light = { slide1: { src: 'light.png' } }
const dark = { slide1: { src: 'dark.png' } }

test.each([
  { theme: Theme.LIGHT, images: { light, dark }, src: 'light.png' },
  { theme: Theme.LIGHT, images: { dark }, src: 'dark.png' },
  { theme: Theme.DARK, images: { light, dark }, src: 'dark.png' },
  { theme: Theme.DARK, images: { light }, src: 'light.png' },
])('the $theme theme shows $src', ({ theme, images, src }) => {
  // `String` stands in for the translator and returns the key itself. No set has a slide2, hence
  // the undefined.
  expect(getTutorialSteps(String, images, theme).map(({ image }) => image?.src)).toEqual([src, undefined])
})

test('it is due once for a customer, and releases those who wait for it', async () => {
  const { backend } = await setUpApp()
  backend.patchSiteConfig({
    slip: { singleBetSlipEnabled: true },
    slipTutorial: { isSingleBetSlipTutorialEnabled: true },
  })
  // An explicit false is needed, since a missing mark does not make the tutorial due.
  backend.patchCustomerConfig({ [CustomerConfig.IS_SINGLE_BET_SLIP_TUTORIAL_VIEWED]: false })
  await feedBootAnswers()
  const tutorial = useTutorialStore()
  const { openTutorial } = useOpenTutorialBeforeSlip()

  // Nobody is logged in, so this returns at once although it asks to wait.
  await openTutorial(true)
  expect(tutorial.isPhoneModalVisible).toBe(false)

  await logIn()
  // The second opener releases the first; without that, `await first` would hang.
  const [first, second] = [openTutorial(true), openTutorial(true)]
  await first
  expect(tutorial.isPhoneModalVisible).toBe(true)
  await tutorial.markTutorialViewed()
  await tutorial.markTutorialViewed()
  tutorial.resolveBeforeSlipFlow()
  await second

  expect(tutorial.isTutorialVisible).toBe(false)
  expect(backend.inputsOf('setAdditionalPropsUser')).toHaveLength(1)
})
