import { expect, test } from 'vitest'
import { listMembers } from './listMembers'

class Base {
  connect() {}
}
class Plugin extends Base {
  version = 3
  options = {}
  open() {}
  get broken(): string {
    throw new Error('not ready')
  }
}

test('own members come first, then those of the class, then inherited ones, and a failing getter is no obstacle', () => {
  expect(listMembers(new Plugin())).toEqual([
    { name: 'version', type: 'number' },
    { name: 'options', type: 'object' },
    { name: 'open', type: 'function' },
    { name: 'broken', type: 'inaccessible' },
    { name: 'connect (inherited)', type: 'function' },
  ])
})

test.each([
  ['a missing plugin', undefined, undefined],
  ['null', null, undefined],
  ['a text', 'plugin', undefined],
  ['an object without members', {}, []],
  ['a plain object', { close() {} }, [{ name: 'close', type: 'function' }]],
])('%s', (_name, target, members) => {
  expect(listMembers(target)).toEqual(members)
})

test('an object that cannot be inspected still counts as there', () => {
  const { proxy, revoke } = Proxy.revocable({}, {})
  revoke()
  expect(listMembers(proxy)).toEqual([{ name: 'error', type: 'inspection failed' }])
})
