/*
 * Runs the diagnostics store against a test app and backend, once with a good outcome and once
 * with a failing request, and reads the resulting state, report and measures.
 */
import { expect, test, vi } from 'vitest'
import { setUpFrame } from '@testing/setUpFrame'
import { useDiagnosticsStore } from './useDiagnosticsStore'

// Otherwise each run would sit through the real pauses between the steps.
vi.mock('@/kernel/async/sleep', () => ({ sleep: async () => {} }))

test('a run skips a page that the app lacks, ignores a second start, and has a key of its own', async () => {
  const { router, backend } = await setUpFrame()
  const diagnostics = useDiagnosticsStore()

  // The first call sets the status before it awaits anything, so the second one returns at once
  // and only one request is made.
  await Promise.all([diagnostics.startDiagnostics(router), diagnostics.startDiagnostics(router)])
  const report = diagnostics.diagnosticsData
  expect(diagnostics.isDiagnosticsSuccess).toBe(true)
  expect(backend.inputsOf('getRootSettings')).toHaveLength(1)
  expect(report).toMatch(/^[\da-f]{14}/)
  expect(Object.keys(JSON.parse(atob(report.slice(14))).measures)).toEqual(['LIVE_OPEN', 'API_CALL', 'API_PROXY_CALL'])

  await diagnostics.startDiagnostics(router)
  expect(diagnostics.diagnosticsData.slice(0, 14)).not.toBe(report.slice(0, 14))
})

test('a failed request ends the run with its text, and the measures so far stay', async () => {
  const { router, backend } = await setUpFrame()
  backend.addFault({ operation: 'getRootSettings', error: { errorCode: 'UNEXPECTED' } })
  const diagnostics = useDiagnosticsStore()

  await diagnostics.startDiagnostics(router)
  expect(diagnostics.isDiagnosticsFailed).toBe(true)
  expect(diagnostics.diagnosticsError).not.toBe('')
  // A mark is kept only after its step has succeeded, so the failed proxy call leaves none.
  expect(Object.keys(diagnostics.measures)).toEqual(['LIVE_OPEN', 'API_CALL'])
})
