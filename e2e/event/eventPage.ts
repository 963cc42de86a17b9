/*
 * Shares the event request's path, a quick poll setting, and locators that look elements up on
 * use, so one set serves a test through its navigations.
 */
import type { Page } from '@playwright/test'

export const EVENT_REQUEST = '/api-2/betline/event/all'
/** For `patchSiteConfig`: the event is polled every second. */
export const FAST_POLLS = { sportEvents: { sportLineUpdateInterval: 1 } }

export function eventPage(page: Page) {
  return {
    topBar: page.getByRole('banner'),
    headline: page.locator('#eventHeaderChangeBlock'),
    similar: page.getByRole('region', { name: 'Similar events' }),
    market: (name: string) => page.getByRole('group', { name, exact: true }),
    // Sent as text and run in the browser, where scrollTo belongs to the window.
    scrollTo: (top: number) => page.evaluate(`scrollTo(0, ${top})`),
  }
}
