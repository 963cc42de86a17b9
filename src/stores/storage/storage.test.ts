import { expect, test, vi } from 'vitest'
import { isNumber } from '@/kernel/guards/guards'
import { SecuredKeyStoreManager } from '@/native/identity/SecuredKeyStoreManager'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { setUpApp } from '@testing/setUpApp'
import { getAuthData, setAuthData, updateAuthLogin, updateAuthPassword } from './authData'
import { doNativeLogin, doNativeLogout } from './nativeLoginMarks'
import { Storage } from './Storage'
import { useStorageManagerStore } from './useStorageManagerStore'

/**
 * Every read from the plugin fails, so a value that a test gets back after writing it cannot have
 * come from here.
 */
const keyStore = { get: () => Promise.reject(new Error('missing')), set: async () => {}, remove: async () => {} }

// A stored 0 is a value and must not pass for a missing one. The text "5" fails the number guard
// without a warning, whereas `null` and cut-off JSON each cause one.
test.each([
  { text: '{"v":5,"c":1,"e":2}', item: { exists: true, value: 5 }, warnings: 0 },
  { text: '{"v":0}', item: { exists: true, value: 0 }, warnings: 0 },
  { text: '{"v":"5"}', item: { exists: false }, warnings: 0 },
  { text: '[]', item: { exists: false }, warnings: 0 },
  { text: 'null', item: { exists: false }, warnings: 1 },
  { text: '{"v":', item: { exists: false }, warnings: 1 },
])('the stored text $text reads as $item', ({ text, item, warnings }) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  localStorage.clear()
  const storage = new Storage({ id: 'count', guard: isNumber })
  localStorage.setItem('count', text)
  expect(storage.getItem()).toEqual(item)
  expect(warn).toHaveBeenCalledTimes(warnings)
})

test('a written value is served from memory until it is cleared', async () => {
  const storage = new Storage({ id: 'written', guard: isNumber })
  await storage.set(5)
  expect(localStorage.getItem('written')).toMatch(/^{"v":5,"c":\d+}$/)
  // Changed behind the back of `storage`: a fresh read would give 6, so the 5 below proves that
  // memory answers.
  localStorage.setItem('written', '{"v":6}')
  expect(storage.getItem().value).toBe(5)
  await storage.clear()
  expect(await storage.get()).toEqual({ exists: false })
})

test.each([
  { held: 'ann@example.com', login: 'ann@example.org' },
  { held: '+14165550101', login: '+14165550101' },
])('a new e-mail address makes the stored login $held $login', async ({ held, login }) => {
  await setUpApp({ plugins: { keyStore } })
  await setAuthData({ login: held, password: 'secret' })
  await updateAuthLogin('ann@example.org')
  expect(await getAuthData()).toEqual({ login, password: 'secret' })
})

test('a new password replaces only that of a stored login, and corrupt credentials are not quoted', async () => {
  await setUpApp({ plugins: { keyStore } })
  // With no login stored, a password alone must not create a record.
  await updateAuthPassword('new')
  expect(await getAuthData()).toEqual({ login: '', password: '' })
  await setAuthData({ login: 'ann', password: 'old' })
  await updateAuthPassword('new')
  expect(await getAuthData()).toEqual({ login: 'ann', password: 'new' })
  await setAuthData('{"password":secret}')
  // Anchored at both ends, so a message that also carried the parser's words, and with them the
  // password, would fail.
  await expect(getAuthData()).rejects.toThrow(/^The stored credentials are unreadable$/)
})

test('the shell has the session id from login to logout', async () => {
  // The value itself ends in equals signs, so a parser that split at each of them would lose part
  // of the id.
  const http = { ...createHttpStandIn(), getCookieString: () => 'a=1; JSESSIONID=abc==' }
  await setUpApp({ plugins: { keyStore, http } })
  const readMarks = async () => [
    localStorage.getItem('userLoginKey'),
    await SecuredKeyStoreManager.getInstance().get('cordovaJsessionid'),
  ]
  doNativeLogin()
  expect(await readMarks()).toEqual(['1', 'abc=='])
  doNativeLogout()
  // Logout does not wait for the key store's deletion, yet a read straight after it must already
  // find nothing.
  expect(await readMarks()).toEqual([null, undefined])
})

test('clearing the cache keeps the record of the biometric offer', async () => {
  await setUpApp()
  localStorage.setItem('lang', 'de_DE')
  localStorage.setItem('BiometricAuthModalsCount', '2')
  useStorageManagerStore().clearCache()
  expect([localStorage.getItem('lang'), localStorage.getItem('BiometricAuthModalsCount')]).toEqual([null, '2'])
})
