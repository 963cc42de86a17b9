/*
 * Ties each environment value to a typed key and keeps the providers in a locator that belongs to
 * the current scope. Readers and the start sequence go through `environmentLocator`, which looks
 * that locator up on each call. Providers have to be registered before the first read, since a key
 * without one throws.
 */
import type { BuiltinConfig } from '@/kernel/config/builtinConfig'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { ServiceLocator, TypedKey } from './ServiceLocator'

/** In alphabetical order. */
export const EnvironmentKey = {
  BUILTIN_CONFIG: new TypedKey<BuiltinConfig>('BUILTIN_CONFIG'),
  COOKIES: new TypedKey<string>('COOKIES'),
  HTTPS: new TypedKey<boolean>('HTTPS'),
  LOCATION_HASH: new TypedKey<string>('LOCATION_HASH'),
  LOCATION_HOST: new TypedKey<string>('LOCATION_HOST'),
  LOCATION_HREF: new TypedKey<string>('LOCATION_HREF'),
  LOCATION_ORIGIN: new TypedKey<string>('LOCATION_ORIGIN'),
  LOCATION_PATHNAME: new TypedKey<string>('LOCATION_PATHNAME'),
  LOCATION_SEARCH: new TypedKey<string>('LOCATION_SEARCH'),
  NATIVE_APP_HEADERS: new TypedKey<Record<string, string>>('NATIVE_APP_HEADERS'),
  ONLINE_STATUS: new TypedKey<boolean>('ONLINE_STATUS'),
  QUERY_PARAMS: new TypedKey<Record<string, string>>('QUERY_PARAMS'),
  REFERRER: new TypedKey<string>('REFERRER'),
  USER_AGENT: new TypedKey<string>('USER_AGENT'),
}

/**
 * The locator is given the full list of keys, so that it can tell which still lack a provider. The
 * pure mark lets a bundler drop the call when its result is unused.
 */
const locatorKey = /* @__PURE__ */ defineScoped(
  'service-locator-env/locator',
  () => new ServiceLocator(Object.values(EnvironmentKey)),
)

export function useEnvironmentLocator(): ServiceLocator {
  return useScoped(locatorKey)
}

/** Forwards to the locator of the current application. */
export const environmentLocator: Pick<ServiceLocator, keyof ServiceLocator> = {
  // The scope is resolved inside each function, not once at import, so a change of application is
  // followed. As arrow functions they need no `this` and can be destructured.
  registerProvider: (key, provider) => useEnvironmentLocator().registerProvider(key, provider),
  getProvider: (key) => useEnvironmentLocator().getProvider(key),
  mockProvider: (key, value) => useEnvironmentLocator().mockProvider(key, value),
  reset: () => useEnvironmentLocator().reset(),
  getNonConfiguredKeys: () => useEnvironmentLocator().getNonConfiguredKeys(),
  isConfigured: () => useEnvironmentLocator().isConfigured(),
}
