// After a build: draws what stands on the screen between a tap and the next page, on a slow phone and a bad network.
// `npm run film -- [way…] [--width=390] [--seconds=12] [--every=250] [--files=local] [--out=folder]`
import { existsSync, mkdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { parseArgs } from 'node:util'
import { type Browser, type CDPSession, chromium } from '@playwright/test'
import { startBackend } from '@backend/startBackend'
import { outputFolders } from '../build/outputFolders'
import { launchOptions, phone } from '../e2e/support/chromium'
import { supplyLaunchedKeyStore } from '../e2e/support/supplyLaunchedKeyStore'
import { quit } from '../scripts/support/localServer'
import { drawStrip } from './film/drawStrip'
import { recordFrames } from './film/recordFrames'
import { WAYS, type Way } from './film/ways'
import { findSlowdown } from './support/findSlowdown'

const LATENCY = 400
/**
 * 400 kilobits a second, given in bytes: 50,000.
 */
const BYTES_PER_SECOND = 400_000 / 8
/** What a person needs to find the button. */
const LOOK = 1500

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    width: { type: 'string', default: '390' },
    seconds: { type: 'string', default: '12' },
    every: { type: 'string', default: '250' },
    files: { type: 'string', default: 'remote' },
    out: { type: 'string', default: '.cache/film' },
  },
})
const names = positionals.length > 0 ? positionals : Object.keys(WAYS)
/**
 * Checked before anything starts, so a mistyped name does not cost the films of the ways before
 * it.
 */
const unknown = names.find((name) => !WAYS[name])
if (unknown) quit(`There is no way "${unknown}". The ways are: ${Object.keys(WAYS).join(', ')}.`)

if (!existsSync(join(outputFolders.app, 'index.html'))) quit('There is no build yet. Run "npm run build" first.')
const out = resolve(values.out)
mkdirSync(out, { recursive: true })

/** In the shell the app's own files lie on the phone, and only the API is far away. */
async function slowDown(devtools: CDPSession, rate: number) {
  // With `--files=local` the pattern confines the slow network to addresses under `/api-`. The
  // slower processor applies to the page either way.
  const conditions = { latency: LATENCY, downloadThroughput: BYTES_PER_SECOND, uploadThroughput: BYTES_PER_SECOND }
  await devtools.send('Emulation.setCPUThrottlingRate', { rate })
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditionsByRule', {
    offline: false,
    matchedNetworkConditions: [{ urlPattern: values.files === 'local' ? '*://*:*/api-*' : '', ...conditions }],
  })
}

async function film(browser: Browser, slowdown: number, name: string, way: Way) {
  // Each way gets a backend and a browser context of its own, so what one film changes cannot show
  // in the next.
  const backend = await startBackend({ distDir: outputFolders.app, isCompressing: true })
  const context = await browser.newContext({
    ...phone,
    viewport: { width: Number(values.width), height: phone.viewport.height },
    baseURL: backend.origin,
  })
  try {
    await context.addInitScript(supplyLaunchedKeyStore)
    if (way.isForCustomers) await context.addCookies([{ ...backend.createSession(), url: backend.origin }])
    const page = await context.newPage()
    page.setDefaultTimeout(90_000)
    const devtools = await context.newCDPSession(page)
    // Comes before the first `goto`, so that the page never loads at full speed.
    await slowDown(devtools, slowdown)

    // Returns as soon as the navigation is committed, not when the page has loaded, so a film of
    // the opening catches the loading too.
    const open = () => page.goto(`/#${way.from}`, { waitUntil: 'commit' })
    // A way without a tap films the opening itself. With one, the opening and the preparation are
    // over before the recording starts.
    let act: () => Promise<unknown> = open
    if (way.tap) {
      await open()
      await way.prepare?.(page, backend)
      const target = way.tap(page)
      await target.scrollIntoViewIfNeeded()
      // The tap below goes to a point on the screen and hits whatever lies there, so the splash
      // must be gone first.
      await page.locator('#splash').waitFor({ state: 'detached' })
      await sleep(LOOK)
      // Measured last, when the page has had time to settle. A box at x 20 with a width of 100 is
      // tapped at 70. Finding the point beforehand leaves only the tap itself within the recorded
      // time.
      const box = await target.boundingBox()
      if (!box) throw new Error(`Nothing to tap on the way "${name}"`)
      act = () => page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2)
    }
    // Both in milliseconds: the defaults give a picture every 250 over 12,000, so up to 49 with
    // the one at 0.
    const recording = { every: Number(values.every), duration: Number(values.seconds) * 1000 }
    const frames = await recordFrames(devtools, recording, act)
    // The width is part of the name, so films of one way at two widths can lie side by side.
    const file = join(out, `${name}-${values.width}.png`)
    await drawStrip(browser, `${name}, from ${way.from}`, frames, file)
    console.log(file)
  } finally {
    await context.close()
    await backend.close()
  }
}

const browser = await chromium.launch(launchOptions)
try {
  const slowdown = await findSlowdown(browser)
  // One after another, because films made at once would compete for the processor and slow each
  // other down. The `!` holds since every name was looked up in `WAYS` above.
  for (const name of names) await film(browser, slowdown, name, WAYS[name]!)
} finally {
  await browser.close()
}
