import { afterAll, afterEach, beforeAll, beforeEach, vi } from 'vitest'
import { createApp } from 'vue'
import type { Subject } from '@backend/core/defineSubject'
import { type Backend, startBackend } from '@backend/startBackend'
import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { logger, type RemoteLogRecord } from '@/kernel/logging/logger'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { readStartupSettings } from '../build/start-page/startupConfig'

export const TRANSPORTS = ['web', 'native'] as const
export type Transport = (typeof TRANSPORTS)[number]

interface Echo {
  text: string
}

const echo = { input: 'EchoRequest!', path: 'test.echo', select: 'text' }
/** Test operations that answer with their input. */
export const getEcho = defineQuery<Echo, Echo>({ ...echo, name: 'getEcho' })
export const doEcho = defineMutation<Echo, Echo>({ ...echo, name: 'doEcho', sendOnce: false })

const echoSubject: Subject = {
  name: 'echo',
  operations: { getEcho: (input: Echo) => input, doEcho: (input: Echo) => input },
}

/** A fresh application with all that an API client needs. Returns the list that receives its remote log. */
export function installApiEnvironment(origin: string, transport: Transport = 'web'): RemoteLogRecord[] {
  const settings = readStartupSettings({ MIRK_API_ORIGIN: origin })
  const advancedHttpRequestsEnabled = transport === 'native'
  vi.stubGlobal('NativeApp', {
    config: { ...settings, advancedHttpRequestsEnabled, apiActiveOrigin: origin, apkVersion: '7' },
  })
  vi.stubGlobal('NativePlugins', { http: createHttpStandIn() })
  provideAppScope(createApp({}), createAppScope())
  registerEnvironmentProviders()
  useEventsBus().initialize()

  const log: RemoteLogRecord[] = []
  logger.init({ appName: 'test', appVersion: '0', remoteSaveAction: async (record) => void log.push(record) })
  return log
}

/** Gives each test of the suite a fresh application and a reset local back end. */
export function useApiTestBed(transport: Transport, extraSubjects: Subject[] = []) {
  let backend: Backend
  let log: RemoteLogRecord[]
  beforeAll(async () => void (backend = await startBackend({ extraSubjects: [echoSubject, ...extraSubjects] })))
  beforeEach(() => void (log = installApiEnvironment(backend.origin, transport)))
  afterEach(() => backend.reset())
  afterAll(() => backend.close())
  return {
    get backend() {
      return backend
    },
    get log() {
      return log
    },
  }
}

/** Switches the device's network off or on, as the web view reports it. */
export function setOnline(isOnline: boolean): void {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline)
  window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'))
}

/** The error with which a call rejects. */
export function failureOf(call: Promise<unknown>): Promise<unknown> {
  return call.then(
    () => Promise.reject(new Error('The call succeeded')),
    (error: unknown) => error,
  )
}
