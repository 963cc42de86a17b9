import { expect, test, vi } from 'vitest'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { setUpApp } from '@testing/setUpApp'
import { parseCookieString } from './parseCookieString'
import { getCookies, updateInappBrowserCookies } from './shellCookies'
import { useCookies } from './useCookies'

test('a cookie text is split at the first "=" of each piece, and an odd piece spoils no other', () => {
  expect(parseCookieString('')).toEqual({})
  expect(parseCookieString('a=1; b=x%20y; a=YQ==;')).toEqual({ a: 'YQ==', b: 'x y' })
  expect(parseCookieString('promo=50%; odd; a=1')).toEqual({ promo: '50%', a: '1' })
})

test('the server keeps cookies until they are cleared', async () => {
  await setUpApp()
  const cookies = useCookies()
  await cookies.set({ name: 'theme', value: 'DARK' })
  expect(await cookies.get('theme')).toBe('DARK')
  await cookies.clear()
  expect(await cookies.getAll()).toEqual([])
})

test("the native client's cookies reach the in-app browser for the API origin only", async () => {
  const refuse = () => Promise.reject(new Error('refused'))
  const cookies = { getCookie: refuse, setCookie: vi.fn(refuse), flush: refuse }
  const http = { ...createHttpStandIn(), getCookieString: () => 'promo=50%; session=YQ==' }
  const { origin } = (await setUpApp({ plugins: { cookies, http } })).backend

  getNativeAppConfig().advancedHttpRequestsEnabled = false
  await updateInappBrowserCookies(`${origin}/game`)
  expect(await getCookies(origin)).toBeNull()

  getNativeAppConfig().advancedHttpRequestsEnabled = true
  for (const url of ['https://games.example/', 'no address', `${origin}/game`]) await updateInappBrowserCookies(url)
  expect(await getCookies(origin)).toBe('promo=50%; session=YQ==')
  expect(cookies.setCookie.mock.calls).toEqual([
    [origin, 'promo', '50%'],
    [origin, 'session', 'YQ=='],
  ])
})
