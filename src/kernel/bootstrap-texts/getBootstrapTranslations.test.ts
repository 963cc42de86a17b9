import { expect, test, vi } from 'vitest'
import { getBootstrapTranslations } from './getBootstrapTranslations'

test.each([
  { stored: 'ru_KZ', browser: 'de-DE', text: 'Ошибка' },
  { stored: null, browser: 'de-DE', text: 'Fehler' },
  { stored: null, browser: 'de', text: 'Fehler' },
  { stored: null, browser: 'pt-BR', text: 'Error' },
  { stored: 'ja_JP', browser: 'ru', text: 'Error' },
])('stored $stored with browser language $browser reads "$text"', ({ stored, browser, text }) => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'lang' ? stored : null) })
  vi.stubGlobal('navigator', { language: browser })
  expect(getBootstrapTranslations().TOVU_ERROR).toBe(text)
})

test('without a storage the browser language decides', () => {
  vi.stubGlobal('localStorage', undefined)
  vi.stubGlobal('navigator', { language: 'ru' })
  expect(getBootstrapTranslations().TOVU_ERROR).toBe('Ошибка')
})
