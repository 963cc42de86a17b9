/*
 * Finds a promotion page's buttons, main heading and dialogs; button strings must match whole,
 * dialog texts only in part.
 */
import type { Locator, Page } from '@playwright/test'

export const button = (scope: Page | Locator, name: string | RegExp) => scope.getByRole('button', { name, exact: true })

export const title = (page: Page, { name }: { name: string }) => page.getByRole('heading', { name, level: 1 })

export const dialog = (page: Page, text: string | RegExp) => page.getByRole('dialog').filter({ hasText: text })
