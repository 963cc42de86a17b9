/*
 * A stored base URL is used only when it is a path, less its trailing slash; the other forms fall
 * back to the default.
 */
import { expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { useCreditCardTokenizationApiClient } from './tokenizationApi'

test.each([
  ['/other-3/', '/other-3'],
  ['@other.test/x', '/api-3'],
  ['https://other.test', '/api-3'],
])("with a developer's base URL %s a card goes to %s", async (stored, used) => {
  await setUpApp()
  localStorage.setItem('API_3_URL', stored)
  expect(useCreditCardTokenizationApiClient().getBaseUrl()).toBe(used)
})
