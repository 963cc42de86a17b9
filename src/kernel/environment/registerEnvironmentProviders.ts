/*
 * Takes the query and the built-in configuration once, at the call, and registers providers that
 * compute the rest on each read. The address is put together from the current API origin, the
 * page's path, the start query and the current hash path; scheme, host and path are then derived
 * from it. It must run while the hash still holds the start address.
 */
import { getDefaultBuiltinConfig } from '@/kernel/config/builtinConfig'
import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { EnvironmentKey, environmentLocator } from './environmentLocator'

/** Makes the client see itself as running at its API origin, with the start address's query in front of the hash. */
export function registerEnvironmentProviders(): void {
  // In this client the query sits inside the hash: "#/sports?a=1" gives "?a=1", and a hash without
  // a question mark gives an empty query.
  const queryStart = location.hash.lastIndexOf('?')
  const startQuery = queryStart === -1 ? '' : location.hash.slice(queryStart)
  const queryParams = Object.fromEntries(new URLSearchParams(startQuery))
  const builtinConfig = getDefaultBuiltinConfig()

  // Drops the current hash's own query, so "#/live?b=3" gives "#/live" and the start query is not
  // joined by a second one.
  const hashPath = () => location.hash.replace(/\?.+/s, '')
  const href = () => getNativeAppOrigin() + location.pathname + startQuery + hashPath()

  const { registerProvider } = environmentLocator
  registerProvider(EnvironmentKey.HTTPS, { value: () => href().startsWith('https:') })
  // Required, so that a read before the origin is set throws instead of returning an empty text.
  registerProvider(EnvironmentKey.LOCATION_ORIGIN, { value: getNativeAppOrigin, required: true })
  // With an empty origin the address is only a path, which `URL` refuses with a TypeError.
  registerProvider(EnvironmentKey.LOCATION_HOST, { value: () => new URL(href()).host })
  registerProvider(EnvironmentKey.LOCATION_PATHNAME, { value: () => href().replace(/^https?:\/\/[^/]+/, '') })
  registerProvider(EnvironmentKey.LOCATION_HREF, { value: href })
  registerProvider(EnvironmentKey.LOCATION_SEARCH, { value: () => startQuery })
  registerProvider(EnvironmentKey.BUILTIN_CONFIG, { value: () => builtinConfig })
  registerProvider(EnvironmentKey.USER_AGENT, { value: () => navigator.userAgent })
  registerProvider(EnvironmentKey.REFERRER, { value: () => document.referrer })
  registerProvider(EnvironmentKey.COOKIES, { value: () => document.cookie })
  registerProvider(EnvironmentKey.LOCATION_HASH, { value: hashPath })
  // A fresh copy for each reader, so that changing one result leaves the start parameters as they
  // were.
  registerProvider(EnvironmentKey.QUERY_PARAMS, { value: () => ({ ...queryParams }) })
  registerProvider(EnvironmentKey.ONLINE_STATUS, { value: () => navigator.onLine })
  registerProvider(EnvironmentKey.NATIVE_APP_HEADERS, { value: () => ({}) })
}
