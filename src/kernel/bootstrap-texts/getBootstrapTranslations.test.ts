/*
 * Checks which language the built-in texts come from by stubbing the stored and the browser
 * language, loading, and then reading one text. Loading must come first, because reading uses only
 * dictionaries already loaded.
 */
import { expect, test, vi } from 'vitest'
import { getBootstrapTranslations, loadBootstrapTranslations } from './getBootstrapTranslations'

// Neither pt-BR nor ja_JP leads to a dictionary loader, so English answers; a stored language
// without one does not give way to the browser's.
test.each([
  { stored: 'ru_KZ', browser: 'de-DE', text: 'Ошибка' },
  { stored: null, browser: 'de-DE', text: 'Fehler' },
  { stored: null, browser: 'de', text: 'Fehler' },
  { stored: null, browser: 'pt-BR', text: 'Error' },
  { stored: 'ja_JP', browser: 'ru', text: 'Error' },
])('stored $stored with browser language $browser reads "$text"', async ({ stored, browser, text }) => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'lang' ? stored : null) })
  vi.stubGlobal('navigator', { language: browser })
  await loadBootstrapTranslations()
  expect(getBootstrapTranslations().TOVU_ERROR).toBe(text)
})

test('without a storage the browser language decides', async () => {
  vi.stubGlobal('localStorage', undefined)
  vi.stubGlobal('navigator', { language: 'ru' })
  await loadBootstrapTranslations()
  expect(getBootstrapTranslations().TOVU_ERROR).toBe('Ошибка')
})

test('English stands in for a dictionary that does not load', async () => {
  // Loaded dictionaries live in module state, so a fresh module is needed; otherwise German from
  // an earlier test would still be there.
  vi.resetModules()
  vi.doMock('./germanTexts', () => Promise.reject(new Error('offline')))
  vi.stubGlobal('navigator', { language: 'de' })
  const texts = await import('./getBootstrapTranslations')
  await texts.loadBootstrapTranslations()
  expect(texts.getBootstrapTranslations().TOVU_ERROR).toBe('Error')
})
