/*
 * Runs the shared `logger` with a remote action that collects records in an array, and with
 * silenced console channels. The action is called before the log call returns, so the tests read
 * `records` at once. They make their errors anew, because the logger remembers the causes it has
 * logged across tests.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import * as environment from '@/kernel/environment/environment'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { consoleLogWithTime } from '@/unused/kernel/logging/consoleLogWithTime'
import { logger, type LoggerOptions, type RemoteLogRecord } from './logger'
import { LogLevel } from './LogLevel'

function initLogger(options: Partial<LoggerOptions> = {}) {
  const records: RemoteLogRecord[] = []
  logger.init({ appName: 'app', appVersion: '1', remoteSaveAction: async (record) => records.push(record), ...options })
  return records
}

// The logger keeps its state in the scope, so a new scope puts it back to how it is before `init`.
beforeEach(() => {
  provideAppScope(createApp({}), createAppScope())
  for (const channel of ['error', 'warn', 'info'] as const) vi.spyOn(console, channel).mockImplementation(() => {})
})

test('before init an entry goes to the console, after a warning', () => {
  logger.info('hello', { a: 1 })
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('LOGGING CALLED WITH DEFAULT PARAMETERS!'))
  expect(console.info).toHaveBeenCalledWith('hello', { a: 1 })
})

// The value of `e` is `x=y`, and it is masked up to the `#`, not just to its second `=`.
// `isConsoleOutputAllowed` is left out, so with a remote action set nothing is printed.
test('the remote record carries the namespaces and an address without query values; the console stays quiet', () => {
  vi.spyOn(environment, 'getLocationHref').mockReturnValue('https://a.test/?token=abc&e=x=y#/restore?code=12')
  const records = initLogger()
  logger.createNamespace('a').createNamespace('b').warn('slow', { ms: 5 })
  expect(records).toEqual([
    {
      appName: 'app',
      appVersion: '1',
      level: 'WARN',
      line: 0,
      column: 0,
      error: '[a][b] slow',
      file: '',
      url: 'https://a.test/?token=***&e=***#/restore?code=***',
      ts: 0,
      stacktrace: '',
      payload: '{"ms":5}',
    },
  ])
  expect(console.warn).not.toHaveBeenCalled()
})

test('an entry below the threshold reaches only the console', () => {
  const records = initLogger({ remoteSaveActionLogLevel: LogLevel.WARN, isConsoleOutputAllowed: () => true })
  logger.info('minor')
  // A record without a payload leaves no detail, so the channel gets the joined line as its single
  // argument.
  logger.error({ message: 'major', stacktrace: 'at x' })
  expect(records.map(({ error }) => error)).toEqual(['major'])
  expect(console.info).toHaveBeenCalledWith('minor')
  expect(console.error).toHaveBeenCalledWith('major\n[Stacktrace]: at x')
})

test('a chain is logged deepest cause first, and each cause only once', () => {
  const records = initLogger()
  const cause = new AbstractError({ message: 'middle', cause: new TypeError('root') })
  const top = new AbstractError({ message: 'top', cause })
  logger.error(top)
  // `middle` is already marked as logged, so the walk stops there and `root` is not reached
  // either. `top` itself was never marked, and is logged again.
  logger.error(top)
  expect(records.map(({ error }) => error)).toEqual(['TypeError: root', 'middle', 'top', 'top'])
  expect(JSON.parse(records[2]?.payload ?? '')).not.toHaveProperty('stack')
})

test('a plain error completes the text, a typed one goes into the payload', () => {
  const records = initLogger()
  const plain = new RangeError('far')
  logger.error('failed', plain)
  logger.error('failed', new AbstractError({ message: 'typed' }))
  logger.error('failed', { id: 1 }, plain)
  expect(records).toMatchObject([
    { error: 'failed\nRangeError: far', stacktrace: plain.stack, payload: '' },
    { error: 'failed', payload: expect.stringContaining('"message":"typed"') },
    { error: 'failed\nRangeError: far', stacktrace: plain.stack, payload: '{"id":1}' },
  ])
})

test('a cycle, a value without a JSON form and a failing action do not make logging throw', () => {
  const records = initLogger()
  const cyclic: Record<string, unknown> = { id: 1 }
  cyclic.self = cyclic
  logger.error('cycle', cyclic)
  logger.error(new AbstractError({ payload: cyclic }))
  // `JSON.stringify` throws for a BigInt as it does for a cycle, but cutting cycles does not help
  // here, so the payload is empty.
  logger.error('big', { value: 1n })
  const payloads = records.map(({ payload }) => payload)
  expect(payloads).toEqual(['{"id":1,"self":"[Circular]"}', expect.stringContaining('"self":"[Circular]"'), ''])

  // Throws at once instead of giving a rejected promise, which the logger has to catch as well.
  logger.setRemoteSaveAction(() => {
    throw new Error('no client yet')
  })
  expect(() => logger.error('lost')).not.toThrow()
})

test('a timed console line starts with the padded local time', () => {
  // The date is built from local parts, so the expected text does not depend on the machine's time
  // zone. The real clock is back before the check, so a failure cannot leave it frozen.
  vi.setSystemTime(new Date(2026, 0, 1, 7, 5, 3, 9))
  consoleLogWithTime(LogLevel.INFO, 'socket', 'open')
  vi.useRealTimers()
  expect(console.info).toHaveBeenCalledWith('[07:05:03.009] socket open')
})
