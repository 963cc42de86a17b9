// Measures the budgets on the built bundle: `npm run bench -- [name…] [--runs=3] [--slowdown=4] [--pages=a|b] [--no-build] [--dist=FOLDER,…]`.
// With `--dist` each measurement is taken on each of these bundles in turn, for a look at before and after.
import { join, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from '@playwright/test'
import { build } from 'vite'
import { startBackend } from '@backend/startBackend'
import { launchOptions } from '../e2e/support/chromium'
import { quit } from '../scripts/support/localServer'
import { measureAdventMap } from './measurements/adventMap'
import { measureColdStart } from './measurements/coldStart'
import { measureCustomerStart } from './measurements/customerStart'
import { measureElements } from './measurements/elements'
import { measureLayoutShift } from './measurements/layoutShift'
import { measureLeaks } from './measurements/leaks'
import { measureLobby } from './measurements/lobby'
import { measurePages } from './measurements/pages'
import { measurePoll } from './measurements/poll'
import { measureScript } from './measurements/script'
import { measureTap } from './measurements/tap'
import { measureTrips } from './measurements/trips'
import { measureWheels } from './measurements/wheels'
import type { Measurement } from './support/bench'
import { findSlowdown } from './support/findSlowdown'
import { describeConditions } from './support/openPhone'
import { formatTable, isMissed, type Row } from './support/table'

/**
 * The keys are the names accepted on the command line. Measurements run in the order of this
 * table, whatever the order of the arguments: `tap script` still takes `script` first.
 */
const MEASUREMENTS: Record<string, Measurement> = {
  script: measureScript,
  start: measureColdStart,
  customer: measureCustomerStart,
  poll: measurePoll,
  tap: measureTap,
  elements: measureElements,
  leaks: measureLeaks,
  shift: measureLayoutShift,
  pages: measurePages,
  trips: measureTrips,
  lobby: measureLobby,
  wheels: measureWheels,
  advent: measureAdventMap,
}

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    runs: { type: 'string', default: '3' },
    slowdown: { type: 'string' },
    pages: { type: 'string' },
    'no-build': { type: 'boolean' },
    dist: { type: 'string' },
  },
})
const runs = Number(values.runs)
/**
 * An absent or empty `--pages` gives no pattern, which leaves the choice of pages unrestricted.
 */
const pages = values.pages ? new RegExp(values.pages) : undefined
const names = Object.keys(MEASUREMENTS)
if (positionals.some((name) => !names.includes(name))) quit(`The measurements are: ${names.join(', ')}.`)
// `Number` turns text such as `abc` into NaN, which fails here as 0 and 2.5 do.
if (!Number.isInteger(runs) || runs < 1) quit('--runs takes a whole number.')

const folder = resolve(process.env.BUILD_DIR ?? '.cache/bench')
const [distDir, pagesDir] = [join(folder, 'dist'), join(folder, 'pages')]
const bundles = values.dist?.split(',') ?? [distDir]
// `--dist` skips only the build of the app; the bare page is still built. `--no-build` skips both,
// so their folders must already be filled.
if (!values['no-build']) {
  console.error('Building…')
  if (!values.dist) await build({ logLevel: 'error', build: { outDir: distDir, reportCompressedSize: false } })
  await build({
    configFile: false,
    root: 'bench/bare-page',
    base: './',
    logLevel: 'error',
    build: { outDir: join(pagesDir, 'bare'), emptyOutDir: true },
  })
}

/**
 * `Promise.all` keeps the order, so a back end and its bundle share an index, which the loop below
 * relies on.
 */
const backends = await Promise.all(bundles.map((bundle) => startBackend({ distDir: resolve(bundle), pagesDir })))
const browser = await chromium.launch(launchOptions)
/**
 * A given slowdown saves the calibration, and keeps the conditions equal between separate runs.
 */
const slowdown = values.slowdown ? Number(values.slowdown) : await findSlowdown(browser)
const rows: Row[] = []
try {
  for (const [name, measure] of Object.entries(MEASUREMENTS)) {
    if (positionals.length > 0 && !positionals.includes(name)) continue
    // Bundles alternate within a measurement, so their rows end up together: with `--dist=a,b`,
    // `script` on a, `script` on b, then `start` on a.
    for (const [index, backend] of backends.entries()) {
      const bundle = resolve(bundles[index] ?? distDir)
      console.error(`Measuring ${name}…`)
      // Measurements share a back end and change it, as `tap` does with the line size, so each
      // begins with a reset.
      backend.reset()
      const measured = await measure({ browser, backend, distDir: bundle, runs, slowdown, pages })
      rows.push(...measured.map((row) => (values.dist ? { ...row, what: `${row.what} [${bundles[index]}]` } : row)))
    }
  }
} finally {
  // When a measurement throws, the rows gathered so far are still printed and everything is
  // closed; the error then goes on, and the exit code below is not reached.
  console.log(`\n${describeConditions(slowdown)}; medians of ${runs} runs.\n\n${formatTable(rows)}`)
  await browser.close()
  await Promise.all(backends.map((backend) => backend.close()))
}
// Setting the code, instead of exiting at once, lets pending output be written. Rows without a
// budget cannot fail the run.
process.exitCode = rows.some(isMissed) ? 1 : 0
