/*
 * Opens a hint with a click and checks that a popstate event, which the browser sends on Back,
 * removes it from the document.
 */
import { expect, onTestFinished, test } from 'vitest'
import { PopperHint } from './PopperHint'

test('a hint does not stay over the page that Back leads to', () => {
  const element = document.createElement('span')
  const hint = new PopperHint(element, 'Goal')
  onTestFinished(() => hint.destroy())

  element.click()
  expect(document.querySelector('[role=tooltip]')).not.toBeNull()
  window.dispatchEvent(new Event('popstate'))
  expect(document.querySelector('[role=tooltip]')).toBeNull()
})
