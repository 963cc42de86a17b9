/*
 * Drives the chat dialog for the tests; its locators are resolved at each use, so one object may
 * be made before the chat opens and kept across reloads.
 */
import type { Page } from '@playwright/test'
import { expect } from '../support/test'

export function chatWindow(page: Page) {
  const root = page.getByRole('dialog', { name: 'Live chat' })
  const input = root.getByRole('textbox', { name: 'Write a message' })
  const button = (name: string) => root.getByRole('button', { name, exact: true })

  async function send(text: string) {
    await input.fill(text)
    await button('Send').tap()
  }

  /** Opens the chat over the page on show, as a link does. */
  async function open() {
    await page.evaluate(() => (location.hash = '/support/chat'))
    await expect(root).toBeVisible()
  }

  async function start(question: string) {
    await send(question)
    // This button marks a conversation that has begun, so callers may script the operator
    // afterwards.
    await expect(button('Talk to an operator')).toBeVisible()
  }

  async function attachPicture() {
    // The wait begins before the tap, or the event could pass unnoticed.
    const chooser = page.waitForEvent('filechooser')
    await button('Attach a picture').tap()
    await (await chooser).setFiles('backend/pictures/files/night-1x.jpg')
    await expect(button('Remove night-1x.jpg')).toBeVisible()
  }

  return { root, input, log: root.getByRole('log'), button, send, open, start, attachPicture }
}
