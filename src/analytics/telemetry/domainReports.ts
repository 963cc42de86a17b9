import { HttpError } from '@/api/errors/HttpError'
import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { doSaveLog } from '@/api/operations/system/system'
import { isOnline } from '@/kernel/async/isOnline'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { RemoteLogRecord } from '@/kernel/logging/logger'
import { LogLevel } from '@/kernel/logging/LogLevel'

const HOST_COUNT = 3
const REPORT_TIMEOUT_MS = 5000

export interface DomainCheckReport {
  domain: string
  method: 'POST' | 'GET'
  /** Of a GET that was answered with a failing status. */
  status?: string
}

const debug = getDebugLogger('telemetry')

/** Tries the numbered hosts in turn; the "#" in the address stands for the number. Never fails. */
async function sendToAnyHost(pattern: string, send: (address: string) => Promise<unknown>): Promise<void> {
  if (!pattern) return
  for (let host = 1; host <= HOST_COUNT; host++) {
    const address = pattern.replace('#', String(host))
    try {
      debug(`report in progress: ${address}`)
      await send(address)
      return debug(`report sent: ${address}`)
    } catch (error) {
      debug(`report failed: ${address}`, error)
    }
  }
}

/** Saves a log record on a server other than the API origin. */
export function sendLog(origin: string, baseUrl: string, record: RemoteLogRecord) {
  const client = new GqlBatchedClient({ origin, baseUrl })
  return doSaveLog(client, { options: record }, { silent: false, priority: RequestOptionsPriority.LOW })
}

/** Writes a failed check to the operator's structured log. */
export function logTelemetryToOpensearch(domain: string, report: DomainCheckReport): Promise<void> {
  const { telemetryLogOrigin, telemetryLogPath } = getNativeAppConfig().analytics
  return sendToAnyHost(telemetryLogOrigin, async (origin) =>
    sendLog(origin, telemetryLogPath, {
      appName: '',
      appVersion: '',
      level: LogLevel.ERROR,
      line: 0,
      column: 0,
      error: '[TELEMETRY] Domain access error',
      file: '',
      url: domain,
      ts: 0,
      stacktrace: '',
      payload: JSON.stringify({ ...report, isOnline: await isOnline() }),
    }),
  )
}

/** Names an unreachable domain to the service that replaces blocked ones. */
export function logTelemetryToRPDC(domain: string): Promise<void> {
  return sendToAnyHost(getNativeAppConfig().analytics.domainReportUrl, async (url) => {
    const aborter = new AbortController()
    const request = fetch(url, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ domainName: domain }),
      signal: aborter.signal,
    })
    const answer = await promiseTimeout({
      promise: request,
      timeout: REPORT_TIMEOUT_MS,
      onTimeout: () => aborter.abort(),
    })
    if (!answer.ok) throw new HttpError({ message: answer.statusText, status: answer.status, url })
  })
}
