import { installFakeShell } from '@testing/installFakeShell'
import { expect, onTestFinished, test, vi } from 'vitest'

test.each([
  { buildFile: Response.json({ b: 2 }), expected: { a: 1, b: 2 }, warnings: 0 },
  { buildFile: Response.json({ b: 2 }, { status: 404 }), expected: { a: 1, b: 1 }, warnings: 1 },
  { buildFile: new Promise<Response>(() => {}), expected: { a: 1, b: 1 }, warnings: 1 },
])('callers share one load of the external files: $expected', async ({ buildFile, expected, warnings }) => {
  vi.resetModules()
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const { getExternalAppConfig } = await import('./getExternalAppConfig')
  installFakeShell({ settings: { MIRK_EXTERNAL_CONFIG_STORAGE: 'https://s.test', MIRK_BUILD_ID: 'b1' } })
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const fetch = vi.fn(async (url: string) =>
    url.startsWith('https://s.test/config-b1.json?nocache=') ? buildFile : Response.json({ a: 1, b: 1 }),
  )
  vi.stubGlobal('fetch', fetch)

  const loading = Promise.all([getExternalAppConfig(), getExternalAppConfig()])
  await vi.advanceTimersByTimeAsync(5000)
  expect(await loading).toEqual([expected, expected])
  expect(fetch).toHaveBeenCalledTimes(2)
  expect(warn).toHaveBeenCalledTimes(warnings)
})
