import type { Locator, Page } from '@playwright/test'

export const FORMS_PAGE = '/__pages/forms/'

/** Pastes into the focused field through the real clipboard. */
export async function paste(page: Page, text: string): Promise<void> {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), text)
  await page.keyboard.press('ControlOrMeta+V')
}

/** The field's text with "|" at the caret. */
export function readWithCaret(field: Locator): Promise<string> {
  return field.evaluate(({ value, selectionStart }: HTMLInputElement) => {
    const caret = selectionStart ?? 0
    return `${value.slice(0, caret)}|${value.slice(caret)}`
  })
}
