import { expect, type Page } from '@playwright/test'
import { UpdateSportlineTimeoutName } from '@/sportline/data/polling/UpdateSportlineTimeoutName'
import type { Backend } from '@backend/startBackend'

// A picture far down the page, and the next page of a row of games, keep their placeholders until they are scrolled to.
const LOADERS =
  '#splash, .skeleton, .v-loader, .logo-loader:not(.lazy-image *, .avatar-icon *, .offer-picture *, .video__logo, .lobby-slide:last-child:not(:first-child) *), [aria-busy="true"]'
const LEAKED_VALUE = /\[object Object\]|NaN|undefined|Invalid Date/

/** Something is there to read, nothing is still loading, and no raw value has got into a text. */
export async function expectSettledPage(page: Page): Promise<void> {
  await expect(page.getByRole('main').or(page.getByRole('dialog')).first()).toContainText(/\w/)
  await expectNothingPending(page)
}

/** Nothing is still loading, and no raw value has got into a text. */
export async function expectNothingPending(page: Page): Promise<void> {
  await expect(page.locator(LOADERS).filter({ visible: true })).toHaveCount(0)
  await expect(page.locator('#app')).not.toContainText(LEAKED_VALUE)
}

/** Every list of the line is asked for again this many milliseconds after its answer. */
export function pollEvery(backend: Backend, interval: number): void {
  backend.patchSiteConfig({
    settings: {
      modulesCustomUpdateInterval: Object.values(UpdateSportlineTimeoutName).map((name) => ({ name, interval })),
    },
    sportLine: { dailyComboUpdateInterval: interval },
  })
}
