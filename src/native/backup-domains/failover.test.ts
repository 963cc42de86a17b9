import type { Fault } from '@backend/core/faults'
import { startBackend } from '@backend/startBackend'
import { createFakeInAppBrowser, installFakeShell } from '@testing/installFakeShell'
import { IDBFactory } from 'fake-indexeddb'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { ApiIpBlockedError, ApiTechnicalError } from '@/api/errors/transportErrors'
import { sleep } from '@/kernel/async/sleep'
import { getNativeAppOrigin, setDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { getActiveDomain, setUpdateSessionFlag } from './activeDomain'
import { getStoredBackupStatus } from './backupConfig'
import { openDomainDatabase } from './domainDatabase'
import { DomainScheme, isSecureUrl } from './domainRecords'
import { DomainsDataStorage } from './DomainsDataStorage'
import { handleDomainBlockIfEnabled } from './handleDomainBlock'
import { handleDomainUpdates } from './handleDomainUpdates'
import { leaveFailedOrigin } from './leaveFailedOrigin'
import * as packageOffer from './offerBackupApk'
import { setInitialActiveOrigin } from './setInitialActiveOrigin'

const backend = await startBackend()
const { first, second } = backend.origins
afterAll(() => backend.close())

beforeEach(() => {
  backend.reset()
  localStorage.clear()
  sessionStorage.clear()
  vi.stubGlobal('indexedDB', new IDBFactory())
  vi.spyOn(console, 'info').mockReturnValue()
})

async function launch(settings: Record<string, string> = {}) {
  const inAppBrowser = createFakeInAppBrowser()
  installFakeShell({
    settings: {
      MIRK_API_ORIGIN: first,
      MIRK_BACKUP_META_URLS: `${second}/outside/meta.txt`,
      MIRK_BACKUP_DNS_URL: `${second}/outside/dns-query`,
      ...settings,
    },
    plugins: { http: createHttpStandIn(), inAppBrowser },
  })
  setDomainBackupEnabled(getStoredBackupStatus())
  await openDomainDatabase()
  await handleDomainBlockIfEnabled(await setInitialActiveOrigin())
  return inAppBrowser.opened
}

const requestsTo = (pathStart: string) => backend.requests(pathStart).map(({ origin, path }) => `${origin} ${path}`)

test('an origin that answers both probes is kept and stored', async () => {
  await launch()
  expect(requestsTo('/')).toEqual(['first /api-2/time', 'first /api-1'])
  expect(await getActiveDomain()).toMatchObject({ value: first, id: 'd', doUpdateSession: true })
})

test.each([
  { schemes: 'd,a,g', id: 'g', readsStorage: true },
  { schemes: 'd,a', id: 'a', readsStorage: true },
  { schemes: 'd,g', id: 'g', readsStorage: false },
])(
  'with sources $schemes a dead origin gives way to one of "$id", also at the next launch',
  async ({ schemes, id, readsStorage }) => {
    await launch()
    await setUpdateSessionFlag(false)
    backend.addFault({ origin: 'first', path: '/api-1', drop: 'before' })
    await launch({ MIRK_BACKUP_SCHEMES: schemes })
    expect(getNativeAppOrigin()).toBe(second)
    expect(await getActiveDomain()).toMatchObject({ id, doUpdateSession: true })
    expect(requestsTo('/outside/backup').length > 0).toBe(readsStorage)

    await setUpdateSessionFlag(false)
    backend.reset()
    await launch()
    expect(requestsTo('/')).toEqual(['second /api-2/time', 'second /api-1'])
  },
)

test('without a database a failover still works', async () => {
  vi.stubGlobal('indexedDB', undefined)
  vi.spyOn(console, 'error').mockReturnValue()
  backend.addFault({ origin: 'first', drop: 'before' })
  await launch()
  expect(getNativeAppOrigin()).toBe(second)
})

test('maintenance is not a block', async () => {
  backend.addFault({ origin: 'first', status: 503 })
  await launch()
  expect(getNativeAppOrigin()).toBe(first)
  expect([...requestsTo('/outside'), ...requestsTo('/api-').filter((request) => !request.startsWith('first'))]).toEqual(
    [],
  )
})

test.each<{ main: string; fault?: Fault; ends: string }>([
  { main: 'answers', ends: first },
  { main: 'is under maintenance', fault: { origin: 'first', status: 502 }, ends: second },
  { main: 'is blocked', fault: { origin: 'first', drop: 'before' }, ends: second },
])(
  'a personal domain that is down for good rules out itself alone, and the main one $main',
  async ({ fault, ends }) => {
    await launch()
    await handleDomainUpdates({ personalDomain: second })
    const offer = vi.spyOn(packageOffer, 'offerBackupApk').mockResolvedValue()
    backend.addFault({ origin: 'second', path: '/api', status: 503 })
    if (fault) backend.addFault(fault)

    await launch()
    await vi.dynamicImportSettled()
    expect(getNativeAppOrigin()).toBe(ends)
    expect(offer).not.toHaveBeenCalled()
    expect(await DomainsDataStorage.getInstance().getDomains()).toContainEqual({ id: 'p', priority: 60, value: second })
  },
)

test('each domain is tried once in a walk, and a query endpoint that is down everywhere is maintenance', async () => {
  await launch()
  await handleDomainUpdates({ personalDomain: second })
  const offer = vi.spyOn(packageOffer, 'offerBackupApk').mockResolvedValue()
  backend.reset()
  backend.addFault({ path: '/api-1', status: 503 })

  await launch()
  await vi.dynamicImportSettled()
  expect(requestsTo('/api-1')).toEqual(['second /api-1', 'first /api-1'])
  expect(offer).not.toHaveBeenCalled()
})

test('a backup domain that passes the checks and fails the start is left', async () => {
  await launch()
  await handleDomainUpdates({ personalDomain: second })
  await launch()
  const askForStart = vi.fn()
  expect(await leaveFailedOrigin(new ApiIpBlockedError(), askForStart)).toBe(false)

  const origins = [getNativeAppOrigin()]
  while (await leaveFailedOrigin(new ApiTechnicalError(), askForStart)) {
    await launch()
    origins.push(getNativeAppOrigin())
  }
  expect(origins).toEqual([second, first])
  // That one has just failed, and may not be tried again.
  expect(askForStart).not.toHaveBeenCalled()
})

test.each([
  { whole: [second], next: [second], isRestarted: true },
  { whole: [], next: [first], isRestarted: false },
  // Whoever moves must log in again. But a start that fails once more, although all came, proves the main one wrong.
  { whole: [first, second], next: [first, second], isRestarted: true },
])(
  'after two failed starts with whole answers from $whole the app goes on with $next',
  async ({ whole, next, isRestarted }) => {
    const askForStart = async (origin: string) => {
      if (!whole.includes(origin)) throw new ApiTechnicalError()
    }
    await launch()
    expect(await leaveFailedOrigin(new ApiTechnicalError(), askForStart)).toBe(false)
    for (const origin of next) {
      expect(await leaveFailedOrigin(new ApiTechnicalError(), askForStart)).toBe(isRestarted)
      await launch()
      expect(getNativeAppOrigin()).toBe(origin)
    }
  },
)

test.each([
  { why: 'the stored switch is off', prepare: () => localStorage.setItem('backupStatus', 'false') },
  { why: 'the device is offline', prepare: () => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false) },
])('nothing is checked when $why', async ({ prepare }) => {
  prepare()
  await launch()
  expect(getNativeAppOrigin()).toBe(first)
  expect(requestsTo('/')).toEqual([])
})

test.each([
  {
    apkVersion: '99.0\n',
    opens: [{ target: '_system', url: expect.stringContaining('/apk/build-default-mirk.apk?') }],
  },
  { apkVersion: '1.0', opens: [] },
])('when no origin answers, package $apkVersion is offered only if newer', async ({ apkVersion, opens }) => {
  backend.addFault({ path: '/api-2/time', drop: 'before' })
  backend.patchBackupFiles({ apkVersion })
  const opened = await launch()
  // The start does not wait for the offer, which this call joins.
  await packageOffer.offerBackupApk()
  expect(opened).toEqual(opens)
  expect(getNativeAppOrigin()).toBe(first)
})

test('plain HTTP is never contacted: not as a domain, a source or a stored origin', async () => {
  await launch()
  const plain = { id: DomainScheme.CUSTOM, priority: 50, type: 'custom', value: 'http://plain.test' }
  await DomainsDataStorage.getInstance().changeActiveDomain(() => plain)
  backend.addFault({ origin: 'first', drop: 'before' })
  backend.patchBackupFiles({ storageDomain: 'http://plain.test', dnsDomains: ['http://plain.test'] })
  const fetch = vi.spyOn(globalThis, 'fetch')

  await launch({ MIRK_BACKUP_STORAGE: 'http://plain.test/storage' })
  await handleDomainUpdates({ customDomains: ['http://plain.test'] })
  expect(requestsTo('/outside/dns-query')).toHaveLength(1)
  expect(fetch.mock.calls.filter(([url]) => String(url).includes('plain.test'))).toEqual([])
  expect(['https://a.test', 'http://localhost:1', 'http://127.0.0.1.evil.test'].map(isSecureUrl)).toEqual([
    true,
    true,
    false,
  ])
})

test('a new default origin replaces the stored one, which is marked as needing a new session', async () => {
  await launch()
  await setUpdateSessionFlag(false)
  await launch({ MIRK_API_ORIGIN: second })
  expect(getNativeAppOrigin()).toBe(second)
  expect(await getActiveDomain()).toMatchObject({ value: second, doUpdateSession: true })
})

test('a domain that the server names is used from the next launch if it answers and is no worse', async () => {
  await launch({ MIRK_BACKUP_DEPOSIT_ORIGIN: 'https://deposit.test' })
  backend.addFault({ origin: 'second', path: '/api-2/time', drop: 'before', times: 1 })
  await handleDomainUpdates({ customDomains: [second], hasDeposit: true })
  expect(await getActiveDomain()).toMatchObject({ id: 'm', value: 'https://deposit.test' })
  expect(localStorage.getItem('deposit')).toBe('1')

  // People write an address with a slash at its end, and a blank from the clipboard.
  await handleDomainUpdates({ personalDomain: `${second}/ ` })
  await handleDomainUpdates({ customDomains: [first] })
  expect(await getActiveDomain()).toMatchObject({ id: 'p', value: second })
  expect(getNativeAppOrigin()).toBe(first)
})

test('a session renewed on the origin in use is none on the domain that is stored for the next launch', async () => {
  await launch()
  await handleDomainUpdates({ personalDomain: second })
  await setUpdateSessionFlag(false)
  expect(await getActiveDomain()).toMatchObject({ value: second, doUpdateSession: true })
})

test('a logout at the moment when a personal domain is stored does not bring the former one back', async () => {
  await launch()
  const named = handleDomainUpdates({ personalDomain: second })
  let isStored = false
  void named.then(() => (isStored = true))
  const logouts: Promise<void>[] = []
  while (!isStored) {
    logouts.push(setUpdateSessionFlag(false))
    await sleep(0)
  }
  await Promise.all(logouts)
  expect((await getActiveDomain())?.value).toBe(second)
})
