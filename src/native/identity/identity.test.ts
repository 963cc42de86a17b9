/*
 * Checks the installation id, the first-launch answer and the key store manager together against a
 * fake shell. A test controls when and how the key store answers a read, while writes and removals
 * are spies that succeed at once. The cases deal with timing: parallel first calls, a read
 * overtaken by a change, and a store that answers after the deadline.
 */
import { eventually } from '@testing/eventually'
import { installFakeShell } from '@testing/installFakeShell'
import { expect, onTestFinished, test, vi } from 'vitest'
import { LateAnswerError } from '@/platform/answerInTime'
import { getAppGUID } from './deviceIdentity'
import { isFirstAppLaunch } from './firstLaunch'
import { SecuredKeyStoreManager } from './SecuredKeyStoreManager'

/**
 * By default a read rejects, which the manager reports as an undefined value, so a test starts
 * with an empty store unless it passes its own `get`.
 */
function setUp(get: () => Promise<string> = () => Promise.reject(new Error('missing'))) {
  const keyStore = { get, set: vi.fn(async () => {}), remove: vi.fn(async () => {}) }
  installFakeShell({ plugins: { keyStore } })
  return { keyStore, manager: SecuredKeyStoreManager.getInstance() }
}

test('two first calls make one installation id', async () => {
  const { keyStore } = setUp()
  const [first, second] = await Promise.all([getAppGUID(), getAppGUID()])
  expect(first).toMatch(/^[\da-f]{128}$/)
  expect([second, await getAppGUID()]).toEqual([first, first])
  // The write may still be under way when the ids are returned, so this check waits for it. A
  // single call shows that both requests shared one creation.
  await eventually(() => expect(keyStore.set).toHaveBeenCalledExactlyOnceWith('appGUIDKey', first))
})

test.each([
  { change: (manager: SecuredKeyStoreManager) => manager.set('key', 'new'), expected: 'new' },
  { change: (manager: SecuredKeyStoreManager) => manager.delete('key'), expected: undefined },
])('a slow read does not undo a later change to $expected', async ({ change, expected }) => {
  // Replaced by the promise's own resolver once the read reaches the plugin, so the test decides
  // when the old value arrives.
  let answer = (_value: string) => {}
  const { manager } = setUp(() => new Promise((resolve) => (answer = resolve)))
  // Not awaited here: the change has to happen while this read is still open.
  const reading = manager.get('key')
  await change(manager)
  answer('old')
  expect([await reading, await manager.get('key')]).toEqual([expected, expected])
})

test('a value that is too long is refused and not kept', async () => {
  const { manager } = setUp()
  await expect(manager.set('key', 'x'.repeat(300))).rejects.toThrow('Key is too long: 300 > 245')
  // The plugin's read rejects, so a value here could come only from the manager's own memory.
  expect(await manager.get('key')).toBeUndefined()
})

test('a key store that answers late holds no less: no new installation, no first launch, and its answer counts', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  vi.spyOn(console, 'warn').mockReturnValue()
  const answers: ((value: string) => void)[] = []
  // Each read leaves its resolver in `answers` and stays open until the test calls it.
  const { keyStore, manager } = setUp(() => new Promise((resolve) => answers.push(resolve)))

  const early = Promise.allSettled([getAppGUID(), isFirstAppLaunch(), manager.get('[m-key]')])
  await vi.advanceTimersByTimeAsync(5000)
  // The missed deadline must not pass for an empty store: the id is empty rather than new, and the
  // launch is not called the first. The plain read passes the error on.
  expect(await early).toEqual([
    { status: 'fulfilled', value: '' },
    { status: 'fulfilled', value: false },
    { status: 'rejected', reason: expect.any(LateAnswerError) },
  ])

  answers.forEach((answer) => answer('held'))
  await vi.runAllTimersAsync()
  expect([await getAppGUID(), await manager.get('[m-key]')]).toEqual(['held', 'held'])
  // A write here would have replaced the id that the store held all along.
  expect(keyStore.set).not.toHaveBeenCalled()
})
