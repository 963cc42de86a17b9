/*
 * Runs the loading of the operator's two config files against a fake shell and a stubbed `fetch`.
 * Each call of `startWith` plays a fresh start of the app, while local storage lives on between
 * the starts of one test. That is how the tests see a remembered switch stand in for a file that
 * fails.
 */
import { installFakeShell } from '@testing/installFakeShell'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'

beforeEach(() => localStorage.clear())

/** The next run of the app, in which the storage answers with these two files. */
async function startWith(general: Response, ofBuild: Response | Promise<Response>) {
  // The loaded promise sits in a module variable, so only a fresh import loads again.
  vi.resetModules()
  const { getExternalAppConfig } = await import('./getExternalAppConfig')
  // Soon enough after the import, for the settings are read when the first load begins.
  installFakeShell({ settings: { MIRK_EXTERNAL_CONFIG_STORAGE: 'https://s.test', MIRK_BUILD_ID: 'b1' } })
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const fetch = vi.fn(async (url: string) =>
    url.startsWith('https://s.test/config-b1.json?nocache=') ? ofBuild : general,
  )
  vi.stubGlobal('fetch', fetch)
  return { getExternalAppConfig, fetch, warn }
}

test.each([
  { buildFile: Response.json({ b: 2 }), expected: { a: 1, b: 2 }, warnings: 0 },
  { buildFile: Response.json({ b: 2 }, { status: 404 }), expected: { a: 1, b: 1 }, warnings: 0 },
  { buildFile: new Promise<Response>(() => {}), expected: { a: 1, b: 1 }, warnings: 1 },
])('callers share one load of the external files: $expected', async ({ buildFile, expected, warnings }) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const { getExternalAppConfig, fetch, warn } = await startWith(Response.json({ a: 1, b: 1 }), buildFile)

  const loading = Promise.all([getExternalAppConfig(), getExternalAppConfig()])
  // Runs out the time limit for the file that never answers, which then counts as empty with one
  // warning. A 404 counts as absent: its body is ignored and nothing is warned.
  await vi.advanceTimersByTimeAsync(5000)
  expect(await loading).toEqual([expected, expected])
  // Two files for two callers make two requests, not four.
  expect(fetch).toHaveBeenCalledTimes(2)
  expect(warn).toHaveBeenCalledTimes(warnings)
})

test.each([
  { general: true, ofBuild: undefined },
  { general: false, ofBuild: true },
  { general: true, ofBuild: false },
])("a start that misses files keeps the switch of the shell's HTTP client, and so the session: %o", async (files) => {
  // JSON leaves out an undefined value, so such a file does not name the switch at all.
  const answer = (isDisabled?: boolean) => Response.json({ advancedHttpRequestsDisabled: isDisabled })
  const load = async (general: Response, ofBuild: Response) => {
    const { getExternalAppConfig } = await startWith(general, ofBuild)
    return (await getExternalAppConfig()).advancedHttpRequestsDisabled
  }
  // The build's file is spread last and wins where it names the switch: true and false give false.
  const isDisabled = files.ofBuild ?? files.general
  expect(await load(answer(files.general), answer(files.ofBuild))).toBe(isDisabled)
  // From here on, failed files are replaced by what each one named last, kept under a key of its
  // own.
  expect(await load(answer(files.general), Response.error())).toBe(isDisabled)
  expect(await load(Response.error(), Response.error())).toBe(isDisabled)
  // Files that load without the switch also wipe the memory of it, so an old value does not
  // linger.
  expect(await load(Response.json({}), Response.json({}))).toBeUndefined()
})

test("a file of the build that can never be read does not keep the operator's switch from the app", async () => {
  for (const isDisabled of [false, true]) {
    const general = Response.json({ advancedHttpRequestsDisabled: isDisabled })
    // The status is 200, so this fails only when parsed. Nothing is remembered for it, and its
    // empty result must not hide the general file's value, be it true or false.
    const { getExternalAppConfig } = await startWith(general, new Response('<html>'))
    expect((await getExternalAppConfig()).advancedHttpRequestsDisabled).toBe(isDisabled)
  }
})
