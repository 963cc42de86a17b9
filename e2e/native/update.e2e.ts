/*
 * Checks the app's own offer to update itself, both when it can be put off and when it is
 * mandatory. `publish` announces a newer version through the site config, and a fake updater
 * plugin starts a download that can only fail. Publishing has to come before the app is opened, as
 * the offer is made at the start.
 */
import type { Page } from '@playwright/test'
import { HOUR_MS } from '@/kernel/time/durations'
import type { Backend } from '@backend/startBackend'
import { closeDialog } from '../support/closeDialog'
import { expectStarted, openApp } from '../support/openApp'
import { expect, test } from '../support/test'
import { button } from './phone'

const offer = (page: Page) => page.getByRole('dialog').filter({ hasText: 'App update available' })

/**
 * The interval is counted in minutes: 24 * 60 makes 1440, which is one day. With 0 there is no
 * pause between two offers.
 */
function publish(backend: Backend, isApkUpdateMandatory: boolean, apkUpdateCheckInterval = 24 * 60) {
  const file = { apkStorageUrl: 'https://files.example', apkName: 'mirk.apk', appVersion: '99.0.0' }
  backend.patchSiteConfig({
    mobileAppCordova: {
      apkCommonUpdateData: { ...file, isUpdateAvailable: true, isApkUpdateMandatory },
      apkUpdateCheckInterval,
    },
  })
}

test.beforeEach(({ supplyPlugins }) =>
  supplyPlugins(() => ({
    apkUpdater: {
      canRequestPackageInstalls: () => true,
      openInstallSetting: async () => {},
      // The download reports 40 percent and then stays pending until the page receives
      // 'disk-full'. This gives the test a steady progress bar to read and a failure at a moment
      // of its choice.
      download: (_url, onProgress) =>
        new Promise((_resolve, reject) => {
          onProgress?.(40)
          addEventListener('disk-full', () => reject(new Error('write failed: ENOSPC')))
        }),
      install: async () => {},
    },
  })),
)

test('Later holds for the interval', async ({ page, backend }) => {
  publish(backend, false)
  await openApp(page, '/live')
  await button(page, 'Later').tap()
  await expect(offer(page)).toHaveCount(0)

  // The wait is set up before the reload, or the response could slip by. Until the dialog's code
  // has loaded, its absence would prove nothing.
  const dialogCode = page.waitForResponse(/NativeApkUpdateDialog.*\.js/)
  await page.reload()
  await Promise.all([expectStarted(page), dialogCode])
  await page.getByRole('link', { name: 'Home' }).last().tap()
  await expect(offer(page)).toHaveCount(0)

  // The clock is moved 25 hours on, an hour past the interval of 24, and the app is told that it
  // has come back to the foreground.
  await page.clock.setFixedTime(Date.now() + 25 * HOUR_MS)
  await page.evaluate(() => document.dispatchEvent(new Event('resume')))
  await expect(offer(page)).toBeVisible()
})

test('a mandatory update has no way out, until it fails: then the customer is in until the next start', async ({
  page,
  backend,
}) => {
  publish(backend, true, 0)
  await openApp(page, '/live')
  // A list of one text demands exactly one button, so there is no "Later". Escape must not close
  // the dialog either, or the next tap would find nothing.
  await expect(offer(page).getByRole('button')).toHaveText(['Update'])
  await page.keyboard.press('Escape')
  await button(page, 'Update').tap()
  await expect(page.getByRole('dialog').getByRole('progressbar')).toHaveAttribute('aria-valuenow', '40')

  await page.evaluate(() => dispatchEvent(new Event('disk-full')))
  await closeDialog(page, 'No space left on device.')
  // With an interval of 0 a return to the app could bring the offer back at once. After a failed
  // update it must not, until the reload starts the app anew.
  await page.evaluate(() => document.dispatchEvent(new Event('resume')))
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await page.reload()
  await expect(offer(page)).toBeVisible()
})
