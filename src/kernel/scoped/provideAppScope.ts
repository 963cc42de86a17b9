import { type App, hasInjectionContext, inject } from 'vue'
import { APP_SCOPE_INJECTION_KEY, type AppScope, getBrowserScope, setBrowserScope } from './scoped'

const getInjectedScope = () => (hasInjectionContext() ? inject<AppScope | null>(APP_SCOPE_INJECTION_KEY, null) : null)

/** Gives the application its scope; in a browser, code outside components then uses that scope too. */
export function provideAppScope(app: App, scope = getBrowserScope('provideAppScope')): AppScope {
  app.provide(APP_SCOPE_INJECTION_KEY, scope)
  setBrowserScope(scope, getInjectedScope)
  return scope
}
