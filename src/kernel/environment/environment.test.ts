/*
 * Checks what the environment's readers answer before, during and after the start sequence. The
 * hash is set before the fake shell is installed, because the query and the prerender switch are
 * taken from it once, at the start. Later changes of the hash or the origin then show which values
 * are live and which are kept.
 */
import { installFakeShell } from '@testing/installFakeShell'
import { expect, test, vi } from 'vitest'
import { setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import * as environment from './environment'
import { EnvironmentKey, environmentLocator } from './environmentLocator'
import { getEnvironmentRecord, isPrerendering } from './environmentRecord'
import { installEnvironmentPlugin } from './installEnvironmentPlugin'
import { registerEnvironmentProviders } from './registerEnvironmentProviders'

test('the location follows the API origin and the hash, and keeps the query of the start', () => {
  location.hash = '#/sports?a=1&a=2'
  installFakeShell()
  // The query moves from behind the hash to in front of it: "#/sports?a=1&a=2" becomes
  // "/?a=1&a=2#/sports".
  expect(environment.getLocationHref()).toBe('https://api.test/?a=1&a=2#/sports')

  // The new path shows up in the address, but "b=3" is cut off with its question mark and the
  // start query stays.
  location.hash = '#/live?b=3'
  setNativeAppOrigin('http://localhost:81')
  expect(environment.getLocationPath()).toBe('/?a=1&a=2#/live')
  expect(environment.getLocationHost()).toBe('localhost:81')
  expect(environment.isEnvironmentHttps()).toBe(false)
  // Of a repeated parameter the last value wins.
  expect(environment.getQueryParams()).toEqual({ a: '2' })
})

test('reading too early throws, and the first provider of a key stays', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  installFakeShell({ beforeStart: true })
  // No provider exists yet, so the lookup itself fails.
  expect(environment.getUserAgent).toThrow('Service not found: USER_AGENT')

  registerEnvironmentProviders()
  expect(environmentLocator.isConfigured()).toBe(true)
  // Being configured counts providers, not values: the origin has its provider, but a required
  // value that is empty still throws.
  expect(environment.getLocationOrigin).toThrow('Invalid provided value for key LOCATION_ORIGIN: ""')

  environmentLocator.registerProvider(EnvironmentKey.USER_AGENT, { value: () => 'other' })
  expect(environment.getUserAgent()).toBe(navigator.userAgent)
  expect(error).toHaveBeenCalledWith('Provider for key "USER_AGENT" is already registered')
})

test('feature flags cannot be changed, other names can', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  location.hash = '#/?pr=1'
  installFakeShell()
  installEnvironmentPlugin()
  const record = getEnvironmentRecord()

  // `Reflect.set` reports the refusal as `false`, where a plain assignment in a module would throw
  // a TypeError.
  expect(Reflect.set(record, 'UI_APP_FEATURE_CASINO', 'off')).toBe(false)
  expect(Reflect.deleteProperty(record, 'UI_APP_FEATURE_CASINO')).toBe(false)
  expect(record.UI_APP_FEATURE_CASINO).toBe('enabled')
  expect(error).toHaveBeenCalledTimes(2)

  expect(isPrerendering()).toBe(true)
  // This name was added to the record after the build's own switches were copied, so the proxy
  // lets it go.
  delete record.UI_APP_PRERENDER
  expect(isPrerendering()).toBe(false)
})

test('an address that a link has led to does not prerender when it is loaded again', () => {
  location.hash = '#/?pr=1'
  history.replaceState({ position: 0 }, '')
  installFakeShell()
  installEnvironmentPlugin()
  // The switch was decided when the plugin ran, so clearing the state afterwards does not turn it
  // on.
  history.replaceState(null, '')
  expect(isPrerendering()).toBe(false)
})
