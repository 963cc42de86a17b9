/*
 * Checks how keys find their instances: by the scope of a running factory, then the injected one,
 * then the browser's. Tests that need isolation create a scope of their own and compare its
 * instances with those `useScoped` returns. The browser scope is module state and carries over
 * between tests.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { provideAppScope } from './provideAppScope'
import { createAppScope, defineClientOnly, defineScoped, useScoped } from './scoped'
import { ClientOnlyError, NoScopeError } from './scopeErrors'

const defineRecord = () => defineScoped('record', () => ({}))

test('there is one instance a key, whatever the id', () => {
  const key = defineRecord()
  expect(useScoped(key)).toBe(useScoped(key))
  // Both keys have the id "record" but are separate objects, so each gets its own instance.
  expect(useScoped(defineRecord())).not.toBe(useScoped(key))
})

test('a running factory gets other singletons from its own scope', () => {
  const inner = defineRecord()
  const scope = createAppScope()
  // While the outer factory runs, its scope is on top of the stack, and `useScoped` picks it
  // before any other.
  expect(scope.get(defineScoped('outer', () => useScoped(inner)))).toBe(scope.get(inner))
  expect(useScoped(inner)).not.toBe(scope.get(inner))
})

test('a factory that throws stores nothing and leaves its scope behind', () => {
  const factory = vi.fn(() => 'made')
  factory.mockImplementationOnce(() => {
    throw new Error('not yet')
  })
  const key = defineScoped('flaky', factory)
  const other = defineRecord()
  const scope = createAppScope()
  expect(() => scope.get(key)).toThrow('not yet')
  // Had the failed factory's scope stayed on the stack, both lookups would give the same instance.
  expect(useScoped(other)).not.toBe(scope.get(other))
  // The failure was not stored, so the factory runs again and now succeeds.
  expect(scope.get(key)).toBe('made')
})

test('an application resolves its own scope; other code the last one provided, until it is disposed', () => {
  const key = defineRecord()
  const app = createApp({})
  const first = provideAppScope(app, createAppScope())
  const second = provideAppScope(createApp({}), createAppScope())
  expect(app.runWithContext(() => useScoped(key))).toBe(first.get(key))
  expect(useScoped(key)).toBe(second.get(key))
  // The next lookup outside an application replaces the disposed scope with a new, empty one.
  second.isDisposed = true
  expect(useScoped(key)).not.toBe(second.get(key))
})

test('a process-cache key runs its factory on every request', () => {
  let calls = 0
  const key = { id: 'cache', isProcessCache: true, factory: () => ++calls } as const
  expect([useScoped(key), useScoped(key)]).toEqual([1, 2])
})

test('without a page there is no default scope and no browser-only instance', () => {
  const app = createApp({})
  const scope = createAppScope()
  // The absence of `document` is what the scope code takes for a server.
  vi.stubGlobal('document', undefined)
  expect(() => useScoped(defineRecord())).toThrow(new NoScopeError('record'))
  expect(() => provideAppScope(app)).toThrow(new NoScopeError('provideAppScope'))
  expect(() => scope.get(defineClientOnly('camera', () => 'page'))).toThrow(new ClientOnlyError('camera'))
  expect(scope.get(defineClientOnly('camera', () => 'page', { server: () => 'server' }))).toBe('server')
})
