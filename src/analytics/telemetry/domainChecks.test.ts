import 'fake-indexeddb/auto'
import { expect, test } from 'vitest'
import { eventually } from '@testing/eventually'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { collectDomainTelemetry } from './collectDomainTelemetry'
import { checkIfDomainAlive } from './domainChecks'
import { logTelemetryToRPDC } from './domainReports'

test.each([
  { fault: { operation: 'getTimestamp' }, report: { method: 'POST' } },
  { fault: { path: '/api-2/time' }, report: { method: 'GET', status: '503' } },
])(
  'a failed $report.method check is logged on the first host that answers, and reported',
  async ({ fault, report }) => {
    const { backend } = await setUpAnalytics({ prepare: (backend) => backend.enableDomainTelemetry() })
    const domain = backend.origins.second
    backend.addFault({ ...fault, origin: 'second', status: 503 })
    backend.addFault({ path: '/outside/log/1', status: 500 })
    await checkIfDomainAlive(domain)

    const payload = JSON.stringify({ domain, ...report, isOnline: true })
    await eventually(() => expect(backend.inputsOf('doSaveLog')).toMatchObject([{ url: domain, payload }]))
    await eventually(() => expect(backend.reportedDomains()).toEqual([domain]))
    expect(backend.requests('/outside/log').at(-1)?.path).toBe('/outside/log/2/api-1')
  },
)

test('a report is given up after the third host', async () => {
  const { backend } = await setUpAnalytics({ prepare: (backend) => backend.enableDomainTelemetry() })
  backend.addFault({ path: '/outside/domain-report', status: 500 })
  await logTelemetryToRPDC('https://blocked.example.com')
  expect(backend.requests('/outside/domain-report').map(({ path }) => path.at(-1))).toEqual(['1', '2', '3'])
})

test('the start checks the domains that the DNS record names', async () => {
  const { backend } = await setUpAnalytics({ prepare: (backend) => backend.enableDomainTelemetry() })
  backend.addFault({ path: '/api-2/time', origin: 'second', drop: 'before' })
  await collectDomainTelemetry()
  await eventually(() => expect(backend.reportedDomains()).toEqual([backend.origins.second]))
})
