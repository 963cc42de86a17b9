/*
 * Gathers the locators that casino tests share, looked up inside the main region, and a scroll to
 * the page's end.
 */
import type { Page } from '@playwright/test'

export function lobbyScreen(page: Page) {
  const main = page.getByRole('main')
  const section = (name: string) => main.getByRole('group', { name, exact: true })
  return {
    section,
    tab: (name: string) =>
      main.getByRole('navigation', { name: 'Categories' }).getByRole('link', { name, exact: true }),
    /** By the picture, which names the game on the slots' tiles. */
    game: (sectionName: string, name: string) => section(sectionName).getByRole('img', { name, exact: true }),
    // The height is read at each call, so repeated calls follow a growing page.
    scrollToEnd: () => page.evaluate(() => scrollTo(0, document.documentElement.scrollHeight)),
  }
}
