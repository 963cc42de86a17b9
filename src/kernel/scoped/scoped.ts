import { ClientOnlyError, NoScopeError } from './scopeErrors'

export type ScopedFactory<T> = (scope: AppScope) => T

/** Names one instance per application. Keys are compared by identity; the id is for messages only. */
export interface ScopedKey<T> {
  readonly id: string
  readonly isClientOnly: boolean
  readonly factory: ScopedFactory<T>
  readonly serverFactory?: ScopedFactory<T>
}

/** A key that no scope keeps: its factory runs on every request, and does its own caching. */
export interface ProcessCacheKey<T> {
  readonly id: string
  readonly isProcessCache: true
  readonly factory: () => T
}

export interface AppScope {
  /** A disposed browser scope is replaced on the next lookup. */
  isDisposed: boolean
  /** The instance for the key, created on first request. */
  get<T>(key: ScopedKey<T>): T
}

export const APP_SCOPE_INJECTION_KEY = 'app-scope'

/** The scopes of the factories now running, innermost last. */
const runStack: AppScope[] = []
let browserScope: AppScope | undefined
/** Set with the first application: the modules that start the page run before Vue has loaded. */
let getInjectedScope: (() => AppScope | null) | undefined

function isServerSide(): boolean {
  return typeof document === 'undefined'
}

export function createAppScope(): AppScope {
  const instances = new Map<ScopedKey<unknown>, unknown>()
  const scope: AppScope = {
    isDisposed: false,
    get<T>(key: ScopedKey<T>) {
      if (!instances.has(key)) {
        runStack.push(scope)
        try {
          instances.set(key, key.factory(scope))
        } finally {
          runStack.pop()
        }
      }
      return instances.get(key) as T
    },
  }
  return scope
}

export function getBrowserScope(requester: string): AppScope {
  if (isServerSide()) throw new NoScopeError(requester)
  if (!browserScope || browserScope.isDisposed) browserScope = createAppScope()
  return browserScope
}

/** `provideAppScope` calls it. `findInjected` gives the scope of the application whose code is running. */
export function setBrowserScope(scope: AppScope, findInjected: () => AppScope | null): void {
  getInjectedScope = findInjected
  if (!isServerSide()) browserScope = scope
}

/* @__NO_SIDE_EFFECTS__ */
export function defineScoped<T>(id: string, factory: ScopedFactory<T>): ScopedKey<T> {
  return { id, isClientOnly: false, factory }
}

/** A singleton that needs a page. Without one, `server` is used in its place, or the request is refused. */
/* @__NO_SIDE_EFFECTS__ */
export function defineClientOnly<T>(
  id: string,
  factory: ScopedFactory<T>,
  { server }: { server?: ScopedFactory<T> } = {},
): ScopedKey<T> {
  return {
    id,
    isClientOnly: true,
    serverFactory: server,
    factory(scope) {
      if (!isServerSide()) return factory(scope)
      if (!server) throw new ClientOnlyError(id)
      return server(scope)
    },
  }
}

/** The key's instance in the current application, created on first use. Works inside and outside components. */
export function useScoped<T>(key: ScopedKey<T> | ProcessCacheKey<T>): T {
  if ('isProcessCache' in key) return key.factory()
  const scope = runStack.at(-1) ?? getInjectedScope?.() ?? getBrowserScope(key.id)
  return scope.get(key)
}
