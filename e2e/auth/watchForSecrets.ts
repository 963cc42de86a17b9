import { expect, type Page } from '@playwright/test'
import escapeRegExp from 'lodash-es/escapeRegExp.js'
import type { Backend } from '@backend/startBackend'

export const PROBE = 'A later crash'

/** Runs in the page: turns every debug logger on, and notes what the console and web storage are given. */
function recordOutput(): void {
  if (window !== window.top || location.protocol !== 'http:') return
  const output = { console: [] as string[], storage: [] as string[] }
  Reflect.set(window, 'recordedOutput', output)
  localStorage.setItem('debug', '*')

  /** As deep as a developer can unfold it in the console. */
  function unfold(value: unknown, seen: Set<unknown>): string {
    if (typeof value !== 'object' || value === null) return String(value)
    if (seen.has(value) || value instanceof EventTarget) return ''
    seen.add(value)
    const members = Object.values(Object.getOwnPropertyDescriptors(value)).map((member) => member.value)
    if (value instanceof Map || value instanceof Set) members.push(...value.values())
    return members.map((member) => unfold(member, seen)).join(' ')
  }

  for (const level of ['debug', 'log', 'info', 'warn', 'error'] as const) {
    const print = console[level]
    console[level] = (...values) => {
      output.console.push(unfold(values, new Set()))
      print(...values)
    }
  }

  const { setItem } = Storage.prototype
  Storage.prototype.setItem = function (key, value) {
    // The journeys' key store, which stands for the phone's, lies under this prefix.
    if (!key.startsWith('key-store:')) output.storage.push(`${key}=${value}`)
    setItem.call(this, key, value)
  }
}

/** A code counts only where it stands alone: its digits turn up by chance inside times and ids. */
const toPattern = (text: string) => (/^\d+$/.test(text) ? `(?<![\\w.])${text}(?!\\w)` : escapeRegExp(text))

/** Switches every kind of report on. Call it before the page loads, and do not reload. */
export async function watchForSecrets(page: Page, backend: Backend) {
  backend.patchRootSettings({ isNT: true })
  backend.enableCounters()
  backend.enableCrashReporting()
  await page.addInitScript(recordOutput)

  const asLines = (records: unknown[]) => records.map((record) => JSON.stringify([record]))

  async function readOutlets(): Promise<Record<string, string[]>> {
    // A crash report carries along the steps that led to it.
    await page.evaluate(`setTimeout(() => { throw new Error('${PROBE}') })`)
    await expect.poll(() => JSON.stringify(backend.crashReports())).toContain(PROBE)
    const inPage = await page.evaluate<Record<string, string[]>>(`({
      ...recordedOutput,
      analytics: [...dataLayer, ...(window.ym?.a ?? [])].map((entry) => JSON.stringify([entry])),
      storage: [...recordedOutput.storage, ...Object.entries(sessionStorage), ...Object.entries(localStorage)]
        .map(String).filter((entry) => !entry.startsWith('key-store:')),
    })`)
    for (const lines of Object.values(inPage)) expect(lines).not.toEqual([])
    return {
      ...inPage,
      cookies: asLines(await page.context().cookies()),
      crashReports: asLines(backend.crashReports()),
      remoteLog: asLines(backend.inputsOf('doSaveLog')),
      activity: asLines([...backend.activityFrames(), ...backend.touchpoints()]),
    }
  }

  /** The codes and links that the back end has sent count as secrets too. */
  return async function expectKept(...typed: string[]) {
    const secrets = [...typed, ...backend.outbox().map(({ secret }) => secret)].filter(Boolean)
    const spellings = secrets.flatMap((secret) => [secret, encodeURIComponent(secret), btoa(secret)])
    const pattern = new RegExp(spellings.map(toPattern).join('|'))
    const leaks = Object.entries(await readOutlets()).flatMap(([outlet, lines]) =>
      lines.flatMap((line) => {
        const at = line.search(pattern)
        return at < 0 ? [] : `${outlet}: ${line.slice(0, 80)} … ${line.slice(Math.max(0, at - 80), at + 40)}`
      }),
    )
    expect(leaks).toEqual([])
  }
}
